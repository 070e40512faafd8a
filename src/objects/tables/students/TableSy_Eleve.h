#pragma once
// The students. No two have the same name, first name and date of birth, nor the same login; many may have none.
#include "objects/engine/TableXi.h"
#include "objects/values/Type_Adresse.h"
#include "objects/values/Type_Telephone.h"

struct TypeTelephoneEleve {
    Chaine Fixe;
    TypeTelephonePortable Portable;
};
DECRIRE(TypeTelephoneEleve, Fixe, Portable)

struct TypeInfoNaissance {
    TDateTime Date;
    Cardinal NumeroLieu = 0;
    Cardinal Nationalite = 0;  // in TXiPays
    Boolean Sexe = false;
};
DECRIRE(TypeInfoNaissance, Date, NumeroLieu, Nationalite, Sexe)

struct TypeInfoAnnee {
    Boolean Redoublant = false;
    Chaine Cursus;
    Cardinal NumeroModaliteAdmission = 0;
};
DECRIRE(TypeInfoAnnee, Redoublant, Cursus, NumeroModaliteAdmission)

struct TypeEleve {
    Cardinal Ident = 0;
    Chaine IdentifiantConnexion;
    Chaine Identifiant;
    Chaine IdentifiantCAS;
    Cardinal NumeroCivilite = 0;
    Chaine Nom;
    Chaine NomJF;  // the maiden name
    Chaine Prenom;
    TypeAdresse Adresse;
    TypeTelephoneEleve Telephone;
    Chaine NumeroNational;
    TypeInfoNaissance InfoNaissance;
    TypeInfoAnnee InfoAnnee;
    Chaine Email;
    Boolean EstPublie = false;
    Chaine MotDePasse;  // in the form that the data server stores
    Cardinal Proprietaire = 0;
    Boolean AvecReceptionSMS = false;
    Boolean DestinataireEnvoiInfo = false;
};
DECRIRE(TypeEleve, Ident, IdentifiantConnexion, Identifiant, IdentifiantCAS, NumeroCivilite, Nom, NomJF, Prenom,
        Adresse, Telephone, NumeroNational, InfoNaissance, InfoAnnee, Email, EstPublie, MotDePasse, Proprietaire,
        AvecReceptionSMS, DestinataireEnvoiInfo)

struct TXiCivilite;
struct TXiCopieUtilisateur;
struct TXiLieu;
struct TXiModaliteAdmission;
struct TXiPays;
struct TXiProvince;

struct TXiEleve : TXiClientServeur<TypeEleve> {
    Index ParNomPrenomNaissance{*this, {"Nom", "Prenom", "InfoNaissance.Date"}, Unique};
    Index ParNumeroNational{*this, {"NumeroNational"}};
    Index ParIdentifiant{*this, {"Identifiant"}};
    Index ParIdentifiantCAS{*this, {"IdentifiantCAS"}};
    Index ParNomNaissance{*this, {"Nom", "InfoNaissance.Date"}};
    Index ParNomPrenom{*this, {"Nom", "Prenom"}};
    Index ParLettresDuNom{*this, ComparerLettresDuNom};
    Index ParLieuNaissanceNationalite{*this, {"InfoNaissance.NumeroLieu", "InfoNaissance.Nationalite"}};
    Index ParVille{*this, {"Adresse.Ville"}};
    Index ParPays{*this, {"Adresse.NumeroPays"}};
    Index ParModaliteAdmission{*this, {"InfoAnnee.NumeroModaliteAdmission"}};
    Index ParProprietaire{*this, {"Proprietaire"}};
    Index ParIdentifiantConnexion{*this, {"IdentifiantConnexion"}, Unique, AvecIdentifiantConnexion};
    Index ParIndicatif{*this, {"Telephone.Portable.Indicatif"}};
    Index ParCivilite{*this, {"NumeroCivilite"}};
    Index ParNationalite{*this, {"InfoNaissance.Nationalite"}};
    Index ParProvince{*this, {"Adresse.NumeroProvince"}};

    Reference Civilite{*this, "NumeroCivilite", Table<TXiCivilite>, ZeroPermis};
    Reference Proprietaire{*this, "Proprietaire", Table<TXiCopieUtilisateur>, ZeroPermis};
    Reference Ville{*this, "Adresse.Ville", Table<TXiLieu>, ZeroPermis};
    Reference LieuNaissance{*this, "InfoNaissance.NumeroLieu", Table<TXiLieu>, ZeroPermis};
    Reference ModaliteAdmission{*this, "InfoAnnee.NumeroModaliteAdmission", Table<TXiModaliteAdmission>, ZeroPermis};
    Reference Pays{*this, "Adresse.NumeroPays", Table<TXiPays>, ZeroPermis};
    Reference Nationalite{*this, "InfoNaissance.Nationalite", Table<TXiPays>, ZeroPermis};
    Reference Province{*this, "Adresse.NumeroProvince", Table<TXiProvince>, ZeroPermis};

    // Those whose name starts so, ignoring case but not accents, in no useful order.
    TableauCardinal ElevesDeDebutDeNom(VueChaine ADebut) const;
    // Ignoring case; 0 for an empty text.
    Cardinal EleveDeIdentifiantConnexion(const Chaine& AIdentifiant) const {
        return ParIdentifiantConnexion.Chercher({.IdentifiantConnexion = AIdentifiant});
    }
    Chaine IdentifiantConnexionLibre(VueChaine AProposition) const;

    TableauCardinal ElevesDuProprietaire(Cardinal ACopie) const {
        return ParProprietaire.ListeNumeros({.Proprietaire = ACopie});
    }
    TableauCardinal ElevesDeVille(Cardinal ALieu) const { return ParVille.ListeNumeros({.Adresse = {.Ville = ALieu}}); }
    TableauCardinal ElevesNesDansLieu(Cardinal ALieu) const {
        return ParLieuNaissanceNationalite.ListeNumeros({.InfoNaissance = {.NumeroLieu = ALieu}}, 1);
    }
    TableauCardinal ElevesDeModaliteAdmission(Cardinal AModalite) const {
        return ParModaliteAdmission.ListeNumeros({.InfoAnnee = {.NumeroModaliteAdmission = AModalite}});
    }
    TableauCardinal ElevesDuPays(Cardinal APays) const {
        return ParPays.ListeNumeros({.Adresse = {.NumeroPays = APays}});
    }
    TableauCardinal ElevesDeNationalite(Cardinal APays) const {
        return ParNationalite.ListeNumeros({.InfoNaissance = {.Nationalite = APays}});
    }
    TableauCardinal ElevesDeProvince(Cardinal AProvince) const {
        return ParProvince.ListeNumeros({.Adresse = {.NumeroProvince = AProvince}});
    }

    void ViderContenu(TypeEleve& ARecord) const override;

private:
    // Each unit of the name, in lower case, is a field of the key. Unlike a collation, that keeps a prefix in one range.
    static int ComparerLettresDuNom(const TypeEleve& AGauche, const TypeEleve& ADroite, Cardinal ANombre);
    static bool AvecIdentifiantConnexion(const TypeEleve& ARecord) { return !ARecord.IdentifiantConnexion.empty(); }
};
