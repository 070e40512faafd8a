/*
 * Reads, writes and exports the links between a parent course and a child course, both of which
 * are numbers in the course table.
 */
#include "netbase/forms/NetTable.h"
#include "objects/tables/courses/TableSy_RelationParenteCours.h"

// clang-format off
struct TNetRelationParenteCours : NetTable<TypeRelationParenteCours> {
    Forme Courante{*this, 12, {"Ident",
        IdentDe("NumeroCoursPere", Table<TXiCours>, Obligatoire),
        IdentDe("NumeroCoursFils", Table<TXiCours>, Obligatoire)}};

    // The unique index is on the child alone: a parent may have several children, but a child has
    // one parent.
    Sql Export{*this, "SYV_REL_PARENTECOURS",
        {{"IDENT", "Ident", NonNul},
         {"IDENTCOURSPERE", "NumeroCoursPere", NonNul, CleEtrangere("FK_RELPARENTECOURSCOURSPERE")},
         {"IDENTCOURSFILS", "NumeroCoursFils", NonNul, CleEtrangere("FK_RELPARENTECOURSCOURSFILS")}},
        {ClePrimaire("PK_SYV_REL_PARENTECOURS"), IndexUnique("IX_SYV_REL_PARENTECOURS", {"IDENTCOURSFILS"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetRelationParenteCours, TXiRelationParenteCours, "RELATIONPARENTECOURS")
