#include "foundation/containers/EnsembleTrie.h"

template class EnsembleTrie<Cardinal>;
template class EnsembleTrie<Integer>;
template class EnsembleTrie<Chaine>;
template class EnsembleTrie<TDateTime>;
template class EnsembleTrie<TObjet*>;
