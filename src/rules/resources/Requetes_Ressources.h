#pragma once
// What a resource contains and what it belongs to: a group holds classes and parts, a class its parts, a room group its rooms.
#include "rules/RequetesXi.h"

class TRequetesRessources : public TRequetesXi {
public:
    using TRequetesXi::TRequetesXi;

    // What it contains. Raises.
    TypeEnsembleCardinal ListeRessourcesLiees(Cardinal ARessource) const;
    TypeEnsembleCardinal GroupesDeLaRessource(Cardinal ARessource) const;
    // The relations in which it is the container; and those with it on either side. Both raise.
    TypeEnsembleCardinal RelationsDeLaRessource(Cardinal ARessource) const;
    TypeEnsembleCardinal ListeRelationsDeLaRessource(Cardinal ARessource) const;
    // The class of a part, the group of a room that has one, or else the resource itself.
    Cardinal RessourceMere(Cardinal ARessource) const;

    // Of a group, a class or a room group, what it contains, by genre; of a part, itself and the parts of its class that
    // are linked to it. AAvecPartitions adds what is linked in other classes. A part linked both ways comes twice.
    TableauCardinal ListeComposantes(Cardinal ARessource, bool AAvecPartitions) const;
    // Whether the second side of the relation is a component of the first.
    static bool EstRelationDeComposante(const struct TypeRelationRessources& ARelation);
    // What is linked to it, but for its own parts.
    TypeEnsembleCardinal RessourcesLieesParLiensPartie(Cardinal ARessource) const;
};
