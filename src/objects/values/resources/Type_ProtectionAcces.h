#pragma once
// Whether a course or a resource is open to all, or kept for those whom its protections name.
#include "foundation/objects/Description.h"

ENUMERATION(TypeProtectionAcces, AccesLibre, AccesProtege)
