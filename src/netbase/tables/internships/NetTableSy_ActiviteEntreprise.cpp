#include "netbase/forms/NetTable.h"
#include "objects/tables/internships/TableSy_ActiviteEntreprise.h"

// clang-format off
struct TNetActiviteEntreprise : NetTable<TypeActiviteEntreprise> {
    Forme Courante{*this, 8, {"Ident", "Nom"}};

    Sql Export{*this, "SYV_ACTIVITEENTREPRISE",
        {{"IDENT", "Ident", NonNul}, {"NOM", "Nom", 30}},
        {ClePrimaire("PK_SYV_ACTIVITEENTREPRISE"), IndexUnique("IX_SYV_ACTIVITEENTREPRISE", {"NOM"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetActiviteEntreprise, TXiActiviteEntreprise, "ACTIVITEENTREPRISE", 10, 0, 0, 0)
