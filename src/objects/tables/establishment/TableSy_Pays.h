#pragma once
// The countries, and the nationalities of their people.
#include "objects/engine/TableXi.h"

struct TypePays {
    Cardinal Ident = 0;
    Chaine Code;
    Chaine Nom;
    Chaine Nationalite;
};
DECRIRE(TypePays, Ident, Code, Nom, Nationalite)

struct TXiPays : TXiClientServeur<TypePays> {
    Index ParCode{*this, {"Code"}};
    Index ParNom{*this, {"Nom"}, Unique};
    Index ParNationalite{*this, {"Nationalite"}, Unique};
};
