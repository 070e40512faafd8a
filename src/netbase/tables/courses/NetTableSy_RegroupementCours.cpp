/*
 * Reads, writes and exports course groupings, which have a name; before 8.0.0 it was an ANSI text
 * of 8.
 */
#include "netbase/forms/NetTable.h"
#include "objects/tables/courses/TableSy_RegroupementCours.h"

// clang-format off
struct TNetRegroupementCours : NetTable<TypeRegroupementCours> {
    Forme Courante{*this, 22, {"Ident", "Nom"}};
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 13, {"Ident", Ansi("Nom", 8)}};

    // The index makes names unique in the exported table.
    Sql Export{*this, "SYV_REGROUPEMENTCOURS",
        {{"IDENT", "Ident", NonNul}, {"NOM", "Nom", 8, NonNul}},
        {ClePrimaire("PK_SYV_REGROUPEMENTCOURS"), IndexUnique("IX_SYV_REGROUPEMENTCOURS", {"NOM"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetRegroupementCours, TXiRegroupementCours, "REGROUPEMENTCOURS")
