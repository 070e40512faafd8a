#include "rules/courses/SupCours.h"

#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/courses/TableSy_RelationCours.h"
#include "objects/tables/courses/TableSy_TypologieCours.h"
#include "objects/tables/curricula/TableSy_Matiere.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "rules/courses/Requetes_Cours.h"
#include "rules/courses/Requetes_Sites.h"
#include "rules/curricula/SupRelationRessourceMatiere.h"
#include "rules/resources/Requetes_Classes.h"
#include "rules/resources/Requetes_Ressources.h"
#include "rules/resources/SupRessource.h"
#include "rules/students/Requetes_RessourcesEleves.h"

namespace {

// The members of the course's public, or its teachers, with the weeks of each relation that brings one.
TypeCardinalDomaineDynArray Presences(Cardinal ACours, TypeListeGenreRessource AGenres) {
    TypeCardinalDomaineDynArray presences;
    for (const auto* relation :
         XiSy<TXiRelationCours>().ParCoursGenreRessource.ListeArticles({.NumeroCours = ACours}, 1)) {
        if (!AGenres.Contient(relation->Genre))
            continue;
        if (relation->Genre == Groupe) {
            for (Cardinal composante : TGroupe::ListeComposantesDeGroupeNumero(relation->NumeroRessource))
                presences.push_back({composante, relation->DomaineRelation});
        } else {
            presences.push_back({relation->NumeroRessource, relation->DomaineRelation});
        }
    }
    return presences;
}

// The weeks in which all those are present, and no other.
TypeDomaine SemainesAvecExactement(const TypeCardinalDomaineDynArray& APresences,
                                   const TypeEnsembleCardinal& AAttendus) {
    TypeDomaine semaines = DomaineAnnee;
    TDomaineDynArray parAttendu(std::size_t(AAttendus.Count()));
    for (const auto& [ressource, presence] : APresences) {
        Integer position;
        if (AAttendus.FindPos(ressource, position))
            parAttendu[std::size_t(position)].AjouterDomaine(presence);
        else
            semaines.EnleverDomaine(presence);
    }
    for (TypeDomaine presence : parAttendu)
        semaines = semaines * presence;
    return semaines;
}

// What sessions that belong together share.
struct TypeService {
    TypeEnsembleCardinal Public;
    std::optional<TypeEnsembleCardinal> Professeurs;
    std::optional<Cardinal> Matiere;

    TypeService(Cardinal ACours, Cardinal ASemaine)
        : Public(TCours::ListePublic(ACours, {ASemaine})),
          Professeurs(TRequetesCours().ListeRessourcesDuCoursSurDomaine(ACours, {ASemaine}, {Professeur})),
          Matiere(XiSy<TXiCours>().GetArticleOuVide(ACours).NumeroMatiere) {}

    bool Admet(const TypeCours& ACours) const {
        return ADesSeances(ACours) && (!Matiere || ACours.NumeroMatiere == *Matiere);
    }

    TypeDomaine SemainesDans(Cardinal ACours) const {
        TypeDomaine semaines =
            Professeurs ? SemainesAvecExactement(Presences(ACours, {Professeur}), *Professeurs) : DomaineAnnee;
        return semaines.EstVide() ? semaines : semaines * TCours::SemainesDuPublic(ACours, Public);
    }

