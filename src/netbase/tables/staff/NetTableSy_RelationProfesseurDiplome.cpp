#include "netbase/forms/NetTable.h"
#include "objects/tables/staff/TableSy_RelationProfesseurDiplome.h"

// clang-format off
struct TNetRelationProfesseurDiplome : NetTable<TypeRelationProfesseurDiplome> {
    Champs Relation{"Ident", IdentDe("NumeroProfesseur", Table<TXiRessource>, Obligatoire),
        IdentDe("NumeroDiplome", Table<TXiRessource>, Obligatoire)};

    Forme Courante{*this, 12, {Relation}};
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 16, {SansChamp<Integer>("Position"), Relation}};

    Sql Export{*this, "SYV_REL_PROFESSEURDIPLOME",
        {{"IDENT", "Ident", NonNul},
         {"IDENTNUMEROPROFESSEUR", "NumeroProfesseur", NonNul, CleEtrangere("FK_REL_PROFESSEURDIPLPROF")},
         {"IDENTNUMERODIPLOME", "NumeroDiplome", NonNul, CleEtrangere("FK_REL_PROFESSEURDIPLEDIPL")}},
        {ClePrimaire("PK_SYV_REL_PROFESSEURDIPL"),
         IndexUnique("IX_SYV_REL_PROFESSEURDIPL", {"IDENTNUMEROPROFESSEUR", "IDENTNUMERODIPLOME"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetRelationProfesseurDiplome, TXiRelationProfesseurDiplome, "RELPROFDIPLOME", 7, 0, 0, 0)
