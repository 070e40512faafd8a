#pragma once
// Whether a subject is carried by a curriculum or by a module.
#include "foundation/objects/Description.h"

ENUMERATION(TypeGenreApport, ApportCursus, ApportModule)
