#pragma once
// Where a course could go: for each place of the grid, what stands in its way and the weeks that suit it there, and the best
// place of all. Changes nothing in the planning.
//
//     TValPlaces places(GrilleSy().NbPlacesGrille());
//     TDiagnostics diagnostics;
//     CalculerValPlacesEtDiagnostics(cours, {.PourPlacementManuel = true}, &places, &diagnostics);
#include "calculator/SupDiagno.h"
#include "calculator/SupValPlaces.h"
#include "objects/values/courses/Type_PonderationsCalculateur.h"
#include "rules/courses/CoursEvalue.h"

struct TypeOptionsPlaces {
    TypeDomaine Domaine = DomaineAnnee;
    Integer Duree = 0;          // in places, 0 for the course's own
    bool ChercherPlace = true;  // else only the two tables are filled
    // Asked by a user, who may also go beyond the weeks that the course can take.
    bool PourPlacementManuel = false;
    bool SansJoursFeries = false;  // holidays count like any other day
    // The locked children of a parent course stay where they are.
    bool ProtegerFilsVerrouilles = false;
    TypeDomaine DomaineRestriction;     // when it has weeks, the search keeps to them
    TypeDomaine DomaineSelfGenantFixe;  // the weeks in which the course's present place counts as taken
    TypePonderationsCalculateur Ponderations = PonderationsCalculateurParDefaut;
    // The places to look at, both included.
    Integer PremierePlace = 0;
    Integer DernierePlace = std::numeric_limits<Integer>::max();
};

struct TypeResultatMeilleurePlace {
    Cardinal NumeroCours = 0;
    Integer Place = 0;  // one beyond the grid when there is none
    TypeDomaine MeilleurDomaine;
    bool Complete = false;  // all the weeks that are still to be placed fit there
    bool Trouvee = false;
    bool Modifiee = false;  // it isn't where the course is now
};

// Either table may be missing. Raises for a course that doesn't exist.
TypeResultatMeilleurePlace CalculerValPlacesEtDiagnostics(Cardinal ANumeroCours, const TypeOptionsPlaces& AOptions,
                                                          TValPlaces* AValPlaces = nullptr,
                                                          TDiagnostics* ADiagnostics = nullptr);
// Of one that is made up, too.
TypeResultatMeilleurePlace CalculerValPlacesEtDiagnostics(TypeCoursEvalue ACours, const TypeOptionsPlaces& AOptions,
                                                          TValPlaces* AValPlaces = nullptr,
                                                          TDiagnostics* ADiagnostics = nullptr);

// The weeks of the course that have no place yet. What a parent's settled children take leaves the domain.
Integer NbSeancesAPlacer(Cardinal ANumeroCours, TypeDomaine& ADomaine, bool ACompterImposes);
