/*
 * Checks how the midday meal, a start, an end and a duration counted in places, follows the grid
 * of the day. FBloc is built on FLibelles, itself built on FTemps, so a grid set in FTemps reaches
 * the others. Initialiser gives defaults, ControlerValeurs corrects what doesn't fit, and
 * ConvertirPlaces rescales.
 */
#include "objects/parameters/ParametresSy_DemiPension.h"

#include <gmock/gmock.h>

#include "TemoinDeBloc.h"

namespace {

using testing::ElementsAre;

class ParametresDemiPension : public testing::Test {
protected:
    void DefinirGrille(Integer APlaces, Integer AHeures) {
        FTemps.PlacesParJour = APlaces;
        FTemps.HeuresParJour = AHeures;
    }
    std::array<Integer, 3> Repas() const { return {FBloc.Debut, FBloc.Fin, FBloc.Duree}; }

    TParametresTemps FTemps;
    TParametresLibelleHeure FLibelles{FTemps};
    TParametresDemiPension FBloc{FLibelles};
};

TEST_F(ParametresDemiPension, ParDefaut) {
    // The defaults lie an hour either side of the middle: 20 places in 10 hours make 2 an hour, so
    // 10 - 2 = 8 and 10 + 2 = 12. In the last case an hour is less than a place, and the duration
    // is still 1.
    struct {
        Integer Places, Heures;
        std::array<Integer, 3> Repas;
    } const cas[] = {{20, 10, {8, 12, 2}}, {8, 8, {3, 5, 1}}, {40, 10, {16, 24, 4}}, {4, 8, {2, 3, 1}}};
    for (auto& [places, heures, repas] : cas) {
        DefinirGrille(places, heures);
        FBloc.Initialiser();
        EXPECT_EQ(Repas(), repas) << places;
    }
    EXPECT_EQ(FBloc.GenresRessources.Get().EnBits(), 47);
}

TEST_F(ParametresDemiPension, CeQuiTientDansLaGrilleReste) {
    // Three places don't fit between 9 and 11: the duration becomes an hour, 2, or 1 when an hour
    // of 4 places doesn't fit either. An end past the grid comes back to 19, the last of 20 places
    // counted from 0.
    struct {
        Integer Places, Heures;
        std::array<Integer, 3> Avant, Apres;
    } const cas[] = {
        {20, 10, {9, 11, 2}, {9, 11, 2}},   {20, 10, {9, 11, 3}, {9, 11, 2}},  {20, 5, {9, 11, 3}, {9, 11, 1}},
        {20, 10, {11, 11, 1}, {11, 12, 1}}, {20, 10, {15, 9, 1}, {15, 17, 1}}, {20, 10, {18, 25, 1}, {18, 19, 1}},
    };
    for (auto& [places, heures, avant, apres] : cas) {
        DefinirGrille(places, heures);
        FBloc.Debut = avant[0];
        FBloc.Fin = avant[1];
        FBloc.Duree = avant[2];
        FBloc.PlaceDemiJournee = 21;
        FBloc.Activation = true;
        FBloc.ControlerValeurs();
        EXPECT_EQ(Repas(), apres) << avant[0] << " " << avant[1] << " " << avant[2];
        EXPECT_EQ(FBloc.PlaceDemiJournee, 10);
        EXPECT_TRUE(FBloc.Activation);
    }
}

TEST_F(ParametresDemiPension, UneAutreDureeDesPlaces) {
    FBloc.Initialiser();
    FBloc.PlaceDemiJournee = 9;
    FBloc.ConvertirPlaces(4, 2);
    EXPECT_EQ(Repas(), (std::array{16, 24, 4}));
    EXPECT_EQ(FBloc.PlaceDemiJournee, 18);
    FBloc.PlaceDemiJournee = 9;
    // 9 * 1 / 2 gives 4, as the half is dropped. Initialiser below leaves this place alone.
    FBloc.ConvertirPlaces(1, 2);
    EXPECT_EQ(FBloc.PlaceDemiJournee, 4);
    FBloc.Initialiser();
    EXPECT_EQ(FBloc.PlaceDemiJournee, 4);
}

TEST_F(ParametresDemiPension, PlaceMidi) {
    FLibelles.Initialiser();
    EXPECT_EQ(FBloc.PlaceMidi(), 8);
    FLibelles.GenererLibelles(0, u"13");
    // With labels starting at 13, no noon is found and the middle of the day serves.
    EXPECT_EQ(FBloc.PlaceMidi(), 10);
    FTemps.PlacesParJour = 1'000;
    EXPECT_EQ(FBloc.PlaceMidi(), 500);
}

TEST_F(ParametresDemiPension, UnePauseArriveChezLePair) {
    TParametresDemiPension pair{FLibelles};
    auto temoin = CreerUnique<TTemoinDeBloc>(FBloc);
    temoin->Pair = &pair;
    FBloc.Pauses[1].Active = true;
    FBloc.Pauses[1].Active = true;
    FBloc.Pauses[3].Place = 15;
    EXPECT_THAT(temoin->Entendu(), ElementsAre("copie", "envoi 9", "copie", "envoi 10"));
    for (int i = 0; i < 4; ++i) {
        EXPECT_EQ(pair.Pauses[i].Active, i == 1);
        EXPECT_EQ(pair.Pauses[i].Place, i == 3 ? 15 : 0);
    }
}

}  // namespace
