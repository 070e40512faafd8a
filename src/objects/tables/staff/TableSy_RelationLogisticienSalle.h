#pragma once
// The rooms that each logistician looks after.
#include "objects/engine/TableXi.h"

struct TypeRelationLogisticienSalle {
    Cardinal Ident = 0;
    Cardinal NumeroLogisticien = 0;
    Cardinal NumeroSalle = 0;
};
DECRIRE(TypeRelationLogisticienSalle, Ident, NumeroLogisticien, NumeroSalle)

struct TXiPersonnel;
struct TXiRessource;

struct TXiRelationLogisticienSalle : TXiClientServeur<TypeRelationLogisticienSalle> {
    Index ParLogisticienSalle{*this, {"NumeroLogisticien", "NumeroSalle"}, Unique};
    Index ParSalleLogisticien{*this, {"NumeroSalle", "NumeroLogisticien"}};

    Reference Logisticien{*this, "NumeroLogisticien", Table<TXiPersonnel>};
    Reference Ressource{*this, "NumeroSalle", Table<TXiRessource>};

    Cardinal LienLogisticienSalle(Cardinal ALogisticien, Cardinal ASalle) const {
        return ParLogisticienSalle.Chercher({.NumeroLogisticien = ALogisticien, .NumeroSalle = ASalle});
    }
    // The room comes first here.
    bool EstLogisticienDeLaSalle(Cardinal ASalle, Cardinal ALogisticien) const {
        return LienLogisticienSalle(ALogisticien, ASalle);
    }

    // By increasing numbers.
    TableauCardinal SallesDuLogisticien(Cardinal ALogisticien) const;
    TableauCardinal LogisticiensDeLaSalle(Cardinal ASalle) const;
};
