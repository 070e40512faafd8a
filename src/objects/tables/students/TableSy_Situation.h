#pragma once
// The family situations of guardians.
#include "objects/engine/TableXi.h"

struct TypeSituation {
    Cardinal Ident = 0;
    Chaine Libelle;
};
DECRIRE(TypeSituation, Ident, Libelle)

struct TXiSituation : TXiClientServeur<TypeSituation> {
    Index ParLibelle{*this, {"Libelle"}, Unique};

    bool EstSupprimable(Cardinal ANumero) const override { return !EstReference(ANumero); }
};
