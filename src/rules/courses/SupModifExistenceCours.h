#pragma once
// Whether the weeks of a course, or the number of its sessions, may change as asked.
#include "objects/values/courses/Type_MobiliteCours.h"

ENUMERATION(TypeTestModifExistence, mePossible, meSansEffet, meRefusee, mePlusAucuneSemaine, meFamilleALEtroit,
            meMoinsDeSeancesQueDeSemaines)

// Leaves in the request only what would really change.
TypeTestModifExistence TesterParamModifExistenceCours(Cardinal ACours, TypeParamModifExistenceCours& AParametres);
