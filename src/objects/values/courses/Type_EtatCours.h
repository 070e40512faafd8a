#pragma once
// Where a course stands with its placement. An imposed one keeps its place; one that is always placed may change it.
#include "serialisation/types/TextesEnumeration.h"

ENUMERATION_AVEC_TEXTES(TypeEtatCours, EnEchec, Impose, TjsPose, Pose, APoser, NonPlacable)

constexpr bool EstEtatPlace(TypeEtatCours AEtat) {
    return AEtat == Impose || AEtat == TjsPose || AEtat == Pose;
}
// The one that calls for more attention, the second when they are the same.
TypeEtatCours EtatCoursPrioritaire(TypeEtatCours A, TypeEtatCours B);

// In the files of older versions.
ENUMERATION(TypeEtatCoursAvant_10_0_0, _EnEchec, _Impose, _Pose, _APoser, _NonPlacable)
TypeEtatCours EtatCoursAvant_10_0_0EnEtatCours(TypeEtatCoursAvant_10_0_0 AEtat);
