#include "rules/courses/RoutinesCours.h"

#include "foundation/product/FonctionnaliteSy.h"
#include "objects/parameters/ParametresSy_Configuration.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/courses/TableSy_RelationCours.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "platform/text/Nombres.h"
#include "rules/courses/Requetes_Cours.h"
#include "rules/courses/SupCours.h"
#include "rules/courses/SupRelationCours.h"
#include "rules/curricula/SupProgramme.h"
#include "rules/students/SupAffCacheEffectifCalcule.h"
#include "rules/walkers/ParcoursCours.h"
#include "rules/walkers/ParcoursRessources.h"

namespace {

Cardinal EffectifDeLaSemaine(Cardinal ASemaine) {
    const auto& ressource = XiSy<TXiRessource>().Courant;
    TableauCardinal groupes;
    Cardinal effectif = 0;
    ParcourirRessourcesDuCoursCourant(TypeDomaine{ASemaine}, false, [&] {
        if (ressource.Contenu.Genre == Groupe)
            groupes.push_back(ressource.Numero());
        if (GenresPublic.Contient(ressource.Contenu.Genre) &&
            std::ranges::none_of(groupes, RessourceCouranteDansGroupe))
            effectif +=
                TCacheEffectifCalcule::EffectifRessourceSelonGestionEffectif(ressource.Numero(), TypeDomaine{ASemaine});
        return false;
    });
    return effectif;
}

}  // namespace

bool SuiviModificationPageHTMLActif() {
    return Fonctionnalites.FObligationSuiviPublicationHTML ||
           BaseXiSy().Parametres<TParametresConfiguration>().SuiviModificationPageHTML;
}

bool EstCoursCourantImpose() {
    const TypeCours& cours = XiSy<TXiCours>().Courant.Contenu;
    return cours.ParenteCours != CoursPere && cours.Etat == Impose;
}

Integer NombreCoursDeMatiereEtRessource(Cardinal AMatiere, Cardinal ARessource) {
    TRequetesCours requetes;
    return Integer(std::ranges::count_if(requetes.ListeCoursDeLaRessource(ARessource), [&](Cardinal ANumero) {
        const TypeCours& cours = XiSy<TXiCours>().GetArticleOuVide(ANumero);
        return cours.NumeroMatiere == AMatiere &&
               (cours.ParenteCours != CoursPere || requetes.FilsDeMemeMatiere(ANumero)) &&
               RessourcePresenteDansCours(ARessource, ANumero, DomaineAnnee, false);
    }));
}

TypeDomaine DomaineEffectifCours(Cardinal ACours) {
    return XiSy<TXiCours>().DomaineEffectif(ACours);
}

TypeDomaine DomaineEffectifCoursCourant() {
    return DomaineEffectif(XiSy<TXiCours>().Courant.Contenu);
}

TableauCardinal CoursPeresOuCours(const TableauCardinal& ACours, bool ADistincts) {
    TableauCardinal peres = XiSy<TXiCours>().FiltrerNumerosExistants(ACours);
    for (Cardinal& cours : peres)
        cours = TRequetesCours().CoursPere(cours);
    return ADistincts ? TypeEnsembleCardinal(peres).Items() : peres;
}

Cardinal EffectifCalculeCoursCourant(TypeDomaine ADomaine) {
    Cardinal effectif = 0;
    for (Cardinal semaine : DomaineEffectifCoursCourant() * ADomaine)
        effectif = std::max(effectif, EffectifDeLaSemaine(semaine));
    return effectif;
}

Chaine TexteEffectifCoursCourant(TypeDomaine ADomaine) {
    Cardinal effectif = XiSy<TXiCours>().Courant.Contenu.EffectifCours;
    if (!effectif)
        effectif = EffectifCalculeCoursCourant(ADomaine);
    return effectif ? CardinalEnTexte(effectif) : u"-";
}

TDateTime DateHeureSeance(Cardinal ACours, Cardinal ASemaine) {
    const TypeCours& cours = XiSy<TXiCours>().GetArticleOuErreur(ACours);
    TypeGrilleTemps grille = GrilleSy();
    if (!EstEtatPlace(cours.Etat))
        return DateDeLaPlace(grille, grille.DernierePlaceGrille(), ASemaine) + 0.999;
    TDateTime jour = DateDeLaPlace(grille, cours.Place, ASemaine);
    return jour + cours.Place % grille.PlacesParJour / (24.0 * std::max(grille.NbPlacesParHeure(), 1));
}

Integer NombreSeancesAvant(Cardinal AMatiere, Cardinal AProfesseur, const TypeEnsembleCardinal& APublic,
                           TDateTime ALimite) {
    const auto& xiCours = XiSy<TXiCours>();
    Integer nombre = 0;
    for (Cardinal numero : TRequetesCours().ListeCoursDeLaRessource(AProfesseur)) {
        const TypeCours& cours = xiCours.GetArticleOuVide(numero);
        if (cours.NumeroMatiere != AMatiere || !ADesSeances(cours))
            continue;
        TypeDomaine enseignees =
            cours.DomaineCours * XiSy<TXiRelationCours>().DomaineRessourceCours(numero, AProfesseur);
        for (Cardinal semaine : enseignees* TCours::SemainesDuPublic(numero, APublic))
            nombre += ALimite == 0 || DateHeureSeance(numero, semaine) < ALimite;
    }
    return nombre;
}

Integer NumeroSeance(Cardinal ACours, Cardinal ASemaine, Cardinal AProfesseur) {
    const TypeCours* cours = XiSy<TXiCours>().GetArticle(ACours);
    if (!cours)
        return 0;
    return 1 + NombreSeancesAvant(cours->NumeroMatiere, AProfesseur, TCours::ListePublic(ACours, {ASemaine}),
                                  DateHeureSeance(ACours, ASemaine));
}

Cardinal ProgrammeDeSeance(Cardinal ACours, Cardinal ASemaine, Cardinal AProprietaire, bool ADejaVerifie) {
    const TypeCours& cours = XiSy<TXiCours>().GetArticleOuVide(ACours);
    if (!ADejaVerifie && !EstEtatPlace(cours.Etat))
        return 0;
    TypeEnsembleCardinal professeurs =
        TRequetesCours().ListeRessourcesDuCoursSurDomaine(ACours, {ASemaine}, {Professeur});
    return ProgrammeDeService(AProprietaire, professeurs, cours.NumeroMatiere, TCours::ListePublic(ACours, {ASemaine}));
}

Cardinal ContenuProgrammeDeSeance(Cardinal ACours, Cardinal ASemaine, Cardinal AProfesseur) {
    Cardinal programme = ProgrammeDeSeance(ACours, ASemaine, AProfesseur, false);
    return programme ? ContenuDeSeance(NumeroSeance(ACours, ASemaine, AProfesseur), programme) : 0;
}

Integer CompteurModificationsEnMasse(bool AFin) {
    static Integer compteur = 0;
    compteur = AFin ? std::max(compteur - 1, 0) : compteur + 1;
    return compteur;
}
