#include "netbase/forms/NetTable.h"
#include "objects/tables/resources/TableSy_RelationRessourcePartition.h"

// clang-format off
struct TNetRelationRessourcePartition : NetTable<TypeRelationRessourcePartition> {
    Forme Courante{*this, 12, {"Ident",
        IdentDe("NumeroRessource", Table<TXiRessource>, Obligatoire),
        IdentDe("NumeroPartition", Table<TXiPartition>, Obligatoire)}};

    Sql Export{*this, "SYV_REL_RESSOURCEPARTITION",
        {{"IDENT", "Ident", NonNul},
         {"IDENTRESSOURCE", "NumeroRessource", NonNul, CleEtrangere("FK_REL_RESSPARTITIONRESS")},
         {"IDENTPARTITION", "NumeroPartition", NonNul, CleEtrangere("FK_REL_RESSPARTITIONPART")}},
        {ClePrimaire("PK_SYV_REL_RESSPARTITION"),
         IndexUnique("IX_SYV_REL_RESSPARTITION", {"IDENTRESSOURCE", "IDENTPARTITION"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetRelationRessourcePartition, TXiRelationRessourcePartition, "RELATIONRESSOURCEPARTITION", 8, 0, 0,
                 0)
