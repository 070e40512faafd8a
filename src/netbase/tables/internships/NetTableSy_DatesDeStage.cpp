#include "netbase/forms/NetTable.h"
#include "objects/tables/internships/TableSy_DatesDeStage.h"

// clang-format off
struct TNetDatesDeStage : NetTable<TypeDatesDeStage> {
    Forme Courante{*this, 24, {"Ident",
        IdentDe("NumeroStage", Table<TXiStage>, Facultatif), "DateDebut", "DateFin"}};

    Sql Export{*this, "SYV_DATESDESTAGE",
        {{"IDENT", "Ident", NonNul}, {"IDENTSTAGE", "NumeroStage", CleEtrangere("FK_DATESDESTAGESTAGE")},
         {"DATEDEBUT", "DateDebut"}, {"DATEFIN", "DateFin"}},
        {ClePrimaire("PK_SYV_DATESDESTAGE"), IndexNonUnique("IX_SYV_DATESDESTAGE_DTDEB", {"DATEDEBUT"}),
         IndexNonUnique("IX_SYV_DATESDESTAGE_STAGE", {"IDENTSTAGE"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetDatesDeStage, TXiDatesDeStage, "DATESDESTAGE", 10, 0, 0, 0)
