#include <gtest/gtest.h>

#include "netbase/forms/PlanningStocke.h"
#include "objects/tables/curricula/TableSy_Cursus.h"
#include "objects/tables/establishment/TableSy_Civilite.h"
#include "serialisation/containers/ChaineCourte.h"

TEST(NetTable, UneTableSeLitEtSEcritChampParChamp) {
    PlanningStocke planning;
    Octets table = {9, 0, 0, 0, 1, 0, 0, 0, 0x41, 0x72, 0x54, 0x69, 7, 0, 0, 0, 3, 0, 0, 0, 0x4D, 0x6D, 0x65};

    EXPECT_EQ(planning.LireTable(u"CIVILITE", table), "");

    EXPECT_EQ(planning.Xi<TXiCivilite>().GetArticleOuErreur(1).Nom, u"Mme");
    EXPECT_EQ(planning.EcrireTable(u"CIVILITE"), table);
}

TEST(NetTable, LaVersionDeLaBaseChoisitLaForme) {
    const std::pair<Octets, OctetsStockes> cas[] = {
        {{10, 0, 2}, OctetsStockes(7, "Dr")},
        {{10, 0, 1, 9}, OctetsStockes(7, TypeChaineCourte5(u"Dr"))},
        {{8, 0, 1}, OctetsStockes(7, TypeChaineCourte5(u"Dr"))},
        {{8, 0, 0}, OctetsStockes(7, TypeChaineCourte5(u"Dr"))},
        {{7, 9, 9}, OctetsStockes(7, CourteAnsi("Dr", 5))},
    };
    for (const auto& [version, enregistrement] : cas) {
        SCOPED_TRACE(testing::PrintToString(version));
        PlanningStocke planning(version);
        EXPECT_EQ(planning.Lire(u"CIVILITE", {enregistrement}), "");
        EXPECT_EQ(planning.Xi<TXiCivilite>().GetArticleOuVide(1).Nom, u"Dr");
    }
}

TEST(NetTable, UneFormeAncienneNeSEcritPas) {
    PlanningStocke planning({8, 0, 3});
    ASSERT_EQ(planning.Lire(u"CURSUS", {OctetsStockes(4, "Licence", "L")}), "");
    EXPECT_THROW(planning.EcrireTable(u"CURSUS"), EExceptionSerializationNetDonnee);
}

TEST(NetTable, UneChaineCourteTropLongueArreteLaLecture) {
    PlanningStocke planning({7, 0, 0, 0});
    OctetsStockes nom = CourteAnsi("Dr", 5);
    nom.front() = 6;
    EXPECT_THROW(planning.Lire(u"CIVILITE", {OctetsStockes(7, nom)}), Exception);
}
