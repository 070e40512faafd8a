/*
 * Stores and exports the links between courses and cursus, which have no content besides their two
 * ends.
 */
#include "netbase/forms/NetTable.h"
#include "objects/tables/curricula/TableSy_RelationCoursCursus.h"

// clang-format off
struct TNetRelationCoursCursus : NetTable<TypeRelationCoursCursus> {
    // Three idents of 4 bytes; neither end may be missing.
    Forme Courante{*this, 12, {"Ident",
        IdentDe("NumeroCours", Table<TXiCours>, Obligatoire),
        IdentDe("NumeroCursus", Table<TXiCursus>, Obligatoire)}};

    // The unique index covers the pair, so a course may have several cursus but each of them once.
    Sql Export{*this, "SYV_REL_COURSCURSUS",
        {{"IDENT", "Ident", NonNul}, {"IDENTCOURS", "NumeroCours", NonNul, CleEtrangere("FK_REL_COURSCURSUSCOURS")},
         {"IDENTCURSUS", "NumeroCursus", NonNul, CleEtrangere("FK_REL_COURSCURSUSCURSUS")}},
        {ClePrimaire("PK_SYV_REL_COURSCURSUS"), IndexUnique("IX_SYV_REL_COURSCURSUS", {"IDENTCOURS", "IDENTCURSUS"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetRelationCoursCursus, TXiRelationCoursCursus, "RELATIONCOURSCURSUS", 8, 0, 4, 0)
