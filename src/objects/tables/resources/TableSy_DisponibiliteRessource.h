#pragma once
// Places of the weekly grid that a resource can't take in some weeks, or would rather not.
#include "objects/engine/TableXi.h"
#include "objects/values/resources/Type_GenreDisponibilite.h"
#include "serialisation/values/Domaine.h"

struct TypeDisponibiliteRessource {
    Cardinal Ident = 0;
    TypeGenreDisponibilite Genre = {};
    Cardinal NumeroRessource = 0;
    Integer PlaceDebut = 0;
    Integer PlaceFin = 0;  // included
    TypeDomaine DomaineDisponibilite;
};
DECRIRE(TypeDisponibiliteRessource, Ident, Genre, NumeroRessource, PlaceDebut, PlaceFin, DomaineDisponibilite)

struct TXiRessource;

struct TXiDisponibiliteRessource : TXiClientServeur<TypeDisponibiliteRessource> {
    Index ParRessource{*this, {"NumeroRessource"}};
    Index ParRessourceGenre{*this, {"NumeroRessource", "Genre"}};

    Reference Ressource{*this, "NumeroRessource", Table<TXiRessource>};

    // Those of both kinds that have a week of the domain.
    TableauCardinal DisponibilitesSurDomaine(Cardinal ARessource, TypeDomaine ADomaine) const;
};
