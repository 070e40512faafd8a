#pragma once
// The parts of parent courses. A course is the child of one parent at the most.
#include "objects/engine/TableXi.h"

struct TypeRelationParenteCours {
    Cardinal Ident = 0;
    Cardinal NumeroCoursPere = 0;
    Cardinal NumeroCoursFils = 0;
};
DECRIRE(TypeRelationParenteCours, Ident, NumeroCoursPere, NumeroCoursFils)

struct TXiCours;

struct TXiRelationParenteCours : TXiClientServeur<TypeRelationParenteCours> {
    Index ParPereFils{*this, {"NumeroCoursPere", "NumeroCoursFils"}};
    Index ParFils{*this, {"NumeroCoursFils"}, Unique};

    Reference Fils{*this, "NumeroCoursFils", Table<TXiCours>};
    Reference Pere{*this, "NumeroCoursPere", Table<TXiCours>};

    TableauCardinal CoursFils(Cardinal APere) const {
        return Valeurs(ParPereFils.ListeNumeros({.NumeroCoursPere = APere}, 1),
                       &TypeRelationParenteCours::NumeroCoursFils);
    }
    Cardinal CoursPere(Cardinal AFils) const {
        return GetArticleOuVide(ParFils.Chercher({.NumeroCoursFils = AFils})).NumeroCoursPere;
    }
};
