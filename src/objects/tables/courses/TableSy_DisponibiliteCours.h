/*
 * Keeps ranges of grid places, with the weeks in which they apply to a course and a kind. A course
 * may have several ranges, even of one kind, as neither index is unique.
 */
#pragma once
// Places of the weekly grid that a course can't take in some weeks, or would rather not.
#include "objects/engine/TableXi.h"
#include "objects/values/resources/Type_GenreDisponibilite.h"
#include "serialisation/values/Domaine.h"

struct TypeDisponibiliteCours {
    Cardinal Ident = 0;
    TypeGenreDisponibilite Genre = {};
    Cardinal NumeroCours = 0;
    // Both ends count: 4 to 6 covers three places, and a single place has equal ends.
    Integer PlaceDebut = 0;
    Integer PlaceFin = 0;  // included
    TypeDomaine DomaineDisponibilite;
};
DECRIRE(TypeDisponibiliteCours, Ident, Genre, NumeroCours, PlaceDebut, PlaceFin, DomaineDisponibilite)

struct TXiCours;

struct TXiDisponibiliteCours : TXiClientServeur<TypeDisponibiliteCours> {
    Index ParCours{*this, {"NumeroCours"}};
    Index ParCoursGenre{*this, {"NumeroCours", "Genre"}};

    Reference Cours{*this, "NumeroCours", Table<TXiCours>};

    TableauCardinal DisponibilitesDuCours(Cardinal ACours) const {
        return ParCours.ListeNumeros({.NumeroCours = ACours});
    }
    TableauCardinal DisponibilitesDuCoursDeGenre(Cardinal ACours, TypeGenreDisponibilite AGenre) const {
        // Genre comes first because designated initialisers must follow the order of the fields,
        // not that of the index.
        return ParCoursGenre.ListeNumeros({.Genre = AGenre, .NumeroCours = ACours});
    }
};
