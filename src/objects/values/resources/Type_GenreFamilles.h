#pragma once
// The kinds of elements that a family can classify.
#include "foundation/objects/Description.h"

ENUMERATION(TypeGenreFamilles, GF_Matieres, GF_Professeurs, GF_Classes, GF_Eleves, GF_Salles, GF_Cursus, GF_Modules,
            GF_Cours)
using TypeGenresFamilles = Ensemble<TypeGenreFamilles>;
