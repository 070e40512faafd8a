#pragma once
// What a guardian may be to a student, such as "Mère" and "Tuteur".
#include "objects/engine/TableXi.h"

struct TypeLienParente {
    Cardinal Ident = 0;
    Chaine Libelle;
};
DECRIRE(TypeLienParente, Ident, Libelle)

struct TXiLienParente : TXiClientServeur<TypeLienParente> {
    Index ParLibelle{*this, {"Libelle"}, Unique};

    bool EstSupprimable(Cardinal ANumero) const override { return !EstReference(ANumero); }
};
