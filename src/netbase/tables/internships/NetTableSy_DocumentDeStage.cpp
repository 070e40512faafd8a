#include "netbase/forms/NetTable.h"
#include "objects/tables/internships/TableSy_DocumentDeStage.h"

// clang-format off
struct TNetDocumentDeStage : NetTable<TypeDocumentDeStage> {
    Forme Courante{*this, 16, {"Ident",
        IdentDe("NumeroStage", Table<TXiStage>, Obligatoire),
        IdentDe("NumeroFichierExterne", Table<TXiFichierExterne>, Obligatoire), "PathOriginalSurClient"}};

    Sql Export{*this, "SYV_DOCUMENTDESTAGE",
        {{"IDENT", "Ident", NonNul}, {"IDENTSTAGE", "NumeroStage", NonNul, CleEtrangere("FK_DOCUMENTDESTAGESTAGE")},
         {"IDENTFICHIEREXTERNE", "NumeroFichierExterne", NonNul, CleEtrangere("FK_DOCUMENTDESTAGEFICHIEREXT")},
         {"PATHORIGINALSURCLIENT", "PathOriginalSurClient", 255}},
        {ClePrimaire("PK_SYV_DOCUMENTDESTAGE")}};
};
// clang-format on
CLASSE_NET_TABLE(TNetDocumentDeStage, TXiDocumentDeStage, "DOS", 10, 0, 0, 0)
