#pragma once
// A course stands alone, or is a parent whose parts are child courses.
#include "foundation/objects/Description.h"

ENUMERATION(TypeParenteCours, CoursPere, CoursFils, CoursSimple)
