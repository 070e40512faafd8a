#pragma once
// What keeps courses from being merged into one.
#include "foundation/objects/Description.h"

ENUMERATION(TypeGenreCompactabilite, NonIdentique, NonCompactable, NonEvaluable)
using TypeEnsembleCompactabilite = Ensemble<TypeGenreCompactabilite>;
