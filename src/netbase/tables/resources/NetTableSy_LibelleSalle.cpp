#include "netbase/forms/NetTable.h"
#include "objects/tables/resources/TableSy_LibelleSalle.h"

// clang-format off
struct TNetLibelleSalle : NetTable<TypeLibelleSalle> {
    Champs Debut{"Ident", IdentDe("NumeroSalle", Table<TXiRessource>, Obligatoire)};

    Forme Courante{*this, 12, {Debut, "NomComplet"}};
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 82, {Debut, Ansi("NomComplet", 73)}};

    Sql Export{*this, "SYV_LIBELLESALLE",
        {{"IDENT", "Ident", NonNul}, {"IDENTSALLE", "NumeroSalle", NonNul, CleEtrangere("FK_LIBELLESALLERESSOURCE")},
         {"NOMCOMPLET", "NomComplet", 73}},
        {ClePrimaire("PK_SYV_LIBELLESALLE"), IndexUnique("IX_SYV_LIBELLESALLE", {"IDENTSALLE"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetLibelleSalle, TXiLibelleSalle, "LIBELLESALLE")
