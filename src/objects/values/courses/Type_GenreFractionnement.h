#pragma once
// Whether a course may be split, and whether its parts may then take place at the same time.
#include "foundation/objects/Description.h"

ENUMERATION(TypeGenreFractionnement, NonFractionnable, SansSuperposition, Superposable)
