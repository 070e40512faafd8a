#pragma once
// The planning's own copies of the user groups of the user base.
#include "objects/engine/TableXi.h"

struct TypeCopieGroupeUtilisateur {
    Cardinal Ident = 0;
    Cardinal NoOriginal = 0;  // the group's number in the user base
    Chaine Nom;
};
DECRIRE(TypeCopieGroupeUtilisateur, Ident, NoOriginal, Nom)

struct TXiCopieGroupeUtilisateur : TXiClientServeur<TypeCopieGroupeUtilisateur> {
    Index ParNom{*this, {"Nom"}};
    Index ParOriginal{*this, {"NoOriginal"}};

    // The first such copy, 0 when there is none.
    Cardinal CopieDuGroupe(Cardinal ANoOriginal) const { return ParOriginal.Chercher({.NoOriginal = ANoOriginal}); }
    Cardinal GroupeDeNom(const Chaine& ANom) const { return ANom.empty() ? 0 : ParNom.Chercher({.Nom = ANom}); }
};
