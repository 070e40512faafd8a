#pragma once
// The reasons for which a course may be cancelled.
#include "objects/engine/TableXi.h"

struct TypeMotifAnnulation {
    Cardinal Ident = 0;
    Chaine Libelle;
    Boolean EstDefaut = false;
};
DECRIRE(TypeMotifAnnulation, Ident, Libelle, EstDefaut)

struct TXiMotifAnnulation : TXiClientServeur<TypeMotifAnnulation> {
    Index ParLibelle{*this, {"Libelle"}, Unique};
    Index ParDefaut{*this, {"EstDefaut"}};

    Cardinal MotifParDefaut() const { return ParDefaut.Chercher({.EstDefaut = true}); }
};
