#pragma once
// A login that nobody has: the proposal without its blanks, followed by 2, 3 and so on while that one is taken.
#include "platform/Types.h"

Chaine IdentifiantLibre(VueChaine AProposition, const std::function<bool(const Chaine& AIdentifiant)>& AEstPris);
