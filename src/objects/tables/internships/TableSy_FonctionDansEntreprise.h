#pragma once
// The job titles of contact persons and supervisors.
#include "objects/engine/TableXi.h"

struct TypeFonctionDansEntreprise {
    Cardinal Ident = 0;
    Chaine Nom;
};
DECRIRE(TypeFonctionDansEntreprise, Ident, Nom)

struct TXiFonctionDansEntreprise : TXiClientServeur<TypeFonctionDansEntreprise> {
    Index ParNom{*this, {"Nom"}, Unique};

    bool EstSupprimable(Cardinal ANumero) const override { return !EstReference(ANumero); }
};
