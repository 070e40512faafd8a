/*
 * Checks the spread of the pauses over the day and the sending of site settings to a pair. FBloc
 * is built on FTemps, from which Initialiser takes the number of places.
 */
#include "objects/parameters/ParametresSy_Site.h"

#include <gmock/gmock.h>

#include "TemoinDeBloc.h"

namespace {

class ParametresSite : public testing::Test {
protected:
    TParametresTemps FTemps;
    TParametresSite FBloc{FTemps};
};

TEST_F(ParametresSite, LesPausesSeRepartissent) {
    for (auto [places, pauses] :
         {std::pair{6, std::array{1, 3, 5, 5}}, {8, std::array{1, 4, 7, 7}}, {20, std::array{1, 10, 19, 19}}}) {
        FTemps.PlacesParJour = places;
        FBloc.Initialiser();
        // Pause 1 is at place 1, pause 2 at the middle, and the other two at the last place
        // counted from 0: 6 places give 1, 3, 5, 5. PositionPause counts pauses from 1, Pauses
        // from 0.
        for (int i = 0; i < 4; ++i)
            EXPECT_EQ(FBloc.PositionPause(i + 1), pauses[i]) << places;
    }
}

TEST_F(ParametresSite, UnChangementArriveChezLePair) {
    TParametresSite pair{FTemps};
    auto temoin = CreerUnique<TTemoinDeBloc>(FBloc);
    temoin->Pair = &pair;
    FBloc.Activation = ToutMoment;
    FBloc.Pauses[2].Activation = true;
    FBloc.Pauses[0].Position = 7;
    FBloc.MaxChangementProf = 1;
    FBloc.MaxChangementEleves = 2;
    EXPECT_THAT(temoin->Entendu(), testing::ElementsAre("copie", "envoi 0", "copie", "envoi 1", "copie", "envoi 2",
                                                        "copie", "envoi 3", "copie", "envoi 3"));
    EXPECT_TRUE(pair.GestionSitesActive() && !pair.GestionSurPauses());
    // Pause 3 is Pauses[2]; 0 names no pause and answers false.
    for (int pause : {0, 1, 2, 3, 4})
        EXPECT_EQ(pair.PauseSiteActive(pause), pause == 3);
    EXPECT_EQ(pair.PositionPause(1), 7);
    EXPECT_EQ(pair.MaxChangementsSite(Professeur), 1);
    EXPECT_EQ(pair.MaxChangementsSite(Option), 2);
    EXPECT_EQ(pair.MaxChangementsSite(Salle), 20);
}

}  // namespace
