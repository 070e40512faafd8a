#pragma once
// The planning's own copies of the users of the user base: they own its articles. That base is read anew while a planning
// stays, so they keep no number of it.
#include "objects/engine/TableXi.h"

struct TypeCopieUtilisateur {
    Cardinal Ident = 0;
    Cardinal IdentOriginal = 0;  // the user's in the user base; he may be gone
    Chaine Nom;
    Chaine Prenom;
    Cardinal NoCopieGroupe = 0;
};
DECRIRE(TypeCopieUtilisateur, Ident, IdentOriginal, Nom, Prenom, NoCopieGroupe)

struct TXiCopieUtilisateur : TXiClientServeur<TypeCopieUtilisateur> {
    Index ParNomPrenom{*this, {"Nom", "Prenom"}};
    Index ParOriginal{*this, {"IdentOriginal"}};
    Index ParCopieGroupe{*this, {"NoCopieGroupe"}};

    // The first such copy; 0 when there is none, and for no user or no name.
    Cardinal CopieDeUtilisateur(Cardinal AIdentOriginal) const;
    Cardinal CopieDeNomPrenom(const Chaine& ANom, const Chaine& APrenom) const;
    Cardinal CopieUtilisateurConnecte() const;
    TableauCardinal CopiesDuGroupe(Cardinal ANoCopieGroupe) const {
        return ParCopieGroupe.ListeNumeros({.NoCopieGroupe = ANoCopieGroupe});
    }

    // "Mme Martin Claire", with the title that the user base holds. Empty for a copy without a name.
    Chaine LibelleCopie(Cardinal ANumero) const;
};
