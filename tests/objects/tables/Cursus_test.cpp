#include <gmock/gmock.h>

#include "objects/PlanningDEssai.h"
#include "objects/tables/curricula/TableSy_Cursus.h"
#include "objects/tables/curricula/TableSy_RelationMatieres.h"
#include "objects/tables/curricula/TableSy_RessourceCursus.h"
#include "objects/tables/establishment/TableSy_Calendrier.h"

namespace {

using testing::ElementsAre;

struct TablesCursus : testing::Test, PlanningDEssai {};

TEST_F(TablesCursus, MatieresIncompatibles) {
    Cardinal libre = Ajouter<TXiMatiere>({.Libelle = u"Droit"});
    Cardinal limitee = Ajouter<TXiMatiere>({.Libelle = u"Sport", .MaxHeuresJour = 2});
    for (Cardinal premiere : {limitee, libre}) {
        for (Cardinal seconde : {limitee, libre})
            Ajouter<TXiRelationMatieres>({.NumeroMatiere1 = premiere, .NumeroMatiere2 = seconde});
    }
    const auto& paires = Xi<TXiRelationMatieres>();
    EXPECT_THAT(paires.MatieresIncompatibles(libre), ElementsAre(libre, limitee));
    EXPECT_THAT(paires.MatieresIncompatibles(limitee), ElementsAre(libre));
    EXPECT_THAT(paires.MatieresIncompatibles(99), ElementsAre());
}

TEST_F(TablesCursus, CursusDUnePeriode) {
    Cardinal classe = AjouterRessource(Classe), calendrier = Ajouter<TXiCalendrier>({});
    Cardinal licence = Ajouter<TXiCursus>({.Code = u"L"}), master = Ajouter<TXiCursus>({.Code = u"M"});
    auto suivre = [&](Cardinal ACursus, Cardinal ACalendrier, Cardinal APeriode) {
        Ajouter<TXiRessourceCursus>({.NumeroRessource = classe,
                                     .NumeroCursus = ACursus,
                                     .NumeroCalendrier = ACalendrier,
                                     .PeriodeCalendrier = APeriode});
    };
    suivre(master, calendrier, 1);
    suivre(licence, calendrier, 1);
    suivre(master, 0, 2);
    suivre(licence, calendrier, 2);

    const auto& entrees = Xi<TXiRessourceCursus>();
    EXPECT_EQ(entrees.CursusDeLaRessourcePourPeriode(classe, calendrier, 1), master);
    EXPECT_EQ(entrees.CursusDeLaRessourcePourPeriode(classe, calendrier, 2), licence);
    EXPECT_EQ(entrees.CursusDeLaRessourcePourPeriode(classe, 99, 1), 0u);
    EXPECT_THAT(entrees.EntreesRessourceCursus(classe, master), ElementsAre(1, 3));
}

}  // namespace
