#pragma once
// Whether an article is stored with the base, or exists in this copy of it only.
#include "foundation/objects/Description.h"

ENUMERATION(TypePersistance, epBase, epLocale)
