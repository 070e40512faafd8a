/*
 * Reads, writes and exports the links between course models and subfamilies, where both sides must
 * be known.
 */
#include "netbase/forms/NetTable.h"
#include "objects/tables/courses/TableSy_RelationModeleCoursFamille.h"

// clang-format off
struct TNetRelationModeleCoursFamille : NetTable<TypeRelationModeleCoursFamille> {
    Forme Courante{*this, 12, {"Ident",
        IdentDe("NumeroModeleCours", Table<TXiModeleCours>, Obligatoire),
        IdentDe("NumeroSousFamille", Table<TXiSousFamille>, Obligatoire)}};

    // Each row needs a number for both ends, and each end has a foreign key of its own.
    Sql Export{*this, "SYV_REL_MODELECOURSFAMILLE",
        {{"IDENT", "Ident", NonNul},
         {"IDENTMODELECOURS", "NumeroModeleCours", NonNul, CleEtrangere("FK_RELMODCOURSFAMMODELECOURS")},
         {"IDENTSOUSFAMILLE", "NumeroSousFamille", NonNul, CleEtrangere("FK_RELMODCOURSFAMSOUSFAMILLE")}},
        {ClePrimaire("PK_SYV_RELMODELECOURSFAMILLE")}};
};
// clang-format on
CLASSE_NET_TABLE(TNetRelationModeleCoursFamille, TXiRelationModeleCoursFamille, "RELATIONMODELECOURSFAMILLE", 8, 0, 0,
                 0)
