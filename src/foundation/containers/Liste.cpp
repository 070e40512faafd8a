/*
 * Instantiates, once for the program, the lists the header declares extern.
 */
#include "foundation/containers/Liste.h"

template class Liste<Cardinal>;
template class Liste<Integer>;
template class Liste<Chaine>;
template class Liste<TObjet*>;
