#pragma once
// Those who supervise interns, each in one company.
#include "objects/engine/TableXi.h"
#include "objects/values/Type_Telephone.h"

struct TypeMaitreDeStage {
    Cardinal Ident = 0;
    Cardinal NumeroCivilite = 0;
    Chaine Nom;
    Chaine Prenoms;
    Chaine Email;
    Chaine TelephoneFixe;
    TypeTelephonePortable TelephonePortable;
    Chaine Fax;
    Cardinal NumeroEntreprise = 0;
    Cardinal NumeroFonction = 0;
};
DECRIRE(TypeMaitreDeStage, Ident, NumeroCivilite, Nom, Prenoms, Email, TelephoneFixe, TelephonePortable, Fax,
        NumeroEntreprise, NumeroFonction)

struct TXiCivilite;
struct TXiEntreprise;
struct TXiFonctionDansEntreprise;

struct TXiMaitreDeStage : TXiClientServeur<TypeMaitreDeStage> {
    Index ParNomPrenomsEntreprise{*this, {"Nom", "Prenoms", "NumeroEntreprise"}, Unique};
    Index ParCivilite{*this, {"NumeroCivilite"}};
    Index ParEntreprise{*this, {"NumeroEntreprise"}};
    Index ParFonction{*this, {"NumeroFonction"}};

    Reference Civilite{*this, "NumeroCivilite", Table<TXiCivilite>, ZeroPermis};
    Reference Entreprise{*this, "NumeroEntreprise", Table<TXiEntreprise>};
    Reference Fonction{*this, "NumeroFonction", Table<TXiFonctionDansEntreprise>, ZeroPermis};
};
