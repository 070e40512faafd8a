#include "objects/valeurs/Type_RessourceExDomaine.h"

template class EnsembleTrie<TypeRessourceExDomaine>;
