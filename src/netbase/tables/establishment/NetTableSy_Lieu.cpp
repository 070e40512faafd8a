#include "netbase/forms/NetTable.h"
#include "objects/tables/establishment/TableSy_Lieu.h"

// clang-format off
struct TNetLieu : NetTable<TypeLieu> {
    Champs Debut{"Ident", IdentDe("NumeroPays", Table<TXiPays>, Facultatif)};

    Forme Courante{*this, 12, {Debut, "Libelle"}};
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 39, {Debut, Ansi("Libelle", 30)}};

    Sql Export{*this, "SYV_LIEU",
        {{"IDENT", "Ident", NonNul}, {"LIBELLE", "Libelle", 30, NonNul},
         {"IDENTPAYS", "NumeroPays", CleEtrangere("FK_LIEUPAYS")}},
        {ClePrimaire("PK_SYV_LIEU"), IndexUnique("IX_SYV_LIEU", {"LIBELLE"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetLieu, TXiLieu, "LIEU")
