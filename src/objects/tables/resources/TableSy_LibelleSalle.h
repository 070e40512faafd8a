#pragma once
// The full names of the rooms that have one.
#include "objects/engine/TableXi.h"

struct TypeLibelleSalle {
    Cardinal Ident = 0;
    Cardinal NumeroSalle = 0;
    Chaine NomComplet;
};
DECRIRE(TypeLibelleSalle, Ident, NumeroSalle, NomComplet)

struct TXiRessource;

struct TXiLibelleSalle : TXiClientServeur<TypeLibelleSalle> {
    Index ParSalle{*this, {"NumeroSalle"}, Unique};
    Index ParNomComplet{*this, {"NomComplet"}};

    Reference Ressource{*this, "NumeroSalle", Table<TXiRessource>};

    Cardinal LibelleDeLaSalle(Cardinal ASalle) const { return ParSalle.Chercher({.NumeroSalle = ASalle}); }
};
