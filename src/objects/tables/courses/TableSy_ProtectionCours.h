#pragma once
// The users and groups of users that own a protected course.
#include "objects/engine/TableXi.h"
#include "objects/values/bookings/Type_Administre.h"

struct TypeProtectionCours {
    Cardinal Ident = 0;
    Cardinal NumeroCours = 0;
    TypeAdministre Administre;
};
DECRIRE(TypeProtectionCours, Ident, NumeroCours, Administre)

struct TXiCours;

struct TXiProtectionCours : TXiClientServeur<TypeProtectionCours> {
    Index ParCoursAdministre{*this, {"NumeroCours", "Administre"}, Unique};
    Index ParGenreEtNumeroAdministre{*this, {"Administre.Genre", "Administre.NumeroAdministre"}};
    Index ParCours{*this, {"NumeroCours"}};
    Index ParAdministre{*this, {"Administre"}};
    Index ParCoursGenre{*this, {"NumeroCours", "Administre.Genre"}};

    Reference Cours{*this, "NumeroCours", Table<TXiCours>};
    ReferenceParGenre<TypeGenreAdministre> Administre{*this, "Administre.Genre", "Administre.NumeroAdministre"};

    TableauCardinal ProtectionsDuCours(Cardinal ACours) const { return ParCours.ListeNumeros({.NumeroCours = ACours}); }
    TableauCardinal ProtectionsDuCoursDeGenre(Cardinal ACours, TypeGenreAdministre AGenre) const {
        return ParCoursGenre.ListeNumeros({.NumeroCours = ACours, .Administre = {.Genre = AGenre}});
    }
    TableauCardinal ProtectionsDeLAdministre(TypeAdministre AAdministre) const {
        return ParAdministre.ListeNumeros({.Administre = AAdministre});
    }
    TableauCardinal UtilisateursDuCours(Cardinal ACours) const { return AdministresDuCours(ACours, User); }
    TableauCardinal GroupesDuCours(Cardinal ACours) const { return AdministresDuCours(ACours, Grp); }

private:
    TableauCardinal AdministresDuCours(Cardinal ACours, TypeGenreAdministre AGenre) const;
};
