#pragma once
// The names under which courses are grouped.
#include "objects/engine/TableXi.h"
#include "serialisation/containers/ChaineCourte.h"

struct TypeRegroupementCours {
    Cardinal Ident = 0;
    TypeChaineCourte8 Nom;
};
DECRIRE(TypeRegroupementCours, Ident, Nom)

struct TXiRegroupementCours : TXiClientServeur<TypeRegroupementCours> {
    Index ParNom{*this, {"Nom"}, Unique};
};
