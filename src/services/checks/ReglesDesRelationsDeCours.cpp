// Who takes part in courses, and in which weeks; and whether the children of a family could be one course.
#include "interfaces/courses/SimulationLocale.h"
#include "objects/tables/courses/TableSy_RelationCours.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/values/courses/Type_MobiliteCours.h"
#include "rules/courses/Requetes_Cours.h"
#include "rules/courses/SupRelationCours.h"
#include "rules/resources/Requetes_Ressources.h"
#include "services/checks/Regles.h"
#include "services/courses/FamillesCours.h"
#include "services/courses/RelationsCours.h"

namespace {

const TypeCours& Lire(Cardinal ACours) {
    return XiSy<TXiCours>().GetArticleOuErreur(ACours);
}

// A room group may come several times, anything else once.
void VerifierNombreDeRelations(TVerification& AVerification, Cardinal ACours, Cardinal ARessource) {
    const TDomaineDynArray semaines = SemainesDesRelations(ACours, ARessource);
    const TypeRessource& ressource = XiSy<TXiRessource>().GetArticleOuVide(ARessource);
    const std::size_t permises = ressource.Genre == Salle ? std::size_t(std::max(ressource.NombreSalles, 1)) : 1;
    const std::size_t gardees = std::min(permises, semaines.size());
    TypeCausesReparation causes;
    for (std::size_t rang = 1; rang < gardees; ++rang) {
        if (!(semaines[rang] <= semaines[0]))
            causes += RelationCoursInvalide;
    }
    if (semaines.size() > permises)
        causes += DoublonRelationCours;
    if (causes.EstVide())
        return;

    for (TypeCauseReparation cause : {RelationCoursInvalide, DoublonRelationCours}) {
        if (causes.Contient(cause))
            AVerification.SignalerCours(ACours, cause);
    }
    AVerification.Reparer([&] {
        TDomaineDynArray voulues =
            EmpilerDomaines(TDomaineDynArray(semaines.begin(), semaines.begin() + std::ptrdiff_t(gardees))).Items();
        for (std::size_t rang = gardees; rang < semaines.size(); ++rang)
            voulues[0].AjouterDomaine(semaines[rang]);
        EcrireSemainesDesRelations(ACours, ARessource, voulues);
    });
}

// One of the parent's relations has all the weeks in which the resource is with a child.
void VerifierRelationsDuPere(TVerification& AVerification, Cardinal APere, const TypeEnsembleCardinal& ARessources) {
    const TableauCardinal fils = TRequetesCours().ListeCoursFils(APere);
    for (Cardinal ressource : ARessources) {
        TypeDomaine desFils;
        for (Cardinal numero : fils)
            desFils.AjouterDomaine(XiSy<TXiRelationCours>().DomaineRessourceCours(numero, ressource));
        const TDomaineDynArray semaines = SemainesDesRelations(APere, ressource);
        if (std::ranges::find(semaines, desFils) != semaines.end())
            continue;
        AVerification.SignalerCours(APere, RelationCoursInvalide);
        AVerification.Reparer([&] { AlignerRelationsDuPere(APere); });
    }
}

void VerifierSemainesDesRelations(TVerification& AVerification, Cardinal ACours) {
    const TypeCours cours = Lire(ACours);
    const Cardinal pere = TRequetesCours().CoursPere(ACours);
    const bool estFils = cours.ParenteCours == CoursFils;
    const TypeDomaine possibles = estFils && cours.CoursMobile
                                      ? XiSy<TXiCours>().GetArticleOuVide(pere).DomainePotentiel
                                      : cours.DomainePotentiel;
    auto estValide = [&](const TypeRelationCours* ARelation) {
        const TypeDomaine semaines = ARelation->DomaineRelation;
        return semaines != TypeDomaine() && semaines <= possibles &&
               (cours.CoursMobile || !semaines.EstDisjoint(cours.DomaineCours));
    };
    if (std::ranges::all_of(XiSy<TXiRelationCours>().ParCoursGenreRessource.ListeArticles({.NumeroCours = ACours}, 1),
                            estValide))
        return;
    AVerification.SignalerCours(ACours, estFils ? DomaineRelationFilsInvalide : DomaineRelationInvalide);
    AVerification.Reparer([&] {
        RestreindreRelations(ACours);
        if (estFils && pere)
            AlignerRelationsDuPere(pere);
    });
}

// Whether it stands for exactly these classes and parts.
bool EstGroupeDe(Cardinal AGroupe, const TypeEnsembleCardinal& APublic) {
    TypeEnsembleCardinal membres;
    for (Cardinal composante : TRequetesRessources().ListeComposantes(AGroupe, false)) {
        if (GenresClassesEtParties.Contient(XiSy<TXiRessource>().GenreRessource(composante)))
            membres.Add(composante);
    }
    return membres == APublic;
}

}  // namespace

