/*
 * Reads and writes the memos of courses and exports them to SQL; before 8.0.0 the text was an ANSI
 * string of 255.
 */
#include "netbase/forms/NetTable.h"
#include "objects/tables/courses/TableSy_MemoCours.h"

// clang-format off
struct TNetMemoCours : NetTable<TypeMemoCours> {
    Forme Courante{*this, 8, {"Ident", "Texte"}};
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 260, {"Ident", Ansi("Texte", 255)}};

    Sql Export{*this, "SYV_MEMOCOURS",
        {{"IDENT", "Ident", NonNul}, {"TEXTE", "Texte", 255, NonNul}},
        {ClePrimaire("PK_SYV_MEMOCOURS")}};
};
// clang-format on
CLASSE_NET_TABLE(TNetMemoCours, TXiMemoCours, "MEMOCOURS")
