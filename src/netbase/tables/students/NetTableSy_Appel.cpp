#include "netbase/forms/NetTable.h"
#include "objects/tables/students/TableSy_Appel.h"

// clang-format off
struct TNetAppel : NetTable<TypeAppel> {
    Forme Courante{*this, 12, {"Ident", IdentDe("NumeroCours", Table<TXiCours>, Obligatoire), "Semaine"}};

    Sql Export{*this, "SYV_APPEL",
        {{"IDENT", "Ident", NonNul}, {"SEMAINE", "Semaine", NonNul}, {"IDENTCOURS", "NumeroCours", CleEtrangere("FK_APPELCOURS")}},
        {ClePrimaire("PK_SYV_APPEL"), IndexUnique("IX_SYV_APPEL", {"SEMAINE", "IDENTCOURS"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetAppel, TXiAppel, "APPEL")
