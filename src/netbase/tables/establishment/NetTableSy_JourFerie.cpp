#include "netbase/forms/NetTable.h"
#include "objects/tables/establishment/TableSy_JourFerie.h"

// clang-format off
struct TNetJourFerie : NetTable<TypeJourFerie> {
    Forme Courante{*this, 20, {"Ident", "DateDebut", "DateFin"}};

    Sql Export{*this, "SYV_JOURFERIE",
        {{"IDENT", "Ident", NonNul}, {"DATEDEBUT", "DateDebut", NonNul}, {"DATEFIN", "DateFin", NonNul}},
        {ClePrimaire("PK_SYV_JOURFERIE"), IndexUnique("IX_SYV_JOURFERIE_DATEDEBUT", {"DATEDEBUT"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetJourFerie, TXiJourFerie, "JOURFERIE")
