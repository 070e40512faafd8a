#pragma once
// The full names of the classes that have one.
#include "objects/engine/TableXi.h"

struct TypeLibelleClasse {
    Cardinal Ident = 0;
    Cardinal NumeroClasse = 0;
    Chaine NomComplet;
};
DECRIRE(TypeLibelleClasse, Ident, NumeroClasse, NomComplet)

struct TXiRessource;

struct TXiLibelleClasse : TXiClientServeur<TypeLibelleClasse> {
    Index ParClasse{*this, {"NumeroClasse"}, Unique};
    Index ParNomComplet{*this, {"NomComplet"}};

    Reference Ressource{*this, "NumeroClasse", Table<TXiRessource>};

    Cardinal LibelleDeLaClasse(Cardinal AClasse) const { return ParClasse.Chercher({.NumeroClasse = AClasse}); }
};
