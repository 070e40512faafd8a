/*
 * Stores and exports the items that make up a programme, with their number of sessions and their
 * rank.
 */
#include "netbase/forms/NetTable.h"
#include "objects/tables/curricula/TableSy_ProgrammeContenu.h"

// clang-format off
struct TNetProgrammeContenu : NetTable<TypeProgrammeContenu> {
    // Both forms start with these 8 bytes, the ident and the programme.
    Champs Debut{"Ident", IdentDe("NoProgramme", Table<TXiProgramme>, Obligatoire)};

    Forme Courante{*this, 24, {Debut, "Nom", "Description", "NbSeance", "NoOrdre"}};
    // The gap of 2 brings the strings to a multiple of 4 before the integers: 8 + 21 + 81 + 2 + 4
    // + 4 = 120.
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 120, {Debut, Ansi("Nom", 20), Ansi("Description", 80), Trou(2), "NbSeance",
        "NoOrdre"}};

    // Two items may share a name only in different programmes.
    Sql Export{*this, "SYV_PROGRAMMECONTENU",
        {{"IDENT", "Ident", NonNul},
         {"IDENTPROGRAMME", "NoProgramme", NonNul, CleEtrangere("FK_PROGRAMMECONTENUPROGRAMME")},
         {"NOM", "Nom", 20, NonNul}, {"DESCRIPTION", "Description", 80}, {"NBSEANCE", "NbSeance"},
         {"NOORDRE", "NoOrdre"}},
        {ClePrimaire("PK_SYV_PROGRAMMECONTENU"), IndexUnique("IX_SYV_PROGRAMMECONTENU", {"NOM", "IDENTPROGRAMME"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetProgrammeContenu, TXiProgrammeContenu, "CTN", 7, 0, 0, 0)
