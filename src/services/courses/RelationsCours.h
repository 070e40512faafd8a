#pragma once
// The resources of courses, for the operations that change courses. A room group has a relation with a course for each of
// its rooms that the course takes: the first has the weeks in which it takes one, the second those in which it takes two,
// and so on. Anything else has one relation at the most. These steps ask for no right, and work on the program's planning.
#include "objects/tables/courses/TableSy_RelationCours.h"

// Of each relation of the resource with the course.
TDomaineDynArray SemainesDesRelations(Cardinal ACours, Cardinal ARessource);
// Creates, changes and deletes relations until they have these weeks. Those without a week go.
void EcrireSemainesDesRelations(Cardinal ACours, Cardinal ARessource, const TDomaineDynArray& ASemaines);

// 0 when the course has none of the weeks. Raises when the resource takes part already, unless it is a room group.
Cardinal CreerRelation(Cardinal ACours, Cardinal ARessource, TypeDomaine ASemaines);

// The resource takes part in some weeks more, and in others no longer; a room group with one room more or less. The members
// of a group come and go with it.
void ChangerPresence(Cardinal ACours, Cardinal ARessource, TypeDomaine AAjoutees, TypeDomaine AEnlevees);

// Within the weeks that the course has; for a mobile one, within those that its family may take.
TypeDomaine SemainesPourRelations(Cardinal ACours);
// Takes off the weeks that the course has lost.
void RestreindreRelations(Cardinal ACours);
using FiltreRessource = std::function<bool(Cardinal ARessource)>;
void CopierRelations(Cardinal ASource, Cardinal ADestination, const FiltreRessource& AFiltre = {});
// Adds to each relation of the destination the weeks of its counterpart, and creates those that are missing.
void ReunirRelations(Cardinal ASource, Cardinal ADestination);
// A parent's relations are those of its children together.
void AlignerRelationsDuPere(Cardinal APere);

// The requests for rooms that name relations of one course name their counterparts in the other.
void DeplacerLiensDesDemandes(Cardinal ASource, Cardinal ADestination);
void SupprimerRelationEtLiens(Cardinal ARelation);
