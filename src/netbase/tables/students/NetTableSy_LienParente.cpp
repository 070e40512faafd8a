#include "netbase/forms/NetTable.h"
#include "objects/tables/students/TableSy_LienParente.h"

// clang-format off
struct TNetLienParente : NetTable<TypeLienParente> {
    Forme Courante{*this, 8, {"Ident", "Libelle"}};

    Sql Export{*this, "SYV_LIENPARENTE",
        {{"IDENT", "Ident", NonNul}, {"LIBELLE", "Libelle", 50}},
        {ClePrimaire("PK_SYV_LIENPARENTE"), IndexUnique("IX_SYV_LIENPARENTE", {"LIBELLE"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetLienParente, TXiLienParente, "LPA", 8, 0, 0, 0)
