#pragma once
// A course with its resources, as a value: read from the tables, or made up to try something without touching them.
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/courses/TableSy_RelationCours.h"
#include "rules/RequetesXi.h"

struct TypeRelationEvaluee {
    Cardinal Numero = 0;
    TypeRelationCours Contenu;
};

struct TypeCoursEvalue {
    Cardinal Numero = 0;  // 0 for one that is made up
    TypeCours Contenu;
    std::vector<TypeRelationEvaluee> Relations;
};

// Raises for a course that doesn't exist.
TypeCoursEvalue LireCoursEvalue(Cardinal ANumero, const TBaseXi& ABase = BaseXiSy());

// A new course without a place. A group brings its classes and parts.
TypeCoursEvalue CreerCoursProvisoire(Cardinal AMatiere, Integer ADuree, TypeDomaine ADomaine,
                                     const TableauCardinal& ARessources);
// What the course would be with these weeks, without a place. Its original doesn't stand in its way.
TypeCoursEvalue CopierCoursProvisoire(Cardinal ANumero, TypeDomaine ADomaine, bool AAvecRelations);
// Once more for each call. False for a resource that doesn't exist.
bool AjouterRelationProvisoire(TypeCoursEvalue& ACours, Cardinal ARessource, TypeDomaine ADomaine);
// The classes and parts of its groups that the course doesn't name itself.
void AjouterComposantesDesGroupes(TypeCoursEvalue& ACours);
