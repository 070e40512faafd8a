#include "netbase/forms/NetTable.h"
#include "objects/tables/internships/TableSy_Stage.h"

// clang-format off
struct TNetStage : NetTable<TypeStage> {
    Forme Courante{*this, 20, {"Ident",
        IdentDe("NumeroEtudiant", Table<TXiEleve>, Facultatif),
        IdentDe("NumeroEntreprise", Table<TXiEntreprise>, Facultatif),
        IdentDe("NumeroMaitreDeStage", Table<TXiMaitreDeStage>, Facultatif), "Sujet"}};

    Sql Export{*this, "SYV_STAGE",
        {{"IDENT", "Ident", NonNul}, {"IDENTETUDIANT", "NumeroEtudiant", CleEtrangere("FK_STAGEETUDIANT")},
         {"IDENTENTREPRISE", "NumeroEntreprise", CleEtrangere("FK_STAGEENTREPRISE")},
         {"IDENTMAITREDESTAGE", "NumeroMaitreDeStage", CleEtrangere("FK_STAGEMAITREDESTAGE")}, {"SUJET", "Sujet", 60}},
        {ClePrimaire("PK_SYV_STAGE"), IndexNonUnique("IX_SYV_STAGE", {"IDENTETUDIANT"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetStage, TXiStage, "STAGE", 10, 0, 0, 0)
