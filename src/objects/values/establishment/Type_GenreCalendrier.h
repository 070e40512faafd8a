#pragma once
// The five periods of a calendar.
#include "serialisation/types/TextesEnumeration.h"

ENUMERATION_AVEC_TEXTES(TypeGenreCalendrier, P1, P2, P3, P4, P5)
