#pragma once
// The users and groups of users that own a protected course model.
#include "objects/engine/TableXi.h"
#include "objects/values/bookings/Type_Administre.h"

struct TypeProtectionModeleCours {
    Cardinal Ident = 0;
    Cardinal NumeroModeleCours = 0;
    TypeAdministre Administre;
};
DECRIRE(TypeProtectionModeleCours, Ident, NumeroModeleCours, Administre)

struct TXiModeleCours;

struct TXiProtectionModeleCours : TXiClientServeur<TypeProtectionModeleCours> {
    Index ParModeleAdministre{*this, {"NumeroModeleCours", "Administre"}, Unique};
    Index ParGenreEtNumeroAdministre{*this, {"Administre.Genre", "Administre.NumeroAdministre"}};
    Index ParModele{*this, {"NumeroModeleCours"}};
    Index ParAdministre{*this, {"Administre"}};

    Reference Modele{*this, "NumeroModeleCours", Table<TXiModeleCours>};
    ReferenceParGenre<TypeGenreAdministre> Administre{*this, "Administre.Genre", "Administre.NumeroAdministre"};

    Cardinal ProtectionModeleAdministre(Cardinal AModele, TypeAdministre AAdministre) const {
        return ParModeleAdministre.Chercher({.NumeroModeleCours = AModele, .Administre = AAdministre});
    }
    TableauCardinal ProtectionsDuModele(Cardinal AModele) const {
        return ParModele.ListeNumeros({.NumeroModeleCours = AModele});
    }
};
