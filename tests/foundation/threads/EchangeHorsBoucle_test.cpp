/*
 * Checks that work launched on another thread hands its value or exception to a continuation on
 * the main loop, and that abandoned work hands back nothing. Continuations run only while the main
 * loop is being pumped, so the tests wait through a helper that does so instead of blocking.
 */
#include "foundation/threads/EchangeHorsBoucle.h"

#include <gtest/gtest.h>

#include "platform/Erreurs.h"

namespace {

bool Attendre(const std::function<bool()>& ACondition) {
    return TBoucle::Principale().AttendreQue(ACondition, 10'000);
}

TEST(EchangeHorsBoucle, LeResultatOuLErreurArriveSurLaBouclePrincipale) {
    TEchangeHorsBoucle echange;
    // A plain int is enough because both continuations run on the main thread.
    int suites = 0;
    echange.Lancer(
        [](std::stop_token) {
            EXPECT_FALSE(EstFilPrincipal());
            return std::make_unique<int>(7);
        },
        [&](std::future<std::unique_ptr<int>> AResultat) {
            EXPECT_TRUE(EstFilPrincipal());
            EXPECT_EQ(*AResultat.get(), 7);
            // The exchange is already free when its continuation runs, which allows the relaunch
            // below from inside it.
            EXPECT_FALSE(echange.EstEnCours());
            ++suites;
            echange.Lancer([](std::stop_token) { throw EAbort(u"non"); },
                           [&](std::future<void> AEchec) {
                               EXPECT_THROW(AEchec.get(), EAbort);
                               ++suites;
                           });
            EXPECT_TRUE(echange.EstEnCours());
        });
    EXPECT_TRUE(Attendre([&] { return suites == 2; }));
}

TEST(EchangeHorsBoucle, UnEchangeAbandonneNeRendRien) {
    std::atomic<int> arretes = 0;
    auto attendreLArret = [&](std::stop_token AArret) {
        while (!AArret.stop_requested())
            std::this_thread::yield();
        ++arretes;
    };
    auto jamais = [](std::future<void>) { ADD_FAILURE(); };
    {
        TEchangeHorsBoucle echange;
        echange.Lancer(attendreLArret, jamais);
        // The second launch abandons the first, and leaving the scope abandons the second, so two
        // workers see a stop request.
        echange.Lancer(attendreLArret, jamais);
    }
    EXPECT_TRUE(Attendre([&] { return arretes == 2; }));

    TEchangeHorsBoucle dernier, sourd;
    std::promise<void> fin;
    dernier.Lancer(attendreLArret, jamais);
    // This work ignores its stop token and ends only when the promise is fulfilled.
    sourd.Lancer([&](std::stop_token) { fin.get_future().wait(); }, jamais);
    const auto debut = std::chrono::steady_clock::now();
    TEchangeHorsBoucle::ToutAbandonner();
    // Checked without pumping the loop: the call above has waited for the worker that obeys, yet
    // did not wait endlessly for the deaf one.
    EXPECT_EQ(arretes, 3);
    EXPECT_FALSE(dernier.EstEnCours());
    EXPECT_LT(std::chrono::steady_clock::now() - debut, std::chrono::seconds(10));
    // The deaf worker uses this local promise by reference, so it must be released and finished
    // before the test returns.
    fin.set_value();
    EXPECT_TRUE(Attendre([&] { return !sourd.EstEnCours(); }));
}

}  // namespace
