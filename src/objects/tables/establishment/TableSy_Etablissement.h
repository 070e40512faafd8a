#pragma once
// The principal establishment of a planning, and the secondary ones. Only one may lack its official number.
#include "objects/engine/TableXi.h"
#include "serialisation/types/TextesEnumeration.h"

ENUMERATION_AVEC_TEXTES(TypeOrigineConstruction, OC_NouvelleBase, OC_AUTRE)

// As the relational export writes them; empty for any other value.
Chaine OrigineConstructionEnChaine(TypeOrigineConstruction AOrigine);
Chaine RangEtablissementEnChaine(Cardinal ARang);

struct TypeEtablissement {
    Cardinal Ident = 0;
    Chaine Nom;
    Cardinal RangEtablissement = 0;  // 0 for the principal one, 1 for the others
    Chaine Adresse;
    Cardinal NumeroGenreEtablissement = 0;
    Chaine NumeroRNE;  // the official number
    Chaine CP;
    Chaine Ville;
    Chaine TelSecretariat;
    Chaine Fax;
    Boolean Sensible = false;
    TypeOrigineConstruction OrigineConstruction = {};
    Chaine CheminExportationVindalor;
    Chaine NumeroHebergement;
};
DECRIRE(TypeEtablissement, Ident, Nom, RangEtablissement, Adresse, NumeroGenreEtablissement, NumeroRNE, CP, Ville,
        TelSecretariat, Fax, Sensible, OrigineConstruction, CheminExportationVindalor, NumeroHebergement)

struct TXiGenreEtablissement;

struct TXiEtablissement : TXiClientServeur<TypeEtablissement> {
    Index ParRang{*this, {"RangEtablissement"}};
    Index ParNumeroRNE{*this, {"NumeroRNE"}, Unique};
    Index ParGenre{*this, {"NumeroGenreEtablissement"}};

    Reference Genre{*this, "NumeroGenreEtablissement", Table<TXiGenreEtablissement>, ZeroPermis};

    // Set with the initial articles, after each loading; 0 until then.
    Cardinal NumeroEtablissementPrincipal = 0;

    static Chaine NomEtablissementParDefaut();

    bool EstSupprimable(Cardinal ANumero) const override { return ANumero != NumeroEtablissementPrincipal; }
    void ViderContenu(TypeEtablissement& ARecord) const override { ARecord = {.Nom = NomEtablissementParDefaut()}; }
    void Vider() override;
};
