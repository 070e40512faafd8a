#pragma once
// A timetable has one owner, but shows the courses of several resources: a class with its parts, a part with its class, a
// group with its components. The filter says which; what the web site shows is told by its own RessourcesAffichees.
#include "export/Type_OptionsFiltreCours.h"
#include "foundation/containers/EnsembleTrie.h"
#include "serialisation/values/Domaine.h"

struct TypeRessourceGrille {
    Cardinal RangRelationRessource = 0;
    Cardinal NumeroRessourcePrincipale = 0;  // 0 when what was asked for doesn't exist
    TypeEnsembleCardinal RessourcesUtiles = {};
};
using TypeRessourcesParGrille = std::vector<TypeRessourceGrille>;

// Those of the current resource.
void AjouterRessourcesDeGrille(TypeEnsembleCardinal& AListe, TypeOptionsFiltreCours AFiltre);

// With the flag, a class none of whose parts is listed by itself brings them all.
TypeRessourcesParGrille RessourcesParGrilleDepuisRessources(const TableauCardinal& ARessources,
                                                            TypeOptionsFiltreCours AFiltre, bool AAvecClasseComplete);
// From ranks in the list of the relations between resources: one timetable for the second resource of each or, with
// impRegrouperRessourcesMemeClasse, one for each first resource.
TypeRessourcesParGrille RessourcesParGrilleDepuisRelations(const TableauCardinal& ARangs,
                                                           TypeOptionsFiltreCours AFiltre, bool AAvecClasseComplete);

// Those that have a course in one of the weeks.
TypeEnsembleCardinal RessourcesDeLEleveCourant(TypeDomaine ADomaine);
