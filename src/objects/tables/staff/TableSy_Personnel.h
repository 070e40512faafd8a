#pragma once
// The staff who have a web space: appariteurs, and users of the product. Names and logins are unique among those who
// have one.
#include "objects/engine/TableXi.h"
#include "objects/values/Type_Telephone.h"
#include "objects/values/staff/Type_GenrePersonnel.h"

struct TypePersonnel {
    Cardinal Ident = 0;
    TypeGenrePersonnel Genre = {};
    Cardinal NoTableExterne = 0;  // the copy of the user, for GP_CopieUtilisateur
    TypeEspaceDirevIri EspaceDirevIri = {};
    Cardinal NumeroCivilite = 0;
    Chaine Nom;
    Chaine Prenoms;
    Chaine Email;
    Chaine TelephoneFixe;
    TypeTelephonePortable TelephonePortable;
    Chaine IdentifiantCAS;
    Chaine IdentifiantConnexion;
    Chaine MotDePasse;
};
DECRIRE(TypePersonnel, Ident, Genre, NoTableExterne, EspaceDirevIri, NumeroCivilite, Nom, Prenoms, Email, TelephoneFixe,
        TelephonePortable, IdentifiantCAS, IdentifiantConnexion, MotDePasse)

struct TXiCivilite;
struct TXiCopieUtilisateur;

struct TXiPersonnel : TXiClientServeur<TypePersonnel> {
    Index ParNomPrenoms{*this, {"Nom", "Prenoms"}, Unique, AvecNom};
    Index ParIdentifiantConnexion{*this, {"IdentifiantConnexion"}, Unique, AvecIdentifiantConnexion};
    Index ParGenreTableExterne{*this, {"Genre", "NoTableExterne"}, Unique, EstUtilisateur};
    Index ParIdentifiantCAS{*this, {"IdentifiantCAS"}};
    Index ParCivilite{*this, {"NumeroCivilite"}};
    Index ParTableExterne{*this, {"NoTableExterne"}};

    Reference Civilite{*this, "NumeroCivilite", Table<TXiCivilite>, ZeroPermis};
    Reference Copie{*this, "NoTableExterne", Table<TXiCopieUtilisateur>, ZeroPermis};

    // 0 when there is none, and for an empty text. These two ignore case.
    Cardinal PersonnelDeNomPrenoms(const Chaine& ANom, const Chaine& APrenoms) const {
        return ParNomPrenoms.Chercher({.Nom = ANom, .Prenoms = APrenoms});
    }
    Cardinal PersonnelDeIdentifiant(const Chaine& AIdentifiant) const {
        return ParIdentifiantConnexion.Chercher({.IdentifiantConnexion = AIdentifiant});
    }
    // These two want the exact text.
    Cardinal PersonnelDeIdentifiantConnexion(const Chaine& AIdentifiant) const;
    Cardinal PersonnelDeIdentifiantCAS(const Chaine& AIdentifiant) const;

    // Always 0 for appariteurs.
    Cardinal PersonnelDeNoTableExterne(TypeGenrePersonnel AGenre, Cardinal ANoTableExterne) const {
        return ParGenreTableExterne.Chercher({.Genre = AGenre, .NoTableExterne = ANoTableExterne});
    }
    TableauCardinal PersonnelsDeLaCopie(Cardinal ACopie) const {
        return ParTableExterne.ListeNumeros({.NoTableExterne = ACopie});
    }
    bool EstPersonnelDeGenre(Cardinal ANumero, TypeGenrePersonnel AGenre) const;
    TableauCardinal Appariteurs() const;

    Chaine NomPersonnel(Cardinal ANumero, bool AAvecCivilite, bool AAvecPrenoms) const;
    Chaine EmailPersonnel(Cardinal ANumero) const { return GetArticleOuVide(ANumero).Email; }
    Chaine IdentifiantConnexionDisponible(VueChaine AProposition) const;

private:
    static bool AvecNom(const TypePersonnel& ARecord) { return !ARecord.Nom.empty(); }
    static bool AvecIdentifiantConnexion(const TypePersonnel& ARecord) { return !ARecord.IdentifiantConnexion.empty(); }
    static bool EstUtilisateur(const TypePersonnel& ARecord) { return ARecord.Genre == GP_CopieUtilisateur; }
};