    TypeListeSeances SeancesParmi(const TypeEnsembleCardinal& ACandidats) const {
        const auto& xiCours = XiSy<TXiCours>();
        TypeListeSeances seances;
        for (Cardinal numero : ACandidats) {
            const TypeCours& cours = xiCours.GetArticleOuVide(numero);
            if (!Admet(cours))
                continue;
            for (Cardinal semaine : cours.DomaineCours* SemainesDans(numero))
                seances.push_back({numero, semaine});
        }
        return seances;
    }
};

// Each of the service's sessions is one of the subject, of every teacher, and of every member of the public or of a
// group that holds it: the shortest of these lists will do.
TypeEnsembleCardinal CandidatsDuService(const TypeService& AService) {
    const auto& relations = XiSy<TXiRelationCours>();
    Cardinal leMoins = XiSy<TXiCours>().ParMatiere.NbArticlesCle({.NumeroMatiere = *AService.Matiere});
    TableauCardinal retenues;
    auto essayer = [&](TableauCardinal ARessources) {
        Cardinal nombre = 0;
        for (Cardinal ressource : ARessources)
            nombre += relations.ParRessourceCours.NbArticlesCle({.NumeroRessource = ressource}, 1);
        if (nombre < leMoins) {
            leMoins = nombre;
            retenues = std::move(ARessources);
        }
    };
    for (Cardinal membre : AService.Public) {
        TableauCardinal porteurs = TRequetesClasses().ListeGroupesDeLaRessource(membre).Items();
        porteurs.push_back(membre);
        essayer(std::move(porteurs));
    }
    for (Cardinal professeur : AService.Professeurs.value_or(TypeEnsembleCardinal()))
        essayer({professeur});

    if (retenues.empty())
        return XiSy<TXiCours>().CoursDeLaMatiere(*AService.Matiere);
    TypeEnsembleCardinal candidats;
    for (Cardinal ressource : retenues)
        candidats.Add(TRequetesCours().ListeCoursDeLaRessource(ressource));
    return candidats;
}

TypeListeSeances SeancesNumerotees(Cardinal ACours, Cardinal ASemaine, TypeNumeroOrdreSeance AOrdre) {
    switch (AOrdre) {
        case TNOS_FonctionDuService:
            return TCours::GetListeSeancesDuMemeService(ACours, ASemaine);
        case TNOS_FonctionDePublicMatiere:
            return TCours::GetListeSeancesAvecMemeClassesEtMatiere(ACours, ASemaine);
        case TNOS_FonctionDePublicEnseignant:
            return TCours::GetListeSeancesAvecMemeClassesEtProfs(ACours, ASemaine);
        default:
            return {};
    }
}

TColor CouleurDeLaPremiereClasse(Cardinal ACours, TypeDomaine ADomaine) {
    TypeEnsembleCardinal classes = TRequetesCours().ListeRessourcesDuCoursSurDomaine(ACours, ADomaine, {Classe});
    const TypeRessource* classe =
        XiSy<TXiRessource>().GetArticle(classes.Count() ? TRequetesRessources().RessourceMere(classes[0]) : 0);
    return classe ? classe->Couleur : clGray;
}

}  // namespace

Cardinal TCours::GetNumeroTypologie(Cardinal ANumeroCours) {
    return XiSy<TXiCours>().GetArticleOuErreur(ANumeroCours).NumeroTypologie;
}

TypeEnsembleCardinal TCours::ListeRangRessourcesDeCoursNumero(Cardinal ANoCours, TypeListeGenreRessource AListeGenre,
                                                              TypeDomaine ADomaineTraitement) {
    TypeEnsembleCardinal rangs;
    for (Cardinal ressource :
         TRequetesCours().ListeRessourcesDuCoursDansSonDomaine(ANoCours, AListeGenre, ADomaineTraitement))
        rangs.Add(XiSy<TXiRessource>().ParGenreNomPrenomCode.RangDeNumero(ressource));
    return rangs;
}

TColor TCours::GetCouleur(Cardinal ANumeroCours, TypeGenreAffichageCouleurCours AAffichage, TypeDomaine ADomaine) {
    const TypeCours& cours = XiSy<TXiCours>().GetArticleOuErreur(ANumeroCours);
    switch (AAffichage) {
        case ACP_Matiere:
            return XiSy<TXiMatiere>().GetArticleOuErreur(cours.NumeroMatiere).CouleurMatiere;
        case ACP_Typologie:
            return XiSy<TXiTypologieCours>().GetArticleOuErreur(cours.NumeroTypologie).Couleur;
        case ACP_Classe:
            return CouleurDeLaPremiereClasse(ANumeroCours, ADomaine);
        case ACP_Site:
            return TRequetesSites().CouleurSiteDuCours(ANumeroCours, 0, ADomaine * cours.DomaineCours, false);
        default:
            return CouleurBlanche;
    }
}

TColor TCours::GetCouleurPersonnalisee(Cardinal ANumeroCours, TypeRessourceEx ARessourceEx,
                                       TypeGenreAffichageCouleurCours AAffichage, TypeDomaine ADomaine) {
    XiSy<TXiCours>().VerifierExistence(ANumeroCours);
    if (AAffichage == ACP_Matiere && !ARessourceEx.EstInvalide()) {
        Cardinal matiere = TRelationRessourceMatiere::NumeroMatiereOuMatierePerso(
            ARessourceEx.Genre == EleveEx, ARessourceEx.Numero, ANumeroCours, ADomaine);
        return XiSy<TXiMatiere>().GetArticleOuErreur(matiere).CouleurMatiere;
    }
    if (AAffichage == ACP_Classe) {
        TypeEnsembleCardinal classes =
            TRequetesCours().ListeRessourcesDuCoursSurDomaine(ANumeroCours, ADomaine, GenresClassesEtParties);
        return TRequetesRessourcesEleves().CouleurRessources(classes, ARessourceEx);
    }
    return GetCouleur(ANumeroCours, AAffichage, ADomaine);
}

TypeEnsembleCardinal TCours::ListePublic(Cardinal ANumeroCours, TypeDomaine ADomaine) {
    TableauCardinal membres;
    for (const auto& [ressource, semaines] : Presences(ANumeroCours, GenresPublic)) {
        if (!semaines.EstDisjoint(ADomaine))
            membres.push_back(ressource);
    }
    return membres;
}

