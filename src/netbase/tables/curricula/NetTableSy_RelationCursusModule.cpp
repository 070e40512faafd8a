/*
 * Stores and exports the links between cursus and modules, which let one module serve several
 * cursus.
 */
#include "netbase/forms/NetTable.h"
#include "objects/tables/curricula/TableSy_RelationCursusModule.h"

// clang-format off
struct TNetRelationCursusModule : NetTable<TypeRelationCursusModule> {
    // Three idents of 4 bytes; neither end may be missing.
    Forme Courante{*this, 12, {"Ident",
        IdentDe("NumeroCursus", Table<TXiCursus>, Obligatoire),
        IdentDe("NumeroModule", Table<TXiModule>, Obligatoire)}};

    // The unique index covers the pair, so a module can't be attached twice to the same cursus.
    Sql Export{*this, "SYV_REL_CURSUSMODULE",
        {{"IDENT", "Ident", NonNul}, {"IDENTCURSUS", "NumeroCursus", NonNul, CleEtrangere("FK_REL_CURSUSMODULECURSUS")},
         {"IDENTMODULE", "NumeroModule", NonNul, CleEtrangere("FK_REL_CURSUSMODULEMODULE")}},
        {ClePrimaire("PK_SYV_REL_CURSUSMODULE"),
         IndexUnique("IX_SYV_REL_CURSUSMODULE", {"IDENTCURSUS", "IDENTMODULE"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetRelationCursusModule, TXiRelationCursusModule, "RELATIONCURSUSMODULE", 5, 0, 0, 0)
