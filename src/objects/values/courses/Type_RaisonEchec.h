#pragma once
// Why no place was found for a course.
#include "foundation/objects/Description.h"

ENUMERATION(TypeRaisonEchec, Indetermine, AucuneSolution, TropDIndisponibilites, PasAssezPlacesDisponibles,
            DebordementMHH, DebordementMHJ, DebordementMMH, DebordementMMJ, TropDeCoursMemeMatiere)
