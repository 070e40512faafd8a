#pragma once
// The teaching programmes that a resource owns: named lists of contents.
#include "objects/engine/TableXi.h"

struct TypeProgramme {
    Cardinal Ident = 0;
    Chaine Nom;
    Cardinal NoRessource = 0;
};
DECRIRE(TypeProgramme, Ident, Nom, NoRessource)

struct TXiRessource;

struct TXiProgramme : TXiClientServeur<TypeProgramme> {
    Index ParRessourceNom{*this, {"NoRessource", "Nom"}, Unique};

    Reference Ressource{*this, "NoRessource", Table<TXiRessource>};

    // By their names.
    TableauCardinal ProgrammesDeLaRessource(Cardinal ARessource) const {
        return ParRessourceNom.ListeNumeros({.NoRessource = ARessource}, 1);
    }
};
