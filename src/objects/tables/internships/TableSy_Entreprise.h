#pragma once
// The companies that take interns, each with its contact person. Two may have the same name.
#include "objects/engine/TableXi.h"
#include "objects/values/Type_Adresse.h"
#include "objects/values/Type_Telephone.h"

struct TypeResponsableEntreprise {
    Cardinal NumeroCivilite = 0;
    Chaine Nom;
    Chaine Prenoms;
    Cardinal NumeroFonction = 0;
    Chaine Email;
    Chaine TelephoneFixe;
    TypeTelephonePortable TelephonePortable;
    Chaine Fax;
};
DECRIRE(TypeResponsableEntreprise, NumeroCivilite, Nom, Prenoms, NumeroFonction, Email, TelephoneFixe,
        TelephonePortable, Fax)

struct TypeEntreprise {
    Cardinal Ident = 0;
    Chaine Nom;
    TypeAdresse Adresse;
    Chaine TelephoneFixe;
    TypeTelephonePortable TelephonePortable;
    Chaine Fax;
    Cardinal NumeroActiviteEntreprise = 0;
    Chaine APE;  // the official code of its activity
    TypeResponsableEntreprise Responsable;
};
DECRIRE(TypeEntreprise, Ident, Nom, Adresse, TelephoneFixe, TelephonePortable, Fax, NumeroActiviteEntreprise, APE,
        Responsable)

struct TXiActiviteEntreprise;
struct TXiCivilite;
struct TXiFonctionDansEntreprise;
struct TXiLieu;
struct TXiPays;
struct TXiProvince;

struct TXiEntreprise : TXiClientServeur<TypeEntreprise> {
    Index ParNom{*this, {"Nom"}};
    Index ParActivite{*this, {"NumeroActiviteEntreprise"}};
    Index ParCivilite{*this, {"Responsable.NumeroCivilite"}};
    Index ParFonction{*this, {"Responsable.NumeroFonction"}};
    Index ParVille{*this, {"Adresse.Ville"}};
    Index ParPays{*this, {"Adresse.NumeroPays"}};
    Index ParProvince{*this, {"Adresse.NumeroProvince"}};

    Reference Activite{*this, "NumeroActiviteEntreprise", Table<TXiActiviteEntreprise>, ZeroPermis};
    Reference Civilite{*this, "Responsable.NumeroCivilite", Table<TXiCivilite>, ZeroPermis};
    Reference Fonction{*this, "Responsable.NumeroFonction", Table<TXiFonctionDansEntreprise>, ZeroPermis};
    Reference Ville{*this, "Adresse.Ville", Table<TXiLieu>, ZeroPermis};
    Reference Pays{*this, "Adresse.NumeroPays", Table<TXiPays>, ZeroPermis};
    Reference Province{*this, "Adresse.NumeroProvince", Table<TXiProvince>, ZeroPermis};
};
