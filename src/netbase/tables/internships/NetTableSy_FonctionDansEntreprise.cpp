#include "netbase/forms/NetTable.h"
#include "objects/tables/internships/TableSy_FonctionDansEntreprise.h"

// clang-format off
struct TNetFonctionDansEntreprise : NetTable<TypeFonctionDansEntreprise> {
    Forme Courante{*this, 8, {"Ident", "Nom"}};

    Sql Export{*this, "SYV_FONCTIONDANSENTREPRISE",
        {{"IDENT", "Ident", NonNul}, {"NOM", "Nom", 30}},
        {ClePrimaire("PK_SYV_FONCTIONDANSENTREPRISE"), IndexUnique("IX_SYV_FONCTIONDANSENTREPRISE", {"NOM"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetFonctionDansEntreprise, TXiFonctionDansEntreprise, "FONCTIONDANSENTREPRISE", 10, 0, 0, 0)
