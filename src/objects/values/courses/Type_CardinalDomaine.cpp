#include "objects/values/courses/Type_CardinalDomaine.h"

template class EnsembleTrie<TypeCardinalDomaine>;
