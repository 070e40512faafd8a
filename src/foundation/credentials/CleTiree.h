#pragma once
// A secret of this installation: hexadecimal digits, drawn when first needed and kept among the machine's settings.
#include "platform/Types.h"

struct TCleTiree {
    VueChaine Nom;
    std::size_t Longueur;

    Chaine Lire() const;  // empty until it is drawn
    Chaine LireOuTirer() const;
};
