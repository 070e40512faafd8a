#pragma once
// Whether the students of a curriculum must take a subject.
#include "serialisation/types/TextesEnumeration.h"

ENUMERATION_AVEC_TEXTES(TypeNatureApport, NA_Obligatoire, NA_AuChoix)
