#include "objects/values/Type_RessourceExDomaine.h"

template class EnsembleTrie<TypeRessourceExDomaine>;
