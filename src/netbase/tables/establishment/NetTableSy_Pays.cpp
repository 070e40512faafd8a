#include "netbase/forms/NetTable.h"
#include "objects/tables/establishment/TableSy_Pays.h"

// clang-format off
struct TNetPays : NetTable<TypePays> {
    Forme Courante{*this, 16, {"Ident", "Code", "Nom", "Nationalite"}};
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 70, {"Ident", Ansi("Code", 3), Ansi("Nom", 30), Ansi("Nationalite", 30)}};

    Sql Export{*this, "SYV_PAYS",
        {{"IDENT", "Ident", NonNul}, {"CODE", "Code", 3, NonNul}, {"NOM", "Nom", 30, NonNul},
         {"NATIONALITE", "Nationalite", 30, NonNul}},
        {ClePrimaire("PK_SYV_PAYS"), IndexUnique("IX_SYV_PAYS_NOM", {"NOM"}),
         IndexUnique("IX_SYV_PAYS_NATIONALITE", {"NATIONALITE"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetPays, TXiPays, "PAYS")
