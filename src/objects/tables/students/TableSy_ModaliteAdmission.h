#pragma once
// The ways in which students are admitted.
#include "objects/engine/TableXi.h"
#include "serialisation/containers/ChaineCourte.h"

struct TypeModaliteAdmission {
    Cardinal Ident = 0;
    TypeChaineCourte60 Libelle;
};
DECRIRE(TypeModaliteAdmission, Ident, Libelle)

struct TXiModaliteAdmission : TXiClientServeur<TypeModaliteAdmission> {
    Index ParLibelle{*this, {"Libelle"}, Unique};

    bool EstSupprimable(Cardinal ANumero) const override { return !EstReference(ANumero); }
};
