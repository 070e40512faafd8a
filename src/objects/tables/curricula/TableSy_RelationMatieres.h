#pragma once
// The pairs of subjects that placement keeps apart. A pair has a direction, and may name one subject twice.
#include "objects/engine/TableXi.h"

struct TypeRelationMatieres {
    Cardinal Ident = 0;
    Cardinal NumeroMatiere1 = 0;
    Cardinal NumeroMatiere2 = 0;
};
DECRIRE(TypeRelationMatieres, Ident, NumeroMatiere1, NumeroMatiere2)

struct TXiMatiere;

struct TXiRelationMatieres : TXiClientServeur<TypeRelationMatieres> {
    Index ParMatieres12{*this, {"NumeroMatiere1", "NumeroMatiere2"}, Unique};
    Index ParMatieres21{*this, {"NumeroMatiere2", "NumeroMatiere1"}};

    Reference Matiere1{*this, "NumeroMatiere1", Table<TXiMatiere>};
    Reference Matiere2{*this, "NumeroMatiere2", Table<TXiMatiere>};

    // The pairs that it begins.
    TableauCardinal RelationsDeLaMatiere(Cardinal AMatiere) const {
        return ParMatieres12.ListeNumeros({.NumeroMatiere1 = AMatiere}, 1);
    }
    // A subject that has a daily maximum is never incompatible with itself.
    TableauCardinal MatieresIncompatibles(Cardinal AMatiere) const;
};
