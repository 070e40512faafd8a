#pragma once
// The kinds of establishments.
#include "objects/engine/TableXi.h"
#include "serialisation/containers/ChaineCourte.h"

struct TypeGenreEtablissement {
    Cardinal Ident = 0;
    TypeChaineCourte25 Libelle;
};
DECRIRE(TypeGenreEtablissement, Ident, Libelle)

struct TXiGenreEtablissement : TXiClientServeur<TypeGenreEtablissement> {
    Index ParLibelle{*this, {"Libelle"}, Unique};

    bool EstSupprimable(Cardinal ANumero) const override { return !EstReference(ANumero); }
};
