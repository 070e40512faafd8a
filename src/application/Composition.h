#pragma once
#include "application/Etapes.h"

// What the server does at its start, in this order, and at its end.
namespace Composition {

extern const Etapes Declarations, Creation, Lancement, Retrait;

}

// The first step of the creation; a program with windows takes it earlier, since reading the options may ask questions.
void PublierMessages();
