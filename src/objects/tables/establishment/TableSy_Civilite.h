#pragma once
// The titles of persons, such as "M." and "Mme".
#include "objects/engine/TableXi.h"

struct TypeCivilite {
    Cardinal Ident = 0;
    Chaine Nom;
};
DECRIRE(TypeCivilite, Ident, Nom)

struct TXiCivilite : TXiClientServeur<TypeCivilite> {
    Index ParNom{*this, {"Nom"}, Unique};

    bool EstSupprimable(Cardinal ANumero) const override { return !EstReference(ANumero); }
};
