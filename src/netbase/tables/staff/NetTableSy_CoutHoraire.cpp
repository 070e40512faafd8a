#include "netbase/forms/NetTable.h"
#include "objects/tables/staff/TableSy_CoutHoraire.h"

// clang-format off
struct TNetCoutHoraire : NetTable<TypeCoutHoraire> {
    Forme Courante{*this, 12, {"Ident", "Valeur"}};

    Sql Export{*this, "SYV_CoutHoraire",
        {{"IDENT", "Ident", NonNul}, {"VALEUR", "Valeur"}},
        {ClePrimaire("PK_SYV_COUTHORAIRE"), IndexUnique("IX_SYV_COUTHORAIRE", {"VALEUR"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetCoutHoraire, TXiCoutHoraire, "COUTHORAIRE", 10, 0, 0, 0)
