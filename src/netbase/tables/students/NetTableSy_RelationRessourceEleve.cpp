#include "netbase/forms/NetTable.h"
#include "objects/tables/students/TableSy_RelationRessourceEleve.h"

// clang-format off
struct TNetRelationRessourceEleve : NetTable<TypeRelationRessourceEleve> {
    Champs Debut{"Ident", "GenreRessource", IdentDe("NumeroRessource", Table<TXiRessource>, Obligatoire),
        IdentDe("NumeroEleve", Table<TXiEleve>, Obligatoire)};

    Forme Courante{*this, 29, {Debut, "DateEntree", "DateSortie"}};
    Forme Avant9_0_0{*this, Avant(9, 0, 0), 13, {Debut, Vaut("DateEntree", 0), Vaut("DateSortie", 0)}};

    Sql Export{*this, "SYV_REL_RESSOURCEELEVE",
        {{"IDENT", "Ident", NonNul}, {"GENRERESSOURCE", "GenreRessource", 50},
         {"IDENTRESSOURCE", "NumeroRessource", NonNul, CleEtrangere("FK_REL_RESSOURCEELEVERESS")},
         {"IDENTELEVE", "NumeroEleve", NonNul, CleEtrangere("FK_REL_RESSOURCEELEVEETUD")}, {"DATEENTREE", "DateEntree"},
         {"DATESORTIE", "DateSortie"}},
        {ClePrimaire("PK_SYV_REL_RESSOURCEELEVE"),
         IndexNonUnique("IX_SYV_REL_RESSOURCEELEVE", {"GENRERESSOURCE", "IDENTRESSOURCE", "IDENTELEVE"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetRelationRessourceEleve, TXiRelationRessourceEleve, "RelationRessourceEleve")
