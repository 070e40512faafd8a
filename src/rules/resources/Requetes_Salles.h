#pragma once
// Rooms and their groups. A group is a room that stands for several; it may be related to itself, which means nothing.
#include "rules/RequetesXi.h"

class TRequetesSalles : public TRequetesXi {
public:
    using TRequetesXi::TRequetesXi;

    bool EstGroupeDeSalles(Cardinal ARessource) const { return NombreSallesDuGroupe(ARessource) > 1; }
    Integer NombreSallesDuGroupe(Cardinal ARessource) const;
    // The first that holds the room.
    Cardinal GroupeDeSalles(Cardinal ASalle) const;
    TypeEnsembleCardinal SallesDuGroupe(Cardinal AGroupe) const;
    // The greatest Integer when none was entered.
    Integer CapaciteSalle(Cardinal ARessource) const;
};
