#include "netbase/forms/NetTable.h"
#include "objects/tables/resources/TableSy_LiensPartie.h"

// clang-format off
struct TNetLiensPartie : NetTable<TypeLiensPartie> {
    Champs Lien{"Ident", IdentDe("NumeroRessource1", Table<TXiRessource>, Obligatoire),
        IdentDe("NumeroRessource2", Table<TXiRessource>, Obligatoire)};

    Forme Courante{*this, 12, {Lien}};
    Forme Avant10_0_0{*this, Avant(10, 0, 0), 13, {Lien, SansChamp<Boolean>("Obligatoire")}};

    Sql Export{*this, "SYV_LIENSPARTIE",
        {{"IDENT", "Ident", NonNul},
         {"IDENTRESSOURCE1", "NumeroRessource1", NonNul, CleEtrangere("FK_LIENSPARTIERESSOURCE1")},
         {"IDENTRESSOURCE2", "NumeroRessource2", NonNul, CleEtrangere("FK_LIENSPARTIERESSOURCE2")}},
        {ClePrimaire("PK_SYV_LIENSPARTIE"), IndexUnique("IX_SYV_LIENSPARTIE", {"IDENTRESSOURCE1", "IDENTRESSOURCE2"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetLiensPartie, TXiLiensPartie, "LIENSPARTIE", 5, 0, 0, 0)
