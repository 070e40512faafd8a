#include "calculator/RessourcesLibres.h"

#include "calculator/engine/Evaluation.h"
#include "objects/parameters/ParametresSy_Site.h"
#include "rules/grids/PlacesDeLaGrille.h"
#include "rules/resources/Requetes_Salles.h"

namespace {

// Calls back with each place where the course can begin.
void Evaluer(TypeCoursEvalue ACours, const TypeDemandeLibres& ADemande, TypeContraintes AContraintes, auto ARappel) {
    TEvaluationCours evaluation(std::move(ACours),
                                {.Contexte = {.Domaine = ADemande.Domaine}, .Contraintes = AContraintes});
    const TypeGrille& grille = evaluation.Contexte().Grille;
    TDiagnosticPlace diagnostic = evaluation.CreerDiagnosticPlace();
    for (std::size_t place :
         PlacesEntre(ADemande.PremierePlace, ADemande.DernierePlace, std::size_t(grille.NbCases()))) {
        if (evaluation.GetDiagnosticPlace(grille.PlaceEnCoord(Integer(place)), diagnostic))
            ARappel(place, diagnostic);
    }
}

// Calls back with what forbids the place to a resource.
void EvaluerRessources(const TableauCardinal& ARessources, const TypeDemandeLibres& ADemande,
                       TypeContraintes AContraintes, auto ARappel) {
    if (ARessources.empty())
        return;
    TypeCoursEvalue cours = CreerCoursProvisoire(0, ADemande.Duree, ADemande.Domaine, {});
    for (Cardinal ressource : ARessources)
        AjouterRelationProvisoire(cours, ressource, ADemande.Domaine);
    Evaluer(std::move(cours), ADemande, AContraintes, [&](std::size_t APlace, const TDiagnosticPlace& ADiagnostic) {
        for (const TypeElementDiagnostic& element : ADiagnostic.TousElements()) {
            if (!DiagnosticsPreferences.Contient(element.Symptome) && element.Contrainte->Ressource())
                ARappel(APlace, element.Contrainte->Ressource()->Numero, element.Domaine);
        }
    });
}

void AjouterBlocagesDeSite(TypeBlocagesParPlace& ABlocages, const TypeDemandeLibres& ADemande, Cardinal ANumeroCours) {
    constexpr TypeDiagnostics raisons = {DSitesHeureTransition, DSitesDureeTrajet, DSitesNbTransitions,
                                         DSitesInterdiction, DSitesIncoherence};
    TypeCoursEvalue cours = LireCoursEvalue(ANumeroCours);
    cours.Contenu.Etat = APoser;
    for (Cardinal ressource : ADemande.Ressources) {
        if (!XiSy<TXiRessource>().GetArticleOuVide(ressource).NumeroSite)
            continue;
        TypeCoursEvalue avecElle = cours;
        AjouterRelationProvisoire(avecElle, ressource, ADemande.Domaine);
        Evaluer(std::move(avecElle), ADemande, {cSuperposition, cSiteTrajet, cSitePauses, cSiteNbChangements},
                [&](std::size_t APlace, const TDiagnosticPlace& ADiagnostic) {
                    for (const TypeElementDiagnostic& element : ADiagnostic.TousElements()) {
                        if (raisons.Contient(element.Symptome))
                            ABlocages[APlace].AjouterDomaine(ressource, element.Domaine);
                    }
                });
    }
}

}  // namespace

TypeBlocagesParPlace CalculerBlocagesRessources(const TypeDemandeLibres& ADemande, Cardinal ANumeroCours) {
    TypeBlocagesParPlace blocages(std::size_t(GrilleSy().NbPlacesGrille()));
    TableauCardinal simples;
    std::map<Cardinal, TableauCardinal> parGroupe;  // who is blocked with the group
    TRequetesSalles salles;
    for (Cardinal ressource : ADemande.Ressources) {
        if (salles.EstGroupeDeSalles(ressource)) {
            parGroupe[ressource].push_back(ressource);
            continue;
        }
        simples.push_back(ressource);
        if (Cardinal groupe = salles.GroupeDeSalles(ressource))
            parGroupe[groupe].push_back(ressource);
    }

    EvaluerRessources(simples, ADemande, {cSuperposition, cIndispo},
                      [&](std::size_t APlace, Cardinal ARessource, TypeDomaine ADomaine) {
                          blocages[APlace].AjouterDomaine(ARessource, ADomaine);
                      });
    TableauCardinal groupes;
    for (const auto& [groupe, membres] : parGroupe)
        groupes.push_back(groupe);
    EvaluerRessources(groupes, ADemande, {cSuperposition, cPicOccupation, cIndispo},
                      [&](std::size_t APlace, Cardinal AGroupe, TypeDomaine ADomaine) {
                          for (Cardinal membre : parGroupe[AGroupe])
                              blocages[APlace].AjouterDomaine(membre, ADomaine);
                      });
    if (ANumeroCours && BaseXiSy().Parametres<TParametresSite>().GestionSitesActive())
        AjouterBlocagesDeSite(blocages, ADemande, ANumeroCours);
    return blocages;
}

TypeListeParPlace ListeRessourcesLibresParPlace(const TypeDemandeLibres& ADemande) {
    TypeGrilleTemps grille = GrilleSy();
    TypeListeParPlace libres(std::size_t(grille.NbPlacesGrille()));
    if (ADemande.Duree <= 0)
        return libres;
    TypeBlocagesParPlace blocages = CalculerBlocagesRessources(ADemande);
    for (std::size_t place : PlacesEntre(ADemande.PremierePlace, ADemande.DernierePlace, libres.size())) {
        if (Integer(place) % grille.PlacesParJour + ADemande.Duree > grille.PlacesParJour)
            continue;
        for (Cardinal ressource : ADemande.Ressources) {
            if (!blocages[place].ContientCle(ressource))
                libres[place].push_back(ressource);
        }
    }
    return libres;
}
