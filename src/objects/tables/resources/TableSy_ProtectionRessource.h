/*
 * Ties a resource to an owner in records of their own, so that a resource can have several owners
 * and an owner several resources.
 */
#pragma once
// The users and groups of users that own a protected resource.
#include "objects/engine/TableXi.h"
#include "objects/values/Type_GenreRessource.h"
#include "objects/values/bookings/Type_Administre.h"

struct TypeProtectionRessource {
    Cardinal Ident = 0;
    TypeGenreRessource GenreRessource = {};
    Cardinal NumeroRessource = 0;
    TypeAdministre Administre;
};
DECRIRE(TypeProtectionRessource, Ident, GenreRessource, NumeroRessource, Administre)

struct TXiRessource;

struct TXiProtectionRessource : TXiClientServeur<TypeProtectionRessource> {
    // Unique over the whole link: the same owner can't be given twice to one resource, though
    // other owners can.
    Index ParGenreRessourceAdministre{*this, {"GenreRessource", "NumeroRessource", "Administre"}, Unique};
    Index ParGenreEtNumeroAdministre{*this, {"Administre.Genre", "Administre.NumeroAdministre"}};
    Index ParRessource{*this, {"NumeroRessource"}};
    Index ParGenreEtRessource{*this, {"GenreRessource", "NumeroRessource"}};
    Index ParAdministre{*this, {"Administre"}};

    // Needs no genre, as resources of all genres share one table. The number of an owner says
    // nothing without its genre, hence the ReferenceParGenre below.
    Reference Ressource{*this, "NumeroRessource", Table<TXiRessource>};
    ReferenceParGenre<TypeGenreAdministre> Administre{*this, "Administre.Genre", "Administre.NumeroAdministre"};

    TableauCardinal ProtectionsDeLAdministre(TypeAdministre AAdministre) const {
        return ParAdministre.ListeNumeros({.Administre = AAdministre});
    }
};
