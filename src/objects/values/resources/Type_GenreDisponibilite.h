#pragma once
// Places that a course or a resource would rather keep free (GRVoeu), or can't take at all (GRDisponibilite).
#include "foundation/objects/Description.h"

ENUMERATION(TypeGenreDisponibilite, GRVoeu, GRDisponibilite)
