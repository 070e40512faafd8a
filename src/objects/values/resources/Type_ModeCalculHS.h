#pragma once
// How a teacher's overtime is worked out.
#include "foundation/objects/Description.h"

ENUMERATION(TypeModeCalculHS, AvecT3Min, CalculReel)
