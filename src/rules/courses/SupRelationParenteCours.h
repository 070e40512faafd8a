#pragma once
// The way between a parent course and its children, and the weeks that these take. Without a number, the current course
// is meant. Only a child has siblings.
#include "rules/walkers/Parcours.h"

class TRelationParenteCours {
public:
    // The relations in which it is the parent, then the one in which it is the child.
    static TableauCardinal Liste(Cardinal ACours);
};

TypeDomaine DomaineCoursFilsPlacesDe(Cardinal ACours);
TypeDomaine DomaineFreresPlacesDe(Cardinal ACours);
// Those of its placed siblings, and of the others that can't move; none when the parts may take place at the same time. A
// local copy answers for its original.
TypeDomaine DomaineOccupeParFreresDe(Cardinal ACours);

// In the family of a mobile course, each child may take its own weeks and those of the parent that no placed child has.
void MettreAJourDomainesCoursFils(Cardinal ACours);

// Only other programs of the product need what follows.

// A parent stays current, and answers true; a simple course answers false.
bool AccederCoursPere();
bool AccederPremierCoursFils();
Cardinal NumeroCoursPereCourant();
// With each child, its relation is current.
bool ParcourirCoursFils(bool AAvecLuiMeme, const TypeRappel& ARappel);
bool ParcourirCoursFreres(bool AAvecLuiMeme, const TypeRappel& ARappel);
bool ParcourirRelationsParenteCours(const TypeRappel& ARappel);
Integer NombreCoursFils();
Integer NombreCoursFilsPlaces();
Integer NombreCoursFilsNonPlaces();
TypeDomaine DomaineCoursFilsPlaces();
TypeDomaine DomaineFreresPlaces();
TypeDomaine DomaineFreresNonPlaces();  // of those that aren't mobile
TypeDomaine DomaineOccupeParFreres();
Integer SommeNombreSemainesFreres();
// Of the course that AccederCoursPere reaches.
TypeDomaine DomaineCoursDuPere();
TypeDomaine DomainePotentielDuPere();
Integer NombreSemainesDuPere();
