#pragma once
#include "application/Etapes.h"

// What the server does at its start, in this order, and at its end.
namespace Composition {

extern const Etapes Declarations, Creation, Lancement, Retrait;

}
