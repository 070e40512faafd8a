#pragma once
// A mobile number, to which SMS are sent.
#include "foundation/objects/Description.h"

struct TypeTelephonePortable {
    Chaine Indicatif;  // the country's dialling code
    Chaine Numero;
};
DECRIRE(TypeTelephonePortable, Indicatif, Numero)
