/*
 * Checks the delays that TReprise gives between attempts, with a stopped clock moved by hand.
 */
#include "application/connection/Reprise.h"

#include <gtest/gtest.h>

#include <cmath>

#include "platform/time/Horloge.h"

namespace {

TEST(Reprise, DoubleJusquATrenteSecondesEtRepartApresUneMinuteDePublication) {
    HorlogeArretee horloge(46'000);
    TReprise reprise;
    for (Cardinal secondes : {1, 2, 4, 8, 16, 30, 30})
        EXPECT_EQ(reprise.ProchainDelaiMs(), secondes * 1000);
    // After 60 seconds published the series starts again at 1; with no time published it goes on,
    // to 2.
    for (auto [publiee, secondes] : {std::pair(59, 30u), {60, 1}, {0, 2}}) {
        reprise.DebutPublication();
        horloge.Avancer(publiee);
        EXPECT_EQ(reprise.ProchainDelaiMs(), secondes * 1000);
    }
}

TEST(Reprise, UnRefusVautUnQuartDHeureOuSaSuspension) {
    // Bloquer takes days: 0.25 makes 360 minutes. Zero, negative and NaN values fall back to 15,
    // and a huge one stops at 40 days.
    for (auto [jours, minutes] : {std::pair(0.0, 15u), {-46'000, 15}, {NAN, 15}, {0.25, 360}, {1e300, 40 * 1440}}) {
        TReprise reprise;
        reprise.Bloquer(jours);
        EXPECT_EQ(reprise.ProchainDelaiMs(), minutes * 60'000) << jours;
        EXPECT_EQ(reprise.ProchainDelaiMs(), 2000u);
    }
}

}  // namespace
