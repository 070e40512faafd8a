#pragma once
// The towns where people live or were born.
#include "objects/engine/TableXi.h"

struct TypeLieu {
    Cardinal Ident = 0;
    Cardinal NumeroPays = 0;
    Chaine Libelle;
};
DECRIRE(TypeLieu, Ident, NumeroPays, Libelle)

struct TXiPays;

struct TXiLieu : TXiClientServeur<TypeLieu> {
    Index ParPays{*this, {"NumeroPays"}};
    Index ParLibelle{*this, {"Libelle"}, Unique};

    Reference Pays{*this, "NumeroPays", Table<TXiPays>, ZeroPermis};

    TableauCardinal LieuxDuPays(Cardinal APays) const { return ParPays.ListeNumeros({.NumeroPays = APays}); }

    bool EstSupprimable(Cardinal ANumero) const override { return !EstReference(ANumero); }
};
