/*
 * Links resources to subjects and finds the links again from the resource or from the subject. The
 * queries answer numbers of link articles, except the list of a resource's subjects, which goes on
 * to read the subject from each link.
 */
#pragma once
// The subjects of a resource, each with the subject of its own that the resource may have for it.
#include "objects/engine/TableXi.h"
#include "objects/values/Type_GenreRessource.h"

struct TypeRelationRessourceMatiere {
    Cardinal Ident = 0;
    TypeGenreRessource GenreRessource = {};
    Cardinal NumeroRessource = 0;
    Cardinal NumeroMatiere = 0;
    Cardinal NumeroMatierePerso = 0;
};
DECRIRE(TypeRelationRessourceMatiere, Ident, GenreRessource, NumeroRessource, NumeroMatiere, NumeroMatierePerso)

struct TXiMatiere;
struct TXiRessource;

struct TXiRelationRessourceMatiere : TXiClientServeur<TypeRelationRessourceMatiere> {
    // The genre is part of the key, so the same resource number under two genres makes two
    // distinct links.
    Index ParGenreRessourceMatiere{*this, {"GenreRessource", "NumeroRessource", "NumeroMatiere"}, Unique};
    Index ParMatiereGenreRessource{*this, {"NumeroMatiere", "GenreRessource", "NumeroRessource"}};
    Index ParGenreMatiere{*this, {"GenreRessource", "NumeroMatiere"}};
    Index ParMatierePersoGenreRessource{*this, {"NumeroMatierePerso", "GenreRessource", "NumeroRessource"}};
    // A search by resource alone needs its own index, since the unique key begins with the genre.
    Index ParRessource{*this, {"NumeroRessource"}};

    Reference Ressource{*this, "NumeroRessource", Table<TXiRessource>};
    Reference Matiere{*this, "NumeroMatiere", Table<TXiMatiere>};
    // 0 is accepted here, for a link without a subject of the resource's own; the two references
    // above don't accept it.
    Reference MatierePerso{*this, "NumeroMatierePerso", Table<TXiMatiere>, ZeroPermis};

    TableauCardinal RelationsDeLaMatiere(Cardinal AMatiere) const {
        // Only the subject is compared, so links to resources of whatever genre come back
        // together.
        return ParMatiereGenreRessource.ListeNumeros({.NumeroMatiere = AMatiere}, 1);
    }
    TableauCardinal RelationsDeLaRessource(Cardinal ARessource) const {
        return ParRessource.ListeNumeros({.NumeroRessource = ARessource});
    }
    TableauCardinal MatieresDeLaRessource(Cardinal ARessource) const {
        return Valeurs(RelationsDeLaRessource(ARessource), &TypeRelationRessourceMatiere::NumeroMatiere);
    }
};
