#include "foundation/containers/Association.h"

template class Association<Cardinal, Cardinal>;
template class Association<Chaine, Cardinal>;