TypeDomaine TCours::SemainesDuPublic(Cardinal ANumeroCours, const TypeEnsembleCardinal& APublic) {
    return SemainesAvecExactement(Presences(ANumeroCours, GenresPublic), APublic);
}

TableauCardinal TCours::GetTableauCoursDeMatiere(Cardinal ANumeroMatiere) {
    const auto& xiCours = XiSy<TXiCours>();
    return xiCours.Selectionner(xiCours.CoursDeLaMatiere(ANumeroMatiere), ADesSeances);
}

TypeListeSeances TCours::GetListeSeancesDuCours(Cardinal ANumeroCours) {
    TypeDomaine semaines = XiSy<TXiCours>().GetArticleOuVide(ANumeroCours).DomaineCours;
    TypeListeSeances seances;
    for (Cardinal semaine : BitsPresents(semaines.EnBits())) {
        if (semaine && semaines.Contient(semaine))
            seances.push_back({ANumeroCours, semaine});
    }
    return seances;
}

TypeListeSeances TCours::GetListeSeancesDuMemeService(Cardinal ANumeroCours, Cardinal ANumeroSemaine) {
    TypeService service(ANumeroCours, ANumeroSemaine);
    return service.SeancesParmi(CandidatsDuService(service));
}

TypeListeSeances TCours::GetListeSeancesAvecMemeClassesEtMatiere(Cardinal ANumeroCours, Cardinal ANumeroSemaine) {
    TypeService service(ANumeroCours, ANumeroSemaine);
    service.Professeurs.reset();
    return service.SeancesParmi(CandidatsDuService(service));
}

TypeListeSeances TCours::GetListeSeancesAvecMemeClassesEtProfs(Cardinal ANumeroCours, Cardinal ANumeroSemaine) {
    if (!XiSy<TXiCours>().Existe(ANumeroCours))
        return {};
    TypeService service(ANumeroCours, ANumeroSemaine);
    service.Matiere.reset();
    const TypeEnsembleCardinal& ressources = service.Public.Count() ? service.Public : *service.Professeurs;
    if (!ressources.Count())
        return service.SeancesParmi(XiSy<TXiCours>().TousLesNumeros());
    return service.SeancesParmi(TRequetesCours().ListeCoursDeLaRessource(ressources[0]));
}

bool TCours::ToutesLesSeancesSontDuMemeService(const TableauCardinal& ATableauCours, TypeDomaine ADomaine) {
    if (ATableauCours.empty() || !ADomaine.NombreSemaines())
        return false;
    const auto& xiCours = XiSy<TXiCours>();
    TypeService service(ATableauCours[0],
                        (ADomaine * xiCours.GetArticleOuVide(ATableauCours[0]).DomaineCours).PremiereSemaine());
    return std::ranges::all_of(ATableauCours, [&](Cardinal ANumero) {
        const TypeCours& cours = xiCours.GetArticleOuVide(ANumero);
        TypeDomaine duDebutALaFin;
        duDebutALaFin.AjouterIntervalle(cours.DomaineCours.PremiereSemaine(), cours.DomaineCours.DerniereSemaine());
        return service.Admet(cours) && duDebutALaFin * ADomaine <= service.SemainesDans(ANumero);
    });
}

TypeDatesEtNbrSeances TCours::GetDatesEtNbrSeances(Cardinal ANumeroCours, Cardinal ANumeroSemaine,
                                                   TypeNumeroOrdreSeance ANumeroOrdreSeance,
                                                   TypeDomaine ADomainePublication) {
    const auto& xiCours = XiSy<TXiCours>();
    const TypeCours& reference = xiCours.GetArticleOuVide(ANumeroCours);
    TypeGrilleTemps grille = GrilleSy();
    TypeDatesEtNbrSeances resultat;
    if (reference.Place == grille.NbPlacesGrille())
        return resultat;

    for (const auto& [numero, semaine] : SeancesNumerotees(ANumeroCours, ANumeroSemaine, ANumeroOrdreSeance)) {
        if (!ADomainePublication.Contient(semaine))
            continue;
        const TypeCours& cours = *xiCours.GetArticle(numero);
        TDateTime date = DateDeLaPlace(grille, cours.Place, semaine);
        resultat.DateDeb = std::min(resultat.DateDeb, date);
        resultat.DateFin = std::max(resultat.DateFin, date);
        if (std::tie(semaine, cours.Place, cours.Ident) <= std::tie(ANumeroSemaine, reference.Place, reference.Ident))
            ++resultat.NumSeance;
        ++resultat.Nombre;
    }
    return resultat;
}

bool ADesSeances(const TypeCours& ACours) {
    return EstEtatPlace(ACours.Etat) && ACours.ParenteCours != CoursPere;
}
