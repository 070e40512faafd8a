/*
 * Checks the length of passwords: for the planning, seven characters are refused and eight
 * accepted or drawn; a length given directly must be from 1 to 255.
 */
#include "services/engine/MotsDePasse.h"

#include "interfaces/results/ResultatBase.h"
#include "objects/PlanningDEssai.h"
#include "objects/tables/establishment/TableSy_PublicationSurInternet.h"

namespace {

TEST(MotsDePasse, LeSiteWebDitLeurLongueur) {
    PlanningDEssai planning;
    EXPECT_THROW(TMotsDePasse::Verifier(BaseXiSy(), u"7lettre"), EResultat);
    TMotsDePasse::Verifier(BaseXiSy(), u"8lettres");
    Chaine tire = TMotsDePasse::Tirer(BaseXiSy());
    EXPECT_EQ(std::set(tire.begin(), tire.end()).size(), 8u);  // none twice

    for (Integer longueur : {1, 255})
        EXPECT_EQ(TMotsDePasse::Tirer(longueur).size(), std::size_t(longueur));
    // Just outside both limits, and a negative length.
    for (Integer longueur : {-1, 0, 256})
        EXPECT_THROW(TMotsDePasse::Tirer(longueur), EResultat) << longueur;
}

}  // namespace
