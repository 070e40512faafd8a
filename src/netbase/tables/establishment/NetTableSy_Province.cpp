#include "netbase/forms/NetTable.h"
#include "objects/tables/establishment/TableSy_Province.h"

// clang-format off
struct TNetProvince : NetTable<TypeProvince> {
    Forme Courante{*this, 8, {"Ident", "Nom"}};

    Sql Export{*this, "SYV_PROVINCE",
        {{"IDENT", "Ident"}, {"NOM", "Nom", 80}},
        {ClePrimaire("PK_SYV_PROVINCE"), IndexUnique("IX_SYV_PROVINCE", {"NOM"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetProvince, TXiProvince, "PROVINCE", 8, 0, 5, 0)
