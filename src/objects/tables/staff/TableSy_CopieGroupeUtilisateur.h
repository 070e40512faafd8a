#pragma once
// The planning's own copies of the user groups of the user base, which is read anew while a planning stays.
#include "objects/engine/TableXi.h"

struct TypeCopieGroupeUtilisateur {
    Cardinal Ident = 0;
    Cardinal IdentOriginal = 0;  // the group's in the user base; it may be gone
    Chaine Nom;
};
DECRIRE(TypeCopieGroupeUtilisateur, Ident, IdentOriginal, Nom)

struct TXiCopieGroupeUtilisateur : TXiClientServeur<TypeCopieGroupeUtilisateur> {
    Index ParNom{*this, {"Nom"}};
    Index ParOriginal{*this, {"IdentOriginal"}};

    // The first such copy, 0 when there is none.
    Cardinal CopieDuGroupe(Cardinal AIdentOriginal) const {
        return AIdentOriginal ? ParOriginal.Chercher({.IdentOriginal = AIdentOriginal}) : 0;
    }
    Cardinal GroupeDeNom(const Chaine& ANom) const { return ANom.empty() ? 0 : ParNom.Chercher({.Nom = ANom}); }
};
