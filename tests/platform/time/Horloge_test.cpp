#include "platform/time/Horloge.h"

#include <gtest/gtest.h>

#include <ctime>
#include <thread>

// By it, whoever has asked for little passes first: on a busy machine a session must not answer for the others' work.
TEST(Horloge, LeTempsProcesseurNeCompteQueLeTravail) {
    auto exact = [] {
        timespec temps = {};
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &temps);
        return UInt64(temps.tv_sec) * FrequencePerformance + UInt64(temps.tv_nsec);
    };
    const UInt64 debut = TempsProcesseur(), debutExact = exact();
    UInt64 dernier = debut;
    for (int tour = 1; tour <= 5; ++tour) {
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
        while (exact() < debutExact + UInt64(tour) * 2'000'000) {
            const UInt64 temps = TempsProcesseur();
            ASSERT_GE(temps, dernier);
            dernier = temps;
        }
    }
    // It has slept for 25 ms. What a busy machine does between two readings may cost a fraction of one.
    EXPECT_NEAR(Double(TempsProcesseur() - debut), Double(exact() - debutExact), 5'000'000);
}
