#pragma once
// Labels that the subjects of curricula and modules may share, with their credits.
#include "objects/engine/TableXi.h"

struct TypeLibelleMatiereCursus {
    Cardinal Ident = 0;
    Chaine Libelle;
    Double ECTS = 0;
};
DECRIRE(TypeLibelleMatiereCursus, Ident, Libelle, ECTS)

struct TXiLibelleMatiereCursus : TXiClientServeur<TypeLibelleMatiereCursus> {
    Index ParLibelle{*this, {"Libelle"}};

    TableauCardinal LibellesDeTexte(const Chaine& ATexte) const { return ParLibelle.ListeNumeros({.Libelle = ATexte}); }
};
