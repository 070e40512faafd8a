#include "netbase/forms/NetTable.h"
#include "objects/tables/students/TableSy_Photo.h"

// clang-format off
struct TNetPhoto : NetTable<TypePhoto> {
    Forme Courante{*this, 16, {"Ident",
        IdentDe("NumeroEleve", Table<TXiEleve>, Obligatoire),
        IdentDe("NumeroFichierExterne", Table<TXiFichierExterne>, Obligatoire), "PathOriginalSurClient"}};

    Sql Export{*this, "SYV_PHOTO",
        {{"IDENT", "Ident", NonNul}, {"IDENTELEVE", "NumeroEleve", NonNul, CleEtrangere("FK_PHOTO")},
         {"IDENTFICHIEREXTERNE", "NumeroFichierExterne", NonNul, CleEtrangere("FK_PHOTOFICHIEREXT")},
         {"PATHORIGINALSURCLIENT", "PathOriginalSurClient", 255}},
        {ClePrimaire("PK_SYV_PHOTO")}};
};
// clang-format on
CLASSE_NET_TABLE(TNetPhoto, TXiPhoto, "PHO", 10, 0, 0, 0)
