#pragma once
// Who made a change: a user, named by their copy in the planning, or a resource such as a teacher on the web.
#include "foundation/objects/Description.h"

ENUMERATION(TypeGenreModifiant, dmUtilisateur, dmRessource)
