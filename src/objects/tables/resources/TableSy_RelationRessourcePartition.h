/*
 * Links a part to its partition in a record of its own. From the part, RelationDeLaRessource finds
 * the link, PartitionDeLaRessource reads the partition from it and ClasseDeLaPartie goes on to the
 * class. From the partition, the links are listed first and their parts read from them.
 */
#pragma once
// The partition to which each part of a class belongs.
#include "objects/engine/TableXi.h"

struct TypeRelationRessourcePartition {
    Cardinal Ident = 0;
    Cardinal NumeroRessource = 0;
    Cardinal NumeroPartition = 0;
};
DECRIRE(TypeRelationRessourcePartition, Ident, NumeroRessource, NumeroPartition)

struct TXiPartition;
struct TXiRessource;

struct TXiRelationRessourcePartition : TXiClientServeur<TypeRelationRessourcePartition> {
    // Unique, so a part has one partition at most. RelationDeLaRessource relies on this to answer
    // with a single number.
    Index ParRessource{*this, {"NumeroRessource"}, Unique};
    Index ParPartitionRessource{*this, {"NumeroPartition", "NumeroRessource"}};

    Reference Partition{*this, "NumeroPartition", Table<TXiPartition>};
    Reference Ressource{*this, "NumeroRessource", Table<TXiRessource>};

    Cardinal RelationDeLaRessource(Cardinal APartie) const {
        return ParRessource.Chercher({.NumeroRessource = APartie});
    }
    Cardinal PartitionDeLaRessource(Cardinal APartie) const {
        // Without a relation the empty record is read, and its NumeroPartition is 0.
        return GetArticleOuVide(RelationDeLaRessource(APartie)).NumeroPartition;
    }
    Cardinal ClasseDeLaPartie(Cardinal APartie) const;

    TableauCardinal RelationsDeLaPartition(Cardinal APartition) const {
        return ParPartitionRessource.ListeNumeros({.NumeroPartition = APartition}, 1);
    }
    TableauCardinal PartiesDeLaPartition(Cardinal APartition) const {
        return Valeurs(RelationsDeLaPartition(APartition), &TypeRelationRessourcePartition::NumeroRessource);
    }
};
