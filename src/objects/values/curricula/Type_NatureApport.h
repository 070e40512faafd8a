#pragma once
// Whether the students of a curriculum must take a subject.
#include "foundation/objects/Description.h"

ENUMERATION(TypeNatureApport, NA_Obligatoire, NA_AuChoix)

inline Chaine NatureApportEnChaine(TypeNatureApport ANature) {
    return ANature == NA_Obligatoire ? u"Obligatoire" : u"AuChoix";
}
