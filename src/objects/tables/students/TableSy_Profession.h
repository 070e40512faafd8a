#pragma once
// The professions of guardians.
#include "objects/engine/TableXi.h"

struct TypeProfession {
    Cardinal Ident = 0;
    Chaine Libelle;
};
DECRIRE(TypeProfession, Ident, Libelle)

struct TXiProfession : TXiClientServeur<TypeProfession> {
    Index ParLibelle{*this, {"Libelle"}, Unique};

    bool EstSupprimable(Cardinal ANumero) const override { return !EstReference(ANumero); }
};
