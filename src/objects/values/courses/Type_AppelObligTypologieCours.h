#pragma once
// Whether the courses of a type need a roll call. They do unless the type says no.
#include "foundation/objects/Description.h"

ENUMERATION(TypeAppelObligTypologieCours, aotcNonRenseignee, aotcOui, aotcNon)

constexpr bool AppelObligEnBooleen(TypeAppelObligTypologieCours AAppel) {
    return AAppel != aotcNon;
}
