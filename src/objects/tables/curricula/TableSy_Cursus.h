#pragma once
// The curricula that classes follow, made of subjects and of modules.
#include "objects/engine/TableXi.h"

struct TypeCursus {
    Cardinal Ident = 0;
    Chaine Libelle;
    Chaine Code;
    Cardinal Proprietaire = 0;
};
DECRIRE(TypeCursus, Ident, Libelle, Code, Proprietaire)

struct TXiCopieUtilisateur;

struct TXiCursus : TXiClientServeur<TypeCursus> {
    Index ParLibelleCode{*this, {"Libelle", "Code"}, Unique};
    Index ParCodeLibelle{*this, {"Code", "Libelle"}};
    Index ParProprietaire{*this, {"Proprietaire"}};

    Reference Proprietaire{*this, "Proprietaire", Table<TXiCopieUtilisateur>, ZeroPermis};

    void ViderContenu(TypeCursus& ARecord) const override;

    TableauCardinal NumerosDuProprietaire(Cardinal AProprietaire) const {
        return ParProprietaire.ListeNumeros({.Proprietaire = AProprietaire});
    }
};
