#pragma once
// The provinces or regions of addresses.
#include "objects/engine/TableXi.h"

struct TypeProvince {
    Cardinal Ident = 0;
    Chaine Nom;
};
DECRIRE(TypeProvince, Ident, Nom)

struct TXiProvince : TXiClientServeur<TypeProvince> {
    Index ParNom{*this, {"Nom"}, Unique};

    bool EstSupprimable(Cardinal ANumero) const override { return !EstReference(ANumero); }
};
