#pragma once
// Sets of subjects that several curricula may share.
#include "objects/engine/TableXi.h"

struct TypeModule {
    Cardinal Ident = 0;
    Chaine Libelle;
    Chaine Code;
    Cardinal Proprietaire = 0;
};
DECRIRE(TypeModule, Ident, Libelle, Code, Proprietaire)

struct TXiCopieUtilisateur;

struct TXiModule : TXiClientServeur<TypeModule> {
    Index ParLibelleCode{*this, {"Libelle", "Code"}, Unique};
    Index ParCodeLibelle{*this, {"Code", "Libelle"}};
    Index ParProprietaire{*this, {"Proprietaire"}};

    Reference Proprietaire{*this, "Proprietaire", Table<TXiCopieUtilisateur>, ZeroPermis};

    void ViderContenu(TypeModule& ARecord) const override;

    TableauCardinal NumerosDuProprietaire(Cardinal AProprietaire) const {
        return ParProprietaire.ListeNumeros({.Proprietaire = AProprietaire});
    }
};
