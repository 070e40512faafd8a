#include "objects/tables/staff/TableSy_RelationLogisticienSalle.h"

CLASSE_TABLE(TXiRelationLogisticienSalle)

TableauCardinal TXiRelationLogisticienSalle::SallesDuLogisticien(Cardinal ALogisticien) const {
    return Valeurs(ParLogisticienSalle.ListeNumeros({.NumeroLogisticien = ALogisticien}, 1),
                   &TypeRelationLogisticienSalle::NumeroSalle);
}

TableauCardinal TXiRelationLogisticienSalle::LogisticiensDeLaSalle(Cardinal ASalle) const {
    return Valeurs(ParSalleLogisticien.ListeNumeros({.NumeroSalle = ASalle}, 1),
                   &TypeRelationLogisticienSalle::NumeroLogisticien);
}
