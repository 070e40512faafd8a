/*
 * Describes two tables by their declarations alone, as indexes and references are members that
 * receive the table they belong to. TXiPersonne looks up its default site in the TXiCampus of the
 * same base, and TBaseDEssai adds both tables and tells which one a kind of author points to.
 */
#pragma once
// A small base whose tables have all that tables may have: indexes of every kind, references to one table, to one that
// depends on a kind, to the table itself, by ident and from each element of an array, and defaults taken from another
// table.
#include "objects/engine/BaseXi.h"
#include "objects/engine/TableXi.h"
#include "serialisation/containers/ChaineCourte.h"

ENUMERATION(TypeRole, RO_Enseignant, RO_Groupe, RO_Salle)
ENUMERATION(TypeJour, JR_Lundi, JR_Mardi, JR_Mercredi)
ENUMERATION(TypeAuteur, AU_Personne, AU_Site, AU_Externe)

struct TypeCampus {
    Cardinal Ident = 0;
    TypeChaineCourte30 Nom;
    bool EstParDefaut = false;
};
DECRIRE(TypeCampus, Ident, Nom, EstParDefaut)

struct TypeDomicile {
    Chaine Rue;
    Cardinal NumeroSite = 0;
};
DECRIRE(TypeDomicile, Rue, NumeroSite)

struct TypePersonne {
    Cardinal Ident = 0;
    TypeRole Role = {};
    Chaine Nom;
    Chaine Identifiant;
    Integer Age = 0;
    TDateTime Naissance;
    TypeDomicile Adresse;
    Tableau<TypeJour, Cardinal> Remplacants;
    Cardinal IdentChef = 0;
    TypeAuteur GenreAuteur = {};
    Cardinal Auteur = 0;
};
DECRIRE(TypePersonne, Ident, Role, Nom, Identifiant, Age, Naissance, Adresse, Remplacants, IdentChef, GenreAuteur,
        Auteur)

struct TXiPersonne;

struct TXiCampus : TXiClientServeur<TypeCampus> {
    Index ParNom{*this, {"Nom"}, Unique};
    Index ParDefaut{*this, {"EstParDefaut"}};

    Cardinal SiteParDefaut() const { return ParDefaut.Chercher({.EstParDefaut = true}); }
    // The default site must stay, since new persons start on it.
    bool EstSupprimable(Cardinal ANumero) const override { return ANumero != SiteParDefaut(); }
};

struct TXiPersonne : TXiClientServeur<TypePersonne> {
    Index ParRole{*this, {"Role", "Nom"}};
    Index ParNom{*this, {"Nom", "!Age"}, Unique};
    // The filter leaves out empty identifiers, so uniqueness holds among the persons who have one.
    Index ParIdentifiant{*this, {"Identifiant"}, Unique, AvecIdentifiant};
    Index ParAge{*this, {"!Age", "Nom"}};
    Index ParNaissance{*this, {"Naissance"}};
    Index ParLongueur{*this, ComparerLongueurs};

    Reference Site{*this, "Adresse.NumeroSite", Table<TXiCampus>};
    Reference Remplacants{*this, "Remplacants[*]", Table<TXiPersonne>, ZeroPermis};
    ReferenceParIdent Chef{*this, "IdentChef", Table<TXiPersonne>, ZeroPermis};
    // Which table the number refers to depends on GenreAuteur, by way of DeclarerTablesParGenre.
    ReferenceParGenre<TypeAuteur> Auteur{*this, "GenreAuteur", "Auteur", ZeroPermis};

    // Replaces the whole record, so the fields not named here go back to their own defaults.
    void ViderContenu(TypePersonne& ARecord) const override {
        ARecord = {.Age = 18, .Adresse = {.NumeroSite = Base().Xi<TXiCampus>().SiteParDefaut()}};
    }

    static bool AvecIdentifiant(const TypePersonne& ARecord) { return !ARecord.Identifiant.empty(); }
    static int ComparerLongueurs(const TypePersonne& AGauche, const TypePersonne& ADroite, Cardinal) {
        // Negative when the left name is shorter: 2 characters against 5 give -3. Names of equal
        // length tie.
        return int(AGauche.Nom.size()) - int(ADroite.Nom.size());
    }
};

extern const ClasseXi Classe_TXiCampus, Classe_TXiPersonne;

class TBaseDEssai : public TBaseXi {
protected:
    void CreerTables() override {
        // The order of these calls sets the tables' indexes, 0 and 1; a derived base that calls
        // this first adds its own after them.
        AjouterTable(Classe_TXiCampus);
        AjouterTable(Classe_TXiPersonne);
    }
    void DeclarerTablesParGenre() override {
        // AU_Externe is given no table, so an author of that kind leads to none.
        DeclarerTableDuGenre(AU_Personne, Table<TXiPersonne>);
        DeclarerTableDuGenre(AU_Site, Table<TXiCampus>);
    }
};
