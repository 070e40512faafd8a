#pragma once
// The resources of courses, each with the weeks in which it takes part. Timetables are made by walking this table.
#include "objects/engine/TableXi.h"
#include "objects/values/Type_GenreRessource.h"
#include "objects/values/courses/Type_CardinalDomaine.h"
#include "objects/values/courses/Type_Persistance.h"
#include "serialisation/values/Domaine.h"

struct TypeRelationCours {
    Cardinal Ident = 0;
    Cardinal NumeroRessource = 0;
    Cardinal NumeroCours = 0;
    TypeGenreRessource Genre = {};  // of the resource
    TypeDomaine DomaineRelation;
    TypePersistance Persistance = {};
};
DECRIRE(TypeRelationCours, Ident, NumeroRessource, NumeroCours, Genre, DomaineRelation, Persistance)

struct TXiCours;
struct TXiRessource;

struct TXiRelationCours : TXiClientServeur<TypeRelationCours> {
    Index ParRessourceCours{*this, {"NumeroRessource", "NumeroCours"}};
    Index ParCoursGenreRessource{*this, {"NumeroCours", "Genre", "NumeroRessource"}};

    Reference Cours{*this, "NumeroCours", Table<TXiCours>};
    Reference Ressource{*this, "NumeroRessource", Table<TXiRessource>};

    TableauCardinal RelationsDuCours(Cardinal ACours) const {
        return ParCoursGenreRessource.ListeNumeros({.NumeroCours = ACours}, 1);
    }
    TableauCardinal RelationsDuCoursDeGenre(Cardinal ACours, TypeGenreRessource AGenre) const {
        return ParCoursGenreRessource.ListeNumeros({.NumeroCours = ACours, .Genre = AGenre}, 2);
    }
    // Those that have a week of the domain.
    TableauCardinal RelationsDuCoursSurDomaine(Cardinal ACours, TypeListeGenreRessource AGenres,
                                               TypeDomaine ADomaine) const;

    TableauCardinal ToutesRelationsDeLaRessource(Cardinal ARessource) const {
        return ParRessourceCours.ListeNumeros({.NumeroRessource = ARessource}, 1);
    }
    TableauCardinal RelationsDeLaRessourceSurDomaine(Cardinal ARessource, TypeDomaine ADomaine) const;
    // Without those that have no week.
    TableauCardinal RelationsDeLaRessource(Cardinal ARessource) const {
        return RelationsDeLaRessourceSurDomaine(ARessource, DomaineAnnee);
    }
    // No parent course; any other once for each relation.
    TableauCardinal CoursDeLaRessource(Cardinal ARessource) const;

    // By ident, so that the rank of each outlives a save: numbers are used again.
    TableauCardinal RelationsRessourceCours(Cardinal ACours, Cardinal ARessource) const;
    // 0 when there are several, too.
    Cardinal RelationUniqueRessourceCours(Cardinal ACours, Cardinal ARessource) const;
    TypeDomaine DomaineRessourceCours(Cardinal ACours, Cardinal ARessource) const;
    TypeCardinalDomaineDynArray RelationsEtDomainesRessourceCours(Cardinal ACours, Cardinal ARessource) const;
};
