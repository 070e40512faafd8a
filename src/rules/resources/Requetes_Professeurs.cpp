/*
 * Gathers what a teacher is tied to, through their courses and through relations of their own. The
 * methods collect numbers in arrays, where the same one may come several times, and the set they
 * return keeps it once.
 */
#include "rules/resources/Requetes_Professeurs.h"

#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/courses/TableSy_RelationCours.h"
#include "objects/tables/curricula/TableSy_Matiere.h"
#include "objects/tables/curricula/TableSy_RelationRessourceMatiere.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/tables/staff/TableSy_RelationProfesseurDiplome.h"
#include "rules/resources/Requetes_Ressources.h"

TypeEnsembleCardinal TRequetesProfesseurs::ListeMatieresDuProfesseur(Cardinal AProfesseur) const {
    TableauCardinal desCours =
        Xi<TXiCours>().Valeurs(Xi<TXiRelationCours>().CoursDeLaRessource(AProfesseur), &TypeCours::NumeroMatiere);
    // Only the subjects read from courses are checked against the subject table; those related
    // directly to the teacher are added as they are.
    TableauCardinal matieres = Xi<TXiMatiere>().FiltrerNumerosExistants(desCours);
    AjouterNumeros(matieres, Xi<TXiRelationRessourceMatiere>().MatieresDeLaRessource(AProfesseur));
    return matieres;
}

// Takes the groups of each resource taught, so a group reached through several resources still
// appears once.
TypeEnsembleCardinal TRequetesProfesseurs::ListeGroupesEnseignes(Cardinal AProfesseur) const {
    TableauCardinal groupes;
    for (Cardinal ressource : ListeRessourcesEnseignees(AProfesseur))
        AjouterNumeros(groupes, TRequetesRessources(FBase).GroupesDeLaRessource(ressource));
    return groupes;
}

TypeEnsembleCardinal TRequetesProfesseurs::RessourcesDesGenres(Cardinal AProfesseur,
                                                               TypeListeGenreRessource AGenres) const {
    const auto& xiDiplomes = Xi<TXiRelationProfesseurDiplome>();
    TableauCardinal diplomes =
        xiDiplomes.Valeurs(xiDiplomes.ParProfesseurDiplome.ListeNumeros({.NumeroProfesseur = AProfesseur}, 1),
                           &TypeRelationProfesseurDiplome::NumeroDiplome);
    // Diplomas are looked up as resources, so they pass the same test of genre as the rest.
    TableauCardinal ressources = Xi<TXiRessource>().Selectionner(
        diplomes, [&](const TypeRessource& ADiplome) { return AGenres.Contient(ADiplome.Genre); });
    const auto& relations = Xi<TXiRelationCours>();
    // Relations to a course that isn't in the course table are passed over.
    for (Cardinal cours : Xi<TXiCours>().FiltrerNumerosExistants(relations.CoursDeLaRessource(AProfesseur))) {
        // This goes through all the resources of the course, so teachers, AProfesseur included,
        // come back if AGenres contains their genre.
        for (const auto* relation : relations.ParCoursGenreRessource.ListeArticles({.NumeroCours = cours}, 1)) {
            if (AGenres.Contient(relation->Genre))
                ressources.push_back(relation->NumeroRessource);
        }
    }
    return ressources;
}
