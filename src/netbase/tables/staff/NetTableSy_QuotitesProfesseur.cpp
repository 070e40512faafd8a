#include "netbase/forms/NetTable.h"
#include "objects/tables/staff/TableSy_QuotitesProfesseur.h"

// clang-format off
struct TNetQuotitesProfesseur : NetTable<TypeQuotitesProfesseur> {
    Forme Courante{*this, 216, {"Ident",
        IdentDe("NumeroProfesseur", Table<TXiRessource>, Obligatoire), "Quotites"}};

    Sql Export{*this, "SYV_QUOTITESPROFESSEUR",
        {{"IDENT", "Ident", NonNul},
         {"IDENTPROFESSEUR", "NumeroProfesseur", NonNul, CleEtrangere("FK_QUOTITESPROFESSEURRESS")},
         {"QUOTITES", "Quotites.FValeurs[*]"}},
        {ClePrimaire("PK_SYV_QUOTITESPROFESSEUR"), IndexUnique("IX_SYV_QUOTITESPROFESSEUR", {"IDENTPROFESSEUR"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetQuotitesProfesseur, TXiQuotitesProfesseur, "QUOTITEPROF")
