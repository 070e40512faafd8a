#include "netbase/forms/NetTable.h"
#include "objects/tables/staff/TableSy_RelationCoutProfesseur.h"

// clang-format off
struct TNetRelationCoutProfesseur : NetTable<TypeRelationCoutProfesseur> {
    Forme Courante{*this, 16, {"Ident",
        IdentDe("NumeroProfesseur", Table<TXiRessource>, Facultatif),
        IdentDe("NumeroPromotion", Table<TXiRessource>, Facultatif),
        IdentDe("NumeroCout", Table<TXiCoutHoraire>, Facultatif)}};

    Sql Export{*this, "SYV_Rel_CoutProfesseur",
        {{"IDENT", "Ident", NonNul},
         {"IDENTPROFESSEUR", "NumeroProfesseur", NonNul, CleEtrangere("FK_REL_CoutProfProfesseur")},
         {"IDENTPROMOTION", "NumeroPromotion", NonNul, CleEtrangere("FK_REL_COUTProfPromotion")},
         {"IDENTCOUT", "NumeroCout", NonNul, CleEtrangere("FK_REL_COUTProfCOUTHORAIRE")}},
        {ClePrimaire("PK_SYV_REL_COUTPROFESSEUR")}};
};
// clang-format on
CLASSE_NET_TABLE(TNetRelationCoutProfesseur, TXiRelationCoutProfesseur, "RELATIONCOUTPROFESSEUR", 10, 0, 0, 0)
