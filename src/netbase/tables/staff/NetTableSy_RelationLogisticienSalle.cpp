#include "netbase/forms/NetTable.h"
#include "objects/tables/staff/TableSy_RelationLogisticienSalle.h"

// clang-format off
struct TNetRelationLogisticienSalle : NetTable<TypeRelationLogisticienSalle> {
    Forme Courante{*this, 12, {"Ident",
        IdentDe("NumeroLogisticien", Table<TXiPersonnel>, Obligatoire),
        IdentDe("NumeroSalle", Table<TXiRessource>, Obligatoire)}};

    Sql Export{*this, "SYV_REL_APPARITEURSALLE",
        {{"IDENT", "Ident", NonNul},
         {"IDENTAPPARITEUR", "NumeroLogisticien", CleEtrangere("FK_REL_APPARITEURSALLEAPP")},
         {"IDENTSALLE", "NumeroSalle", CleEtrangere("FK_REL_APPARITEURSALLESALLE")}},
        {ClePrimaire("PK_SYV_APPARITEURSALLE")}};
};
// clang-format on
CLASSE_NET_TABLE(TNetRelationLogisticienSalle, TXiRelationLogisticienSalle, "RELATIONLOGISTICIENSALLE", 10, 0, 0, 0)
