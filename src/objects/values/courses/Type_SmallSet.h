#pragma once
// A set of the numbers 0 to 7, in one byte.
#include "foundation/objects/Description.h"

ENUMERATION(TypeBitsInterval, BI_0, BI_1, BI_2, BI_3, BI_4, BI_5, BI_6, BI_7)
using TypeSmallSet = Ensemble<TypeBitsInterval>;
