#pragma once
// Where a course stands with its placement. An imposed one keeps its place; one that is always placed may change it.
#include "foundation/objects/Description.h"

ENUMERATION(TypeEtatCours, EnEchec, Impose, TjsPose, Pose, APoser, NonPlacable)

constexpr bool EstEtatPlace(TypeEtatCours AEtat) {
    return AEtat == Impose || AEtat == TjsPose || AEtat == Pose;
}
// The one that calls for more attention, the second when they are the same.
TypeEtatCours EtatCoursPrioritaire(TypeEtatCours A, TypeEtatCours B);
// The name of the value, but "Toujours posé".
Chaine EtatCoursEnChaine(TypeEtatCours AEtat);

// In the files of older versions.
ENUMERATION(TypeEtatCoursAvant_10_0_0, _EnEchec, _Impose, _Pose, _APoser, _NonPlacable)
TypeEtatCours EtatCoursAvant_10_0_0EnEtatCours(TypeEtatCoursAvant_10_0_0 AEtat);
