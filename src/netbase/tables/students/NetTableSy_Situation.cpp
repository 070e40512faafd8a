#include "netbase/forms/NetTable.h"
#include "objects/tables/students/TableSy_Situation.h"

// clang-format off
struct TNetSituation : NetTable<TypeSituation> {
    Forme Courante{*this, 8, {"Ident", "Libelle"}};

    Sql Export{*this, "SYV_SITUATION",
        {{"IDENT", "Ident", NonNul}, {"LIBELLE", "Libelle", 50}},
        {ClePrimaire("PK_SYV_SITUATION"), IndexUnique("IX_SYV_SITUATION", {"LIBELLE"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetSituation, TXiSituation, "SIT", 8, 0, 0, 0)
