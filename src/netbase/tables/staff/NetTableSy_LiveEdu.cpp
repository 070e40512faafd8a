#include "netbase/forms/NetTable.h"
#include "objects/tables/staff/TableCP_LiveEdu.h"

// clang-format off
struct TNetLiveEdu : NetTable<TypeLiveEdu> {
    Forme Courante{*this, 45, {"Ident", "Email", "MotDePasse", "Guid", "Etat", "Details"}};

    Sql Export{*this, "SYV_LIVEEDU",
        {{"IDENT", "Ident", NonNul}, {"EMAIL", "Email", 255}, {"MOTDEPASSE", "MotDePasse", 255, SansValeur},
         {"GUID", "Guid", 255}, {"ETAT", "Etat", EnCardinal}, {"DETAILS", "Details", 255}},
        {ClePrimaire("PK_SYV_LIVEEDU")}};
};
// clang-format on
CLASSE_NET_TABLE(TNetLiveEdu, TXiLiveEdu, "LIVEEDU", 10, 0, 0, 0)
