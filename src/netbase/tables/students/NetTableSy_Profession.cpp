#include "netbase/forms/NetTable.h"
#include "objects/tables/students/TableSy_Profession.h"

// clang-format off
struct TNetProfession : NetTable<TypeProfession> {
    Forme Courante{*this, 8, {"Ident", "Libelle"}};

    Sql Export{*this, "SYV_PROFESSION",
        {{"IDENT", "Ident", NonNul}, {"LIBELLE", "Libelle", 50}},
        {ClePrimaire("PK_SYV_PROFESSION"), IndexUnique("IX_SYV_PROFESSION", {"LIBELLE"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetProfession, TXiProfession, "PON", 8, 0, 0, 0)
