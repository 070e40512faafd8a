#include "netbase/forms/NetTable.h"
#include "objects/tables/resources/TableSy_Partition.h"

// clang-format off
struct TNetPartition : NetTable<TypePartition> {
    Champs Fin{IdentDe("NumeroClasse", Table<TXiRessource>, Obligatoire), "CouleurParties"};

    Forme Courante{*this, 16, {"Ident", "Nom", Fin}};
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 43, {"Ident", Ansi("Nom", 30), Fin}};

    Sql Export{*this, "SYV_PARTITION",
        {{"IDENT", "Ident", NonNul}, {"NOM", "Nom", 30},
         {"IDENTCLASSE", "NumeroClasse", NonNul, CleEtrangere("FK_PARTITIONRESSOURCE")},
         {"COULEURPARTIES", "CouleurParties", EnCouleur}},
        {ClePrimaire("PK_SYV_PARTITION"), IndexUnique("IX_SYV_PARTITION", {"NOM", "IDENTCLASSE"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetPartition, TXiPartition, "PARTITION")
