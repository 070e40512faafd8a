#pragma once
#include "serialisation/results/Resultat.h"

// The text of a result, followed by those of the results it is made of.
Chaine TexteResultatDetaille(const Ref<IResultat>& AResultat);
