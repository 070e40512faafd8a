#pragma once
// The genres of the resources table. NomValeur gives their texts.
#include "foundation/objects/Description.h"

ENUMERATION(TypeGenreRessource, Professeur, Groupe, Classe, TD, Option, Salle)
using TypeListeGenreRessource = Ensemble<TypeGenreRessource>;
