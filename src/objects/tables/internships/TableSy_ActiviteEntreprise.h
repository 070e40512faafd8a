#pragma once
// The sectors in which companies work.
#include "objects/engine/TableXi.h"

struct TypeActiviteEntreprise {
    Cardinal Ident = 0;
    Chaine Nom;
};
DECRIRE(TypeActiviteEntreprise, Ident, Nom)

struct TXiActiviteEntreprise : TXiClientServeur<TypeActiviteEntreprise> {
    Index ParNom{*this, {"Nom"}, Unique};

    bool EstSupprimable(Cardinal ANumero) const override { return !EstReference(ANumero); }
};
