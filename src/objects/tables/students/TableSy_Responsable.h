#pragma once
// The guardians of students.
#include "objects/engine/TableXi.h"
#include "objects/values/Type_Adresse.h"
#include "objects/values/Type_Telephone.h"

struct TypeResponsable {
    Cardinal Ident = 0;
    Chaine Nom;
    Chaine Prenoms;
    TypeAdresse Adresse;
    Chaine EMail;
    Cardinal NumeroSituation = 0;
    Cardinal NumeroCivilite = 0;
    Chaine TelephoneFixe;
    Boolean PortableModifie = false;
    TypeTelephonePortable TelephonePortable;
    Chaine TelephoneBureau;
    Boolean SMSAutorise = false;
    Boolean DestinataireEnvoiInfo = false;
    Cardinal NumeroProfession = 0;
};
DECRIRE(TypeResponsable, Ident, Nom, Prenoms, Adresse, EMail, NumeroSituation, NumeroCivilite, TelephoneFixe,
        PortableModifie, TelephonePortable, TelephoneBureau, SMSAutorise, DestinataireEnvoiInfo, NumeroProfession)

struct TXiCivilite;
struct TXiLieu;
struct TXiPays;
struct TXiProfession;
struct TXiProvince;
struct TXiSituation;

struct TXiResponsable : TXiClientServeur<TypeResponsable> {
    Index ParNomPrenomsAdresseCivilite{*this, {"Nom", "Prenoms", "Adresse.Adresse1", "NumeroCivilite"}, Unique};
    Index ParVille{*this, {"Adresse.Ville"}};
    Index ParPays{*this, {"Adresse.NumeroPays"}};
    Index ParIndicatif{*this, {"TelephonePortable.Indicatif"}};
    Index ParCivilite{*this, {"NumeroCivilite"}};
    Index ParProfession{*this, {"NumeroProfession"}};
    Index ParProvince{*this, {"Adresse.NumeroProvince"}};
    Index ParSituation{*this, {"NumeroSituation"}};

    Reference Civilite{*this, "NumeroCivilite", Table<TXiCivilite>, ZeroPermis};
    Reference Ville{*this, "Adresse.Ville", Table<TXiLieu>, ZeroPermis};
    Reference Pays{*this, "Adresse.NumeroPays", Table<TXiPays>, ZeroPermis};
    Reference Profession{*this, "NumeroProfession", Table<TXiProfession>, ZeroPermis};
    Reference Province{*this, "Adresse.NumeroProvince", Table<TXiProvince>, ZeroPermis};
    Reference Situation{*this, "NumeroSituation", Table<TXiSituation>, ZeroPermis};

    TableauCardinal ResponsablesDeLaVille(Cardinal ALieu) const {
        return ParVille.ListeNumeros({.Adresse = {.Ville = ALieu}});
    }
    TableauCardinal ResponsablesDuPays(Cardinal APays) const {
        return ParPays.ListeNumeros({.Adresse = {.NumeroPays = APays}});
    }
    TableauCardinal ResponsablesDeLaProvince(Cardinal AProvince) const {
        return ParProvince.ListeNumeros({.Adresse = {.NumeroProvince = AProvince}});
    }
    TableauCardinal ResponsablesDeLaProfession(Cardinal AProfession) const {
        return ParProfession.ListeNumeros({.NumeroProfession = AProfession});
    }
    TableauCardinal ResponsablesDeLaSituation(Cardinal ASituation) const {
        return ParSituation.ListeNumeros({.NumeroSituation = ASituation});
    }

    // Whether one of them takes information mailings, or else SMS.
    bool UnResponsableAccepteEnvoi(const TableauCardinal& ANumeros, bool AEnvoiInfo) const;
};
