/*
 * Decides whether two resources can be linked or used together, and reads the diplomas of
 * teachers. A link is tested in stages, existence, genres, shared class or group, then timetables,
 * and the first refusal is the answer. The timetable tests rest on AucunCours, which goes through
 * the relations of one resource to its courses and stops at the first that its condition rejects.
 */
#include "rules/resources/SupRelationProfesseurDiplome.h"

#include "objects/tables/courses/TableSy_RelationCours.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/tables/staff/TableSy_RelationProfesseurDiplome.h"
#include "rules/courses/SupEdite.h"
#include "rules/resources/Requetes_Classes.h"
#include "rules/resources/Requetes_Ressources.h"

namespace {

TypeCompatibiliteLien CompatibiliteDesGenres(Cardinal ARessource1, Cardinal ARessource2) {
    TypeGenreRessource genre1 = XiSy<TXiRessource>().GenreRessource(ARessource1);
    TypeGenreRessource genre2 = XiSy<TXiRessource>().GenreRessource(ARessource2);
    if (!GenresClassesEtParties.Contient(genre1) || !GenresClassesEtParties.Contient(genre2))
        return clGenresIncorrects;
    TRequetesClasses classes;
    // True only for a class and a part of that same class. Two parts of one class, or two classes,
    // go on to the later tests.
    bool affiliees = (genre1 == Classe) != (genre2 == Classe) &&
                     classes.ClasseDeLaRessource(ARessource1) == classes.ClasseDeLaRessource(ARessource2);
    return affiliees ? clDejaAffiliees : clPossible;
}

template <class F>
bool AucunCours(Cardinal ARessource, F AGene) {
    auto relations = XiSy<TXiRelationCours>().ParRessourceCours.ListeArticles({.NumeroRessource = ARessource}, 1);
    // A resource without courses passes, and a relation whose course is missing is ignored.
    return std::ranges::none_of(relations, [&](const TypeRelationCours* ARelation) {
        const TypeCours* cours = XiSy<TXiCours>().GetArticle(ARelation->NumeroCours);
        return cours && AGene(*ARelation, *cours);
    });
}

bool AucunCoursNeGene(Cardinal ARessource, Cardinal AAutre) {
    bool estUnGroupe = XiSy<TXiRessource>().GenreRessource(AAutre) == Groupe;
    return AucunCours(ARessource, [&](const TypeRelationCours& ARelation, const TypeCours& ACours) {
        const bool estPere = ACours.ParenteCours == CoursPere;
        // Suppose the relation covers weeks 1 to 20, the course 1 to 10, and the other resource is
        // in the course for weeks 15 to 20. An ordinary course is in the way, since the relation's
        // weeks are compared; a parent course isn't, since only weeks 1 to 10 are.
        const TypeDomaine semaines = ARelation.DomaineRelation * ACours.DomaineCours;
        // Both in the same course, which may still get other weeks when it is mobile.
        const TypeDomaine ensemble = (estPere ? semaines : ARelation.DomaineRelation) *
                                     XiSy<TXiRelationCours>().DomaineRessourceCours(ARelation.NumeroCours, AAutre);
        // Sharing a course with a group is no obstacle; a group can only be in the way by being
        // busy at the same place.
        if (!estUnGroupe && ensemble != TypeDomaine())
            return true;
        // A parent course, or one without a place, has no position at which the other could be
        // busy.
        return !estPere && EstEtatPlace(ACours.Etat) &&
               SemainesOccupeesALaPlaceDe(ACours, AAutre, semaines) != TypeDomaine();
    });
}

}  // namespace

TableauCardinal TRelationProfesseurDiplome::ListeDiplome(Cardinal AProfesseur) {
    const auto& relations = XiSy<TXiRelationProfesseurDiplome>();
    // Passing through the set puts the numbers in ascending order and drops duplicates.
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

TypeCompatibiliteLien TesterCompatibiliteLienPartie(Cardinal ARessource1, Cardinal ARessource2) {
    const auto& ressources = XiSy<TXiRessource>();
    // Existence comes first because the later stages read the genres and relations of both.
    if (ARessource1 == ARessource2 || !ressources.Existe(ARessource1) || !ressources.Existe(ARessource2))
        return clInexistante;
    if (TypeCompatibiliteLien refus = CompatibiliteDesGenres(ARessource1, ARessource2); refus != clPossible)
        return refus;
    TRequetesRessources requetes;
    // One common group is enough to refuse, whatever the timetables say.
    if (requetes.GroupesDeLaRessource(ARessource1).Intersects(requetes.GroupesDeLaRessource(ARessource2)))
        return clDejaAffiliees;
    return EmploisDuTempsCompatibles(ARessource1, ARessource2, false) ? clPossible : clEmploisDuTemps;
}

bool EmploisDuTempsCompatibles(Cardinal ARessource1, Cardinal ARessource2, bool AAvecRessourcesMeres) {
    const auto& ressources = XiSy<TXiRessource>();
    // Walks only the courses of ARessource1, each against the occupation of ARessource2. The first
    // must exist; the second isn't checked here.
    if (!ressources.Existe(ARessource1) || !AucunCoursNeGene(ARessource1, ARessource2))
        return false;
    Cardinal mere1 = TRequetesRessources().RessourceMere(ARessource1);
    Cardinal mere2 = TRequetesRessources().RessourceMere(ARessource2);
    // Two parts of one class have the same mother, and her courses are then left out.
    if (!AAvecRessourcesMeres || mere1 == mere2)
        return true;
    // Each mother is compared with the other resource, never with the other mother. A resource
    // that is its own mother simply repeats its own test.
    return AucunCoursNeGene(mere1, ARessource2) &&
           (!ressources.Existe(ARessource2) || AucunCoursNeGene(mere2, ARessource1));
}

bool RessourceDisponiblePourCours(Cardinal ARessource1, Cardinal ARessource2) {
    // Without this test a missing resource would pass, as it has no courses to object.
    return XiSy<TXiRessource>().Existe(ARessource2) &&
           AucunCours(ARessource2, [&](const TypeRelationCours&, const TypeCours& ACours) {
               // Uses all the weeks of the course, not just those of its relation with
               // ARessource2.
               return EstEtatPlace(ACours.Etat) && ACours.ParenteCours != CoursPere &&
                      SemainesIndisponiblesALaPlaceDe(ACours, ARessource1, ACours.DomaineCours) != TypeDomaine();
           });
}
