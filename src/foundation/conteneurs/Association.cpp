#include "foundation/conteneurs/Association.h"

template class Association<Cardinal, Cardinal>;
template class Association<Chaine, Cardinal>;
