#pragma once
// Walks over the courses of a resource, and over the resources of a course. During a callback the relation, its course
// and its resource are all current. A room group has a relation with a course for each of its rooms that the course takes.
#include "objects/values/courses/Type_CardinalDomaine.h"
#include "rules/walkers/Parcours.h"

struct TypeSelectionCours {
    // The relation has one of these weeks, which the course may take.
    TypeDomaine Domaine = DomaineAnnee;
    bool SansDomaine = false;  // weeks don't count
    // Without it, the relations of a room group with one course are one, the last, with all their weeks.
    bool ParRelation = false;
};

// By ascending numbers of courses.
bool ParcourirCoursDeRessourceCourante(const TypeSelectionCours& ASelection, const TypeRappel& ARappel);
// For the current room, and for those of which it is the group, by their names.
bool ParcourirCoursDeSalleEtSallesDuGroupe(const TypeSelectionCours& ASelection, const TypeRappel& ARappel);

// A course comes once for each relation. With a student, only the weeks count in which they follow it in that resource.
TableauCardinal ListeCoursDeRessource(Cardinal ARessource, const TypeSelectionCours& ASelection,
                                      bool APlacesSeulement = false, std::optional<Cardinal> AEleve = {});
// The same, each with those of the weeks that count.
TypeCardinalDomaineDynArray CoursEtSemainesDeRessource(Cardinal ARessource, const TypeSelectionCours& ASelection,
                                                       bool APlacesSeulement, std::optional<Cardinal> AEleve);

// By genre, then by number. No domain takes all the relations, also those without a week. Once a relation of a room group
// is taken, so are all that follow it; without AToutesRelationsDuGroupe the last stands for them.
bool ParcourirRessourcesDuCoursCourant(std::optional<TypeDomaine> ADomaine, bool AToutesRelationsDuGroupe,
                                       const TypeRappel& ARappel);

Integer NombreRelationsDuCours(Cardinal ACours);

// Only other programs of the product need what follows.
bool ParcourirCoursDeRessources(const TableauCardinal& ARessources, TypeDomaine ADomaine, const TypeRappel& ARappel);
bool ParcourirRessourcesDeGenreDuCoursCourant(TypeGenreRessource AGenre, std::optional<TypeDomaine> ADomaine,
                                              const TypeRappel& ARappel);
