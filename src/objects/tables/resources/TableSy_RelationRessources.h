/*
 * Keeps, beside the genre and number of the two linked resources, their codes and names and four
 * sort values, so that an index of this one table can put links in the order of a list. The
 * indexes begin with the fields that choose the links, such as genre or visibility, and go on with
 * those that sort them. A change to the order of the fields in an index changes the order of what
 * is read through it.
 */
#pragma once
// Links between two resources, such as a group and one of its classes, with what lists need to show and sort them.
#include "objects/engine/TableXi.h"
#include "objects/values/Type_GenreRessource.h"

struct TypeRelationRessources {
    Cardinal Ident = 0;
    // Declared from 4 down to 1, but the indexes compare ValeurTriRessource first and this one
    // last.
    Integer ValeurTriRessource4 = 0;
    Integer ValeurTriRessource3 = 0;
    Integer ValeurTriRessource2 = 0;
    Integer ValeurTriRessource = 0;
    Boolean EstExtrait = false;
    Boolean EstVisualisable = false;
    TypeGenreRessource GenreRessource1 = {};
    Cardinal NumeroRessource1 = 0;
    Chaine CodeRessource1;
    Chaine NomRessource1;
    TypeGenreRessource GenreRessource2 = {};
    Cardinal NumeroRessource2 = 0;
    Chaine CodeRessource2;
    Chaine NomRessource2;
};
DECRIRE(TypeRelationRessources, Ident, ValeurTriRessource4, ValeurTriRessource3, ValeurTriRessource2,
        ValeurTriRessource, EstExtrait, EstVisualisable, GenreRessource1, NumeroRessource1, CodeRessource1,
        NomRessource1, GenreRessource2, NumeroRessource2, CodeRessource2, NomRessource2)

struct TXiRessource;

struct TXiRelationRessources : TXiClientServeur<TypeRelationRessources> {
    // clang-format off
    Index ParRessources12{*this, {"GenreRessource1", "NumeroRessource1", "GenreRessource2", "NumeroRessource2"}, Unique};
    // The same four fields from the side of the second resource. It needs no Unique, as
    // ParRessources12 already refuses a second link with the same four values.
    Index ParRessources21{*this, {"GenreRessource2", "NumeroRessource2", "GenreRessource1", "NumeroRessource1"}};
    // Among links alike in the first three fields, sort values decide and names only break ties: 5
    // then 1 comes before 5 then 2, whatever the names.
    Index ParVisualisableExtraitGenre1TriNoms{*this, {"EstVisualisable", "EstExtrait", "GenreRessource1",
        "ValeurTriRessource", "ValeurTriRessource2", "ValeurTriRessource3", "ValeurTriRessource4",
        "NomRessource1", "GenreRessource2", "NomRessource2"}};
    Index ParGenre1Noms{*this, {"GenreRessource1", "NomRessource1", "GenreRessource2", "NomRessource2"}};
    // As ParGenre1Noms, but the sort values go before the names. Links that still have their
    // starting values are equal in all four, and so fall back on the names.
    Index ParGenre1TriNoms{*this, {"GenreRessource1",
        "ValeurTriRessource", "ValeurTriRessource2", "ValeurTriRessource3", "ValeurTriRessource4",
        "NomRessource1", "GenreRessource2", "NomRessource2"}};
    Index ParGenresVisualisableExtrait{*this, {"GenreRessource1", "GenreRessource2", "EstVisualisable", "EstExtrait"}};
    Index ParGenresTri{*this, {"GenreRessource1", "GenreRessource2",
        "ValeurTriRessource", "ValeurTriRessource2", "ValeurTriRessource3", "ValeurTriRessource4"}};
    Index ParVisualisableGenre1TriNoms{*this, {"EstVisualisable", "GenreRessource1",
        "ValeurTriRessource", "ValeurTriRessource2", "ValeurTriRessource3", "ValeurTriRessource4",
        "NomRessource1", "GenreRessource2", "NomRessource2"}};
    Index ParVisualisableGenresTri{*this, {"EstVisualisable", "GenreRessource1", "GenreRessource2",
        "ValeurTriRessource", "ValeurTriRessource2", "ValeurTriRessource3", "ValeurTriRessource4"}};
    // clang-format on
    Index ParRessource1{*this, {"NumeroRessource1"}};
    // By number alone, without the genre, since a resource number is unique across genres.
    Index ParRessource2{*this, {"NumeroRessource2"}};

    Reference Ressource1{*this, "NumeroRessource1", Table<TXiRessource>};
    Reference Ressource2{*this, "NumeroRessource2", Table<TXiRessource>};

    // A new link comes before all that have been sorted.
    void ViderContenu(TypeRelationRessources& ARecord) const override;

    Cardinal RelationEntreRessources(TypeGenreRessource AGenre1, Cardinal ARessource1, TypeGenreRessource AGenre2,
                                     Cardinal ARessource2) const;
    Cardinal RelationDesRessources(Cardinal ARessource1, Cardinal ARessource2) const;
    TableauCardinal RelationsDeLaSecondeRessource(Cardinal ARessource) const {
        // Gives only the links in which ARessource stands second; those in which it stands first
        // are left out.
        return ParRessource2.ListeNumeros({.NumeroRessource2 = ARessource});
    }
};
