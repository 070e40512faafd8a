#pragma once
// The ways in which a class is divided. One with a name holds TD parts; the one without holds the options.
#include "foundation/values/TypesGraphiques.h"
#include "objects/engine/TableXi.h"
#include "objects/values/Type_GenreRessource.h"

struct TypePartition {
    Cardinal Ident = 0;
    Chaine Nom;
    Cardinal NumeroClasse = 0;
    TColor CouleurParties = 0;
};
DECRIRE(TypePartition, Ident, Nom, NumeroClasse, CouleurParties)

struct TXiRessource;

struct TXiPartition : TXiClientServeur<TypePartition> {
    Index ParClasseNom{*this, {"NumeroClasse", "Nom"}, Unique};

    Reference Ressource{*this, "NumeroClasse", Table<TXiRessource>};

    Cardinal PartitionDeNom(Cardinal AClasse, const Chaine& ANom) const {
        return ParClasseNom.Chercher({.Nom = ANom, .NumeroClasse = AClasse});
    }
    // Both by their names. Only TD and Option are genres of parts.
    TableauCardinal PartitionsDeLaClasse(Cardinal AClasse) const {
        return ParClasseNom.ListeNumeros({.NumeroClasse = AClasse}, 1);
    }
    TableauCardinal PartitionsDeLaClasseDeGenre(Cardinal AClasse, TypeGenreRessource AGenre) const;
    // "Partitions" for that of the options.
    Chaine LibellePartition(Cardinal APartition) const;
};
