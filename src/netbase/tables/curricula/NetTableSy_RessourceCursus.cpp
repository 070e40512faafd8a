/*
 * Stores and exports the enrolments of resources in a cursus, with an optional calendar and the
 * period within it.
 */
#include "netbase/forms/NetTable.h"
#include "objects/tables/curricula/TableSy_RessourceCursus.h"

// clang-format off
struct TNetRessourceCursus : NetTable<TypeRessourceCursus> {
    // The calendar is the only ident that may be missing.
    Forme Courante{*this, 20, {"Ident",
        IdentDe("NumeroRessource", Table<TXiRessource>, Obligatoire),
        IdentDe("NumeroCursus", Table<TXiCursus>, Obligatoire),
        IdentDe("NumeroCalendrier", Table<TXiCalendrier>, Facultatif), "PeriodeCalendrier"}};

    // Calendar and period are outside the unique index, so a resource has one enrolment per cursus
    // and not one per period. PERIODECALENDRIER is a plain value without a foreign key.
    Sql Export{*this, "SYV_RESSOURCECURSUS",
        {{"IDENT", "Ident", NonNul},
         {"IDENTRESSOURCE", "NumeroRessource", NonNul, CleEtrangere("FK_RESSOURCECURSUSRESS")},
         {"IDENTCURSUS", "NumeroCursus", NonNul, CleEtrangere("FK_RESSOURCECURSUSCURS")},
         {"IDENTCALENDRIER", "NumeroCalendrier", CleEtrangere("FK_RESSOURCECURSUSCALEN")},
         {"PERIODECALENDRIER", "PeriodeCalendrier"}},
        {ClePrimaire("PK_SYV_RESSOURCECURSUS"),
         IndexUnique("IX_SYV_RESSOURCECURSUS", {"IDENTRESSOURCE", "IDENTCURSUS"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetRessourceCursus, TXiRessourceCursus, "RESSOURCECURSUS", 8, 0, 0, 0)
