#pragma once
#include "foundation/objects/Description.h"

// What happened to an article of the user base. The value travels in the change orders.
ENUMERATION(TypeGenreModif, GM_Creation, GM_Modification, GM_Suppression)
