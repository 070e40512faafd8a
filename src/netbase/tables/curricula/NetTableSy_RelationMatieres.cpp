/*
 * Stores and exports links between two subjects, both taken from the same table.
 */
#include "netbase/forms/NetTable.h"
#include "objects/tables/curricula/TableSy_RelationMatieres.h"

// clang-format off
struct TNetRelationMatieres : NetTable<TypeRelationMatieres> {
    Forme Courante{*this, 12, {"Ident",
        IdentDe("NumeroMatiere1", Table<TXiMatiere>, Obligatoire),
        IdentDe("NumeroMatiere2", Table<TXiMatiere>, Obligatoire)}};

    // The index takes the pair in its order: 4 with 9 and 9 with 4 count as two different links.
    Sql Export{*this, "SYV_REL_MATIERES",
        {{"IDENT", "Ident", NonNul},
         {"IDENTMATIERE1", "NumeroMatiere1", NonNul, CleEtrangere("FK_REL_MATIERESMATIERE1")},
         {"IDENTMATIERE2", "NumeroMatiere2", NonNul, CleEtrangere("FK_REL_MATIERESMATIERE2")}},
        {ClePrimaire("PK_SYV_REL_MATIERES"), IndexUnique("IX_SYV_REL_MATIERES", {"IDENTMATIERE1", "IDENTMATIERE2"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetRelationMatieres, TXiRelationMatieres, "RELATIONMATIERE")
