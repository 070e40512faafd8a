#pragma once
// The subjects that courses teach. Two may share a code or a label, but not both.
#include "foundation/values/TypesGraphiques.h"
#include "objects/engine/TableXi.h"

struct TypeMatiere {
    Cardinal Ident = 0;
    Chaine CodeMatiere;
    Chaine Identifiant;  // for exchanges with other systems
    Chaine Libelle;
    Chaine NomComplet;
    Cardinal CoeffCCCA = 0;
    Integer MaxHeuresJour = 0;
    Integer MaxHeuresHebdo = 0;
    TColor CouleurMatiere = 0;
    Boolean EstPublie = false;
    Boolean NonImprimable = false;
    Cardinal Proprietaire = 0;
};
DECRIRE(TypeMatiere, Ident, CodeMatiere, Identifiant, Libelle, NomComplet, CoeffCCCA, MaxHeuresJour, MaxHeuresHebdo,
        CouleurMatiere, EstPublie, NonImprimable, Proprietaire)

struct TXiCopieUtilisateur;

struct TXiMatiere : TXiClientServeur<TypeMatiere> {
    Index ParLibelleCode{*this, {"Libelle", "CodeMatiere"}, Unique};
    Index ParCodeLibelle{*this, {"CodeMatiere", "Libelle"}};
    Index ParNomCompletLibelleCode{*this, {"NomComplet", "Libelle", "CodeMatiere"}};
    Index ParIdentifiant{*this, {"Identifiant"}};
    Index ParProprietaireLibelleCode{*this, {"Proprietaire", "Libelle", "CodeMatiere"}};
    Index ParCouleurLibelleCode{*this, {"CouleurMatiere", "Libelle", "CodeMatiere"}};

    Reference Proprietaire{*this, "Proprietaire", Table<TXiCopieUtilisateur>, ZeroPermis};

    void ViderContenu(TypeMatiere& ARecord) const override;

    TableauCardinal NumerosDuProprietaire(Cardinal AProprietaire) const {
        return ParProprietaireLibelleCode.ListeNumeros({.Proprietaire = AProprietaire}, 1);
    }
    bool EstMatierePubliee(Cardinal AMatiere) const { return GetArticleOuVide(AMatiere).EstPublie; }
};
