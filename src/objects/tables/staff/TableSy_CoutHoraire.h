#pragma once
// What an hour of a teacher may cost.
#include "objects/engine/TableXi.h"

struct TypeCoutHoraire {
    Cardinal Ident = 0;
    Double Valeur = 0;
};
DECRIRE(TypeCoutHoraire, Ident, Valeur)

struct TXiCoutHoraire : TXiClientServeur<TypeCoutHoraire> {
    Index ParValeur{*this, {"Valeur"}, Unique};

    bool EstSupprimable(Cardinal ANumero) const override { return !EstReference(ANumero); }
};
