#include "rules/resources/SupRelationProfesseurDiplome.h"

#include "objects/tables/courses/TableSy_RelationCours.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/tables/staff/TableSy_RelationProfesseurDiplome.h"
#include "rules/courses/SupEdite.h"
#include "rules/courses/SupRelationCours.h"
#include "rules/resources/Requetes_Classes.h"
#include "rules/resources/Requetes_Ressources.h"

namespace {

TypeCompatibiliteLien CompatibiliteDesGenres(const TBaseXi& ABase, Cardinal ARessource1, Cardinal ARessource2) {
    TypeGenreRessource genre1 = ABase.Xi<TXiRessource>().GenreRessource(ARessource1);
    TypeGenreRessource genre2 = ABase.Xi<TXiRessource>().GenreRessource(ARessource2);
    if (!GenresClassesEtParties.Contient(genre1) || !GenresClassesEtParties.Contient(genre2))
        return clGenresIncorrects;
    TRequetesClasses classes(ABase);
    bool affiliees = (genre1 == Classe) != (genre2 == Classe) &&
                     classes.ClasseDeLaRessource(ARessource1) == classes.ClasseDeLaRessource(ARessource2);
    return affiliees ? clDejaAffiliees : clPossible;
}

template <class F>
bool AucunCours(const TBaseXi& ABase, Cardinal ARessource, F AGene) {
    auto relations = ABase.Xi<TXiRelationCours>().ParRessourceCours.ListeArticles({.NumeroRessource = ARessource}, 1);
    return std::ranges::none_of(relations, [&](const TypeRelationCours* ARelation) {
        const TypeCours* cours = ABase.Xi<TXiCours>().GetArticle(ARelation->NumeroCours);
        return cours && AGene(*ARelation, *cours);
    });
}

bool AucunCoursNeGene(const TBaseXi& ABase, Cardinal ARessource, Cardinal AAutre) {
    bool estUnGroupe = ABase.Xi<TXiRessource>().GenreRessource(AAutre) == Groupe;
    return AucunCours(ABase, ARessource, [&](const TypeRelationCours& ARelation, const TypeCours& ACours) {
        TypeDomaine semaines = ARelation.DomaineRelation * ACours.DomaineCours;
        if (semaines == TypeDomaine())
            return false;
        if (EstEtatPlace(ACours.Etat) && ACours.ParenteCours != CoursPere)
            return SemainesOccupeesALaPlaceDe(ACours, AAutre, semaines, {}, 0, ABase) != TypeDomaine();
        return !estUnGroupe && RessourceDansCoursSurDomaine(AAutre, ARelation.NumeroCours, semaines, ABase);
    });
}

}  // namespace

TableauCardinal TRelationProfesseurDiplome::ListeDiplome(Cardinal AProfesseur) {
    const auto& relations = XiSy<TXiRelationProfesseurDiplome>();
    return TypeEnsembleCardinal(
               relations.Valeurs(relations.ParProfesseurDiplome.ListeNumeros({.NumeroProfesseur = AProfesseur}, 1),
                                 &TypeRelationProfesseurDiplome::NumeroDiplome))
        .Items();
}

TableauCardinal TRelationProfesseurDiplome::ListeProfesseur(Cardinal ADiplome) {
    return TypeEnsembleCardinal(XiSy<TXiRelationProfesseurDiplome>().ProfesseursDuDiplome(ADiplome)).Items();
}

Cardinal TRelationProfesseurDiplome::GetNumeroRelationProfesseurDiplome(Cardinal AProfesseur, Cardinal ADiplome) {
    return XiSy<TXiRelationProfesseurDiplome>().ParProfesseurDiplome.Chercher(
        {.NumeroProfesseur = AProfesseur, .NumeroDiplome = ADiplome});
}

TypeCompatibiliteLien TesterCompatibiliteLienPartie(Cardinal ARessource1, Cardinal ARessource2, const TBaseXi& ABase) {
    const auto& ressources = ABase.Xi<TXiRessource>();
    if (ARessource1 == ARessource2 || !ressources.Existe(ARessource1) || !ressources.Existe(ARessource2))
        return clInexistante;
    if (TypeCompatibiliteLien refus = CompatibiliteDesGenres(ABase, ARessource1, ARessource2); refus != clPossible)
        return refus;
    TRequetesRessources requetes(ABase);
    if (requetes.GroupesDeLaRessource(ARessource1).Intersects(requetes.GroupesDeLaRessource(ARessource2)))
        return clDejaAffiliees;
    return EmploisDuTempsCompatibles(ARessource1, ARessource2, false, ABase) ? clPossible : clEmploisDuTemps;
}

bool EmploisDuTempsCompatibles(Cardinal ARessource1, Cardinal ARessource2, bool AAvecRessourcesMeres,
                               const TBaseXi& ABase) {
    const auto& ressources = ABase.Xi<TXiRessource>();
    if (!ressources.Existe(ARessource1) || !AucunCoursNeGene(ABase, ARessource1, ARessource2))
        return false;
    Cardinal mere1 = TRequetesRessources(ABase).RessourceMere(ARessource1);
    Cardinal mere2 = TRequetesRessources(ABase).RessourceMere(ARessource2);
    if (!AAvecRessourcesMeres || mere1 == mere2)
        return true;
    return AucunCoursNeGene(ABase, mere1, ARessource2) &&
           (!ressources.Existe(ARessource2) || AucunCoursNeGene(ABase, mere2, ARessource1));
}

bool RessourceDisponiblePourCours(Cardinal ARessource1, Cardinal ARessource2) {
    return XiSy<TXiRessource>().Existe(ARessource2) &&
           AucunCours(BaseXiSy(), ARessource2, [&](const TypeRelationCours&, const TypeCours& ACours) {
               return EstEtatPlace(ACours.Etat) && ACours.ParenteCours != CoursPere &&
                      SemainesIndisponiblesALaPlaceDe(ACours, ARessource1, ACours.DomaineCours) != TypeDomaine();
           });
}
