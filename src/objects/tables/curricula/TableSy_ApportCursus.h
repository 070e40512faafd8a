#pragma once
// How much of a curriculum's subject is taught in courses of one type.
#include "objects/engine/TableXi.h"

struct TypeApportCursus {
    Cardinal Ident = 0;
    Cardinal NumeroMatiereCursus = 0;
    Cardinal NumeroType = 0;
    Integer QuotiteMatiere = 0;  // a duration
};
DECRIRE(TypeApportCursus, Ident, NumeroMatiereCursus, NumeroType, QuotiteMatiere)

struct TXiMatiereCursus;
struct TXiTypologieCours;

struct TXiApportCursus : TXiClientServeur<TypeApportCursus> {
    Index ParMatiereCursusType{*this, {"NumeroMatiereCursus", "NumeroType"}, Unique};
    Index ParMatiereCursus{*this, {"NumeroMatiereCursus"}};
    Index ParType{*this, {"NumeroType"}};

    Reference MatiereCursus{*this, "NumeroMatiereCursus", Table<TXiMatiereCursus>};
    Reference Typologie{*this, "NumeroType", Table<TXiTypologieCours>};

    Cardinal ApportDeLaMatiereCursus(Cardinal AMatiereCursus, Cardinal AType) const {
        return ParMatiereCursusType.Chercher({.NumeroMatiereCursus = AMatiereCursus, .NumeroType = AType});
    }
    TableauCardinal ApportsDeLaMatiereCursus(Cardinal AMatiereCursus) const {
        return ParMatiereCursus.ListeNumeros({.NumeroMatiereCursus = AMatiereCursus});
    }
    TableauCardinal ApportsDuType(Cardinal AType) const { return ParType.ListeNumeros({.NumeroType = AType}); }
};