bool GroupesCoherents(TVerification& AVerification, Cardinal ACours) {
    const TXiRelationCours& relations = XiSy<TXiRelationCours>();
    const TypeCours cours = Lire(ACours);
    const TypeEnsembleCardinal tous = TRequetesCours().ListeRessourcesDuCoursSurDomaine(ACours, DomaineAnnee, {Groupe});
    if (cours.ParenteCours == CoursPere || relations.RelationsDuCoursDeGenre(ACours, Groupe).empty())
        return true;
    auto retirer = [&](const TypeEnsembleCardinal& AGroupes) {
        for (Cardinal groupe : AGroupes)
            AVerification.Reparer([&] { EcrireSemainesDesRelations(ACours, groupe, {}); });
        return false;
    };
    const TypeEnsembleCardinal presents =
        TRequetesCours().ListeRessourcesDuCoursSurDomaine(ACours, cours.DomainePotentiel, {Groupe});
    if (presents.Count() > 1)
        return retirer(presents);
    if (TRequetesCours().ListeRessourcesDuCoursSurDomaine(ACours, DomaineAnnee, GenresClassesEtParties).Count() < 1)
        return retirer(tous);
    if (presents.Count() < 1)
        return true;

    const Cardinal groupe = presents[0];
    if (!EstGroupeDe(groupe, TRequetesCours().ListeRessourcesDuCoursSurDomaine(ACours, cours.DomainePotentiel,
                                                                               GenresClassesEtParties)))
        return retirer(presents);

    TypeDomaine ensemble = DomaineAnnee;
    for (Cardinal relation :
         relations.RelationsDuCoursSurDomaine(ACours, GenresClassesEtParties, cours.DomainePotentiel))
        ensemble = ensemble * relations.GetArticle(relation)->DomaineRelation;
    const TypeDomaine semaines = relations.DomaineRessourceCours(ACours, groupe);
    const TypeDomaine gardees = semaines - (cours.DomainePotentiel - ensemble);
    if (gardees == semaines)
        return true;
    AVerification.Reparer([&] { EcrireSemainesDesRelations(ACours, groupe, {gardees}); });
    return false;
}

void VerifierRelationsDuCours(TVerification& AVerification, Cardinal ACours) {
    const TypeEnsembleCardinal ressources = TRequetesCours().ListeRessourcesDuCours(ACours);
    for (Cardinal ressource : ressources)
        VerifierNombreDeRelations(AVerification, ACours, ressource);
    if (Lire(ACours).ParenteCours == CoursPere)
        return VerifierRelationsDuPere(AVerification, ACours, ressources);
    if (!GroupesCoherents(AVerification, ACours))
        AVerification.SignalerCours(ACours, RelationCoursInvalide);
    VerifierSemainesDesRelations(AVerification, ACours);
}

void VerifierCompactage(TVerification& AVerification, Cardinal APere) {
    const TableauCardinal fils = TRequetesCours().ListeCoursFils(APere);
    const TypeEnsembleCompactabilite raisons = RaisonsDeNePasCompacter(fils);
    AVerification.Exiger(APere, &TypeCours::Compactabilite, raisons, CompactabiliteInvalide);
    for (Cardinal numero : fils)
        AVerification.Exiger(numero, &TypeCours::Compactabilite, raisons, CompactabiliteInvalide);

    if (!raisons.EstVide() || EnSimulationLocale())
        return;
    auto sontPareils = [](Cardinal A, Cardinal B) {
        return ComparerCoursPourCompactage(A, B, Ensemble<TypeCritereCompactage>::Tout()).EstVide();
    };
    for (std::size_t i = 0; i < fils.size(); ++i) {
        for (std::size_t j = i + 1; j < fils.size(); ++j) {
            if (!sontPareils(fils[i], fils[j]))
                return;
        }
    }
    AVerification.SignalerCours(APere, CompactageInvalide);
    AVerification.Reparer([&] { CompacterFamille(APere); });
}
