/*
 * Stores and exports the labels given to subjects of a cursus, with their ECTS credits.
 */
#include "netbase/forms/NetTable.h"
#include "objects/tables/curricula/TableSy_LibelleMatiereCursus.h"

// clang-format off
struct TNetLibelleMatiereCursus : NetTable<TypeLibelleMatiereCursus> {
    Forme Courante{*this, 16, {"Ident", "Libelle", "ECTS"}};
    // ECTS was an Integer of 4 bytes and is now a Double of 8, which accounts for 12 against 16. A
    // stored 3 becomes 3.0.
    Forme Avant8_0_5{*this, Avant(8, 0, 5), 12, {"Ident", "Libelle",
        Converti<Integer>("ECTS", [](Integer AEntier) { return Double(AEntier); })}};

    Sql Export{*this, "SYV_LIBELLEMATIERECURSUS",
        {{"IDENT", "Ident", NonNul}, {"LIBELLE", "Libelle", 50}, {"ECTS", "ECTS"}},
        {ClePrimaire("PK_SYV_LIBELLEMATIERECURSUS")}};
};
// clang-format on
CLASSE_NET_TABLE(TNetLibelleMatiereCursus, TXiLibelleMatiereCursus, "LIBELLEMATIERECURSUS", 8, 0, 0, 0)
