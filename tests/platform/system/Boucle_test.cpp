/*
 * Drives a message loop by hand through posted tasks, timers, descriptor watches, an idle handler,
 * nested waits and the stop, then checks the date and clock functions. A test builds its own loop,
 * posts lambdas that write to its locals by reference, and turns the loop with TraiterMessage, or
 * with TraiterMessageEnAttente where finding nothing to do is an answer in itself. The order of
 * posts and turns is what gets checked, so neither can be shuffled. Timers run on a stopped clock;
 * sleeps and wait limits take real time.
 */
#include "platform/system/Boucle.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <unistd.h>

#include <thread>

#include "platform/Erreurs.h"
#include "platform/system/TravailEnCours.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"
#include "platform/time/Horloge.h"

namespace {

TEST(Boucle, UnMessageParTour) {
    TBoucle boucle;
    std::string journal;
    EXPECT_TRUE(boucle.EstVide());
    boucle.Poster([&] { journal += 'a'; });
    boucle.Poster([&] { journal += 'b'; });
    EXPECT_FALSE(boucle.EstVide());
    // A turn runs one task and leaves the other queued, which is why the journal reads "a" here
    // and not "ab". The third call finds the queue empty and returns false.
    EXPECT_TRUE(boucle.TraiterMessageEnAttente());
    EXPECT_EQ(journal, "a");
    EXPECT_TRUE(boucle.TraiterMessageEnAttente());
    EXPECT_FALSE(boucle.TraiterMessageEnAttente());
    EXPECT_EQ(journal, "ab");
}

TEST(Boucle, UnFilPosteEtUnFilArrete) {
    TBoucle boucle;
    int recus = 0;
    bool inactive = false;
    // The assignment binds tighter than the comma, so the handler notes that it was called and
    // then returns false.
    boucle.DefinirInactivite([&] { return inactive = true, false; });
    // The plain int needs no lock: the other thread just posts, and the increments run on the
    // thread that turns the loop.
    std::thread fil([&] {
        for (int i = 0; i < 100; ++i)
            boucle.Poster([&] { ++recus; });
        // Quitter is posted rather than called, so it runs after the hundred tasks queued before
        // it. Called directly, it could end the loop while some were still waiting, and recus
        // would fall short of 100.
        boucle.Poster([&] { boucle.Quitter(3); });
    });
    while (!boucle.EstTerminee())
        boucle.TraiterMessage();
    fil.join();
    EXPECT_EQ(recus, 100);
    EXPECT_EQ(boucle.CodeSortie(), 3);
}

// The clock moves by Avancer, in seconds, while the timer is set in milliseconds: after Avancer(1)
// a timer of 1000 is due.
TEST(Boucle, LesMinuteriesSuiventLHorloge) {
    HorlogeArretee horloge(EncoderDate(2026, 9, 1));
    TBoucle boucle;
    int coups = 0;
    TMinuterie minuterie(boucle, [&] { ++coups; });
    minuterie.Demarrer(1000, true);
    EXPECT_FALSE(boucle.TraiterMessageEnAttente());
    horloge.Avancer(1);
    EXPECT_TRUE(boucle.TraiterMessageEnAttente());
    horloge.Avancer(0.9);
    // Restarting drops the 0.9 s already waited. The clock reads 1.9 s, so the timer is now due at
    // 2.9 s; the next advance stops at 2.8 s and nothing fires.
    minuterie.Demarrer(1000);  // anew, and once
    horloge.Avancer(0.9);
    EXPECT_FALSE(boucle.TraiterMessageEnAttente());
    // The clock is now far past the due time, at 7.8 s, yet there is a single shot, and the timer
    // is then inactive because it was not started as a repeating one.
    horloge.Avancer(5);
    EXPECT_TRUE(boucle.TraiterMessageEnAttente());
    EXPECT_FALSE(boucle.TraiterMessageEnAttente());
    EXPECT_EQ(coups, 2);
    EXPECT_FALSE(minuterie.EstActive());
}

TEST(Boucle, UnDescripteurSeTaitQuandPersonneNAttend) {
    int paire[2];
    ASSERT_EQ(socketpair(AF_UNIX, SOCK_STREAM, 0, paire), 0);
    TBoucle boucle;
    std::string recu;
    std::unique_ptr<TSurveillance> surveillance;
    surveillance = std::make_unique<TSurveillance>(boucle, paire[0], [&](bool ALisible, bool) {
        char c;
        EXPECT_TRUE(ALisible);
        // One byte is read per call, so the handler runs three times: 'a', 'b', then a read of 0
        // because the peer is closed. That last call destroys the watch it is running from.
        if (read(paire[0], &c, 1) == 1)
            recu += c;
        else
            surveillance = nullptr;  // from its own handler
    });
    surveillance->Attendre(true, false);
    ASSERT_EQ(write(paire[1], "ab", 2), 2);
    close(paire[1]);
    EXPECT_TRUE(boucle.TraiterMessageEnAttente());
    // 'b' and the end of the stream are still unread, but a watch that waits for nothing must not
    // count as work, so the loop is empty.
    surveillance->Attendre(false, false);
    EXPECT_TRUE(boucle.EstVide());
    surveillance->Attendre(true, false);
    // This ends because the handler drops the watch. A closed peer stays readable, so a watch left
    // in place would keep every turn busy.
    while (boucle.TraiterMessageEnAttente()) {
    }
    EXPECT_EQ(recu, "ab");
    EXPECT_FALSE(surveillance);
    close(paire[0]);
}

// AttendreQue turns the same loop from inside a task, so the inner task runs before the outer one
// has returned. One outer TraiterMessage covers both waits.
TEST(Boucle, UnAppelSynchroneTourneLaMemeBoucle) {
    TBoucle boucle;
    bool reponse = false, imbriquee = false;
    boucle.Poster([&] {
        boucle.Poster([&] {
            imbriquee = boucle.EstImbriquee();
            reponse = true;
        });
        // The limit is generous because the wait ends as soon as the condition holds. The next
        // wait has a condition that is never true, so it must run out and return false.
        EXPECT_TRUE(boucle.AttendreQue([&] { return reponse; }, 10'000));
        EXPECT_FALSE(boucle.AttendreQue([] { return false; }, 5));
    });
    EXPECT_TRUE(boucle.TraiterMessage());
    EXPECT_TRUE(imbriquee);
    EXPECT_FALSE(boucle.EstImbriquee());
}

TEST(Boucle, UnAppelSynchroneSurvitAUnEchecEtrangerMaisPasAUnArret) {
    TBoucle boucle;
    bool arretee = false;
    boucle.Poster([&] {
        bool repondu = false;
        // The failing task runs inside the wait of another one. Its message goes to stderr and the
        // wait goes on to the next task, instead of the exception unwinding through a caller that
        // has nothing to do with it.
        boucle.Poster([] { throw Exception(u"tâche étrangère"); });
        boucle.Poster([&] { repondu = true; });
        testing::internal::CaptureStderr();
        EXPECT_TRUE(boucle.AttendreQue([&] { return repondu; }, 10'000));
        EXPECT_EQ(testing::internal::GetCapturedStderr(), "tâche étrangère\n");
        EXPECT_FALSE(boucle.EstImbriquee());
        // The stop arrives during the second wait, whose condition can't come true. The wait gives
        // up, the outer task finishes, and the exit code is still 4 afterwards.
        boucle.Poster([&] { boucle.Quitter(4); });
        arretee = !boucle.AttendreQue([] { return false; }, 10'000);
    });
    while (!boucle.EstTerminee())
        boucle.TraiterMessage();
    EXPECT_TRUE(arretee);
    EXPECT_EQ(boucle.CodeSortie(), 4);
}

TEST(Boucle, UnHandlerPeutEnFaireTaireUnAutre) {
    int tubes[2][2];
    TBoucle boucle;
    std::unique_ptr<TSurveillance> surveillances[2];
    int appels = 0;
    for (int i = 0; i < 2; ++i) {
        // Both pipes hold a byte before the first turn, so both watches are ready together. The
        // bytes are never read: a watch that survived would be called again.
        ASSERT_EQ(pipe(tubes[i]), 0);
        ASSERT_EQ(write(tubes[i][1], "a", 1), 1);
        // Whichever comes first ends both watches, its own included.
        surveillances[i] = std::make_unique<TSurveillance>(boucle, tubes[i][0], [&](bool, bool) {
            ++appels;
            for (auto& surveillance : surveillances)
                surveillance = nullptr;
        });
        surveillances[i]->Attendre(true, false);
    }
    EXPECT_TRUE(boucle.TraiterMessage());
    EXPECT_TRUE(boucle.EstVide());
    EXPECT_FALSE(boucle.TraiterMessageEnAttente());
    // One call, although the loop may have found both descriptors ready in the same turn: a watch
    // destroyed meanwhile must not be called.
    EXPECT_EQ(appels, 1);
    for (auto& tube : tubes) {
        close(tube[0]);
        close(tube[1]);
    }
}

TEST(Boucle, LInactivitePrecedeLAttenteEtPeutSeRemplacer) {
    TBoucle boucle;
    std::string journal;
    // The handler replaces itself and afterwards still reads its own captured string, so the loop
    // has to keep the running handler alive until it returns.
    boucle.DefinirInactivite([&, nom = std::string("première ")] {
        boucle.DefinirInactivite([&] {
            journal += "seconde ";
            boucle.Poster([&] { journal += "tâche "; });
            return false;
        });
        journal += nom;
        return true;
    });
    // Returning true makes the turn come back without waiting and without a message. On the second
    // turn the new handler posts a task and returns false, and that task must be seen before the
    // loop goes to sleep.
    EXPECT_FALSE(boucle.TraiterMessage());
    EXPECT_TRUE(boucle.TraiterMessage());
    EXPECT_EQ(journal, "première seconde tâche ");
}

TEST(Boucle, UneMinuterieSeRelanceDansSonHandlerSansAffamerLesTaches) {
    TBoucle boucle;
    int coups = 0;
    std::optional<TMinuterie> minuterie;
    minuterie.emplace(boucle, [&] {
        // A delay of 0 makes the timer due again at once, 99 times over; the hundredth shot
        // destroys it from its own handler.
        if (++coups < 100)
            minuterie->Demarrer(0);
        else
            minuterie.reset();
    });
    minuterie->Demarrer(0);
    int coupsAvantLaTache = 0;
    boucle.Poster([&] { coupsAvantLaTache = coups; });
    while (boucle.TraiterMessageEnAttente()) {
    }
    // The task was posted after the timer started and may be overtaken by two shots at most. A
    // loop that served due timers first would let all hundred pass.
    EXPECT_LE(coupsAvantLaTache, 2);
    EXPECT_EQ(coups, 100);
    EXPECT_FALSE(minuterie);
}

TEST(Dates, AllerEtRetour) {
    // Day 0 is 30 December 1899, a Saturday, and weekdays count from Monday as 1. Whole days are
    // exact in a double, so the values are compared with plain equality.
    struct {
        int Annee, Mois, Jour;
        double Valeur;
        int JourSemaine;
    } cas[] = {{1899, 12, 30, 0, 6},
               {1899, 12, 29, -1, 5},
               {2000, 2, 29, 36585, 2},
               {2026, 9, 1, 46266, 2},
               {1, 1, 1, -693593, 1}};
    for (auto& c : cas) {
        EXPECT_EQ(EncoderDate(c.Annee, c.Mois, c.Jour), c.Valeur);
        int annee, mois, jour;
        DecoderDate(c.Valeur, annee, mois, jour);
        EXPECT_EQ(std::tuple(annee, mois, jour), std::tuple(c.Annee, c.Mois, c.Jour));
        EXPECT_EQ(JourDeLaSemaine(c.Valeur), c.JourSemaine) << c.Valeur;
    }
    // The day before 1899 ended, six hours later: the whole part goes back while the time goes on.
    EXPECT_EQ(EnMillisecondes(-1.25), -18 * 3'600'000);
    EXPECT_EQ(DepuisMillisecondes(-18 * 3'600'000), -1.25);
    // -1.25 is 29 December at 06:00, 18 hours before day 0 (-24 + 6). Seven hours less gives 23:00
    // on the 28th, so the borrow crosses a day on the negative side.
    EXPECT_EQ(FormaterDate(u"dd/mm/yyyy hh:nn", DepuisMillisecondes(EnMillisecondes(-1.25) - 7 * 3'600'000)),
              u"28/12/1899 23:00");
    // Month 14 runs over into the next year instead of being refused; DateValide is the one that
    // says no.
    EXPECT_EQ(EncoderDate(2025, 14, 1), EncoderDate(2026, 2, 1));
    EXPECT_FALSE(DateValide(2026, 2, 29));
}

TEST(Dates, Modeles) {
    TDateTime date = EncoderDate(2026, 9, 1) + EncoderHeure(8, 5, 3, 7);
    EXPECT_EQ(FormaterDate(u"dd/mm/yyyy hh:nn:ss:zzz", date), u"01/09/2026 08:05:03:007");
    // "mm" means minutes here because it follows an hour, whereas after "dd/" it is the month.
    // Quoted parts are copied as they are.
    EXPECT_EQ(FormaterDate(u"dddd d mmmm yy 'à' h'h'mm", date), u"mardi 1 septembre 26 à 8h05");
}

TEST(Horloge, LHeureLocaleRevientAUtc) {
    HorlogeArretee horloge(EncoderDate(2026, 9, 1) + 0.5);
    EXPECT_DOUBLE_EQ(Maintenant(), EncoderDate(2026, 9, 1) + 0.5);
    // The tolerance is in days: 1e-9 of a day is under a tenth of a millisecond.
    EXPECT_NEAR(EnUtc(Maintenant()), MaintenantUtc(), 1e-9);
}

TEST(Horloge, LesChangementsDHeure) {
    // The value is copied into a string since setenv may invalidate the pointer that getenv
    // returned.
    std::string avant = std::getenv("TZ") ? std::getenv("TZ") : "";
    setenv("TZ", "CET-1CEST,M3.5.0,M10.5.0/3", 1);
    tzset();
    // Minutes count from midnight in UTC. On 29 March, 59 gives 01:59 and 60 gives 03:00. On 25
    // October, 30 and 90 both give 02:30 local, and reading that back chooses the later one, 90.
    // The 1850 case crosses midnight where day numbers are negative.
    struct {
        int Annee, Mois, Jour, Minutes;
        VueChaine Locale;
        int MinutesRelues;
    } cas[] = {
        {2026, 3, 29, 59, u"29/03/2026 01:59", 59},  {2026, 3, 29, 60, u"29/03/2026 03:00", 60},
        {2026, 10, 25, 30, u"25/10/2026 02:30", 90},  // comes twice
        {2026, 10, 25, 90, u"25/10/2026 02:30", 90}, {1850, 1, 15, 1410, u"16/01/1850 00:30", 1410},
    };
    for (auto& c : cas) {
        Int64 minuit = EnMillisecondes(EncoderDate(c.Annee, c.Mois, c.Jour));
        TDateTime locale = EnLocale(DepuisMillisecondes(minuit + c.Minutes * 60'000));
        EXPECT_EQ(FormaterDate(u"dd/mm/yyyy hh:nn", locale), c.Locale);
        EXPECT_EQ(EnMillisecondes(EnUtc(locale)) - minuit, c.MinutesRelues * 60'000) << EnUtf8(c.Locale);
    }
    // The zone belongs to the whole process, so it is put back for the tests that follow, and
    // tzset makes the C library read it again.
    avant.empty() ? unsetenv("TZ") : setenv("TZ", avant.c_str(), 1);
    tzset();
}

TEST(Boucle, CeQuiEstPosteHorsAttentePasseApresElleEtDansLOrdre) {
    TBoucle boucle;
    std::string faits;
    boucle.PosterHorsAttente([&] { faits += 'a'; });
    // 'b' is posted from within the wait and 'a' before it. Both are held back until the wait is
    // over, so the wait runs out with nothing done.
    boucle.Poster([&] { boucle.PosterHorsAttente([&] { faits += 'b'; }); });
    EXPECT_FALSE(boucle.AttendreQue([&] { return !faits.empty(); }, 20));

    // The task posts itself again on each run, so the ordinary queue never empties. The held tasks
    // must still get their turn within ten.
    std::function<void()> occuper = [&] { boucle.Poster(occuper); };
    occuper();
    for (int tour = 0; tour < 10; ++tour)
        boucle.TraiterMessage();
    EXPECT_EQ(faits, "ab");
}

TEST(Boucle, QuiLaTientTropLongtempsEstNomme) {
    auto tenir = [](int AMs) { std::this_thread::sleep_for(std::chrono::milliseconds(AMs)); };
    // Runs the work as a single task and returns what that turn wrote to stderr.
    auto lignes = [](const std::function<void(TBoucle&)>& ATravail) {
        TBoucle boucle;
        testing::internal::CaptureStderr();
        boucle.Poster([&] { ATravail(boucle); });
        boucle.TraiterMessage();
        return testing::internal::GetCapturedStderr();
    };
    EXPECT_THAT(lignes([&](TBoucle&) { tenir(101); }),
                testing::ContainsRegex("tenue pendant [0-9]+ ms : .*Boucle.*lambda"));
    // The one who waits isn't named for what runs meanwhile.
    EXPECT_THAT(lignes([&](TBoucle& ABoucle) {
                    NommerTravailEnCours(u"l'attente");
                    ABoucle.Poster([&] {
                        NommerTravailEnCours(u"le calcul");
                        tenir(101);
                    });
                    // The wait outlasts the 101 ms task, so the outer task has been running even
                    // longer than the one that gets reported.
                    EXPECT_FALSE(ABoucle.AttendreQue([] { return false; }, 150));
                }),
                testing::AllOf(testing::HasSubstr(" : le calcul"), testing::Not(testing::HasSubstr("l'attente"))));
}

TEST(Boucle, LePremierSignalArreteEnOrdreEtLeSecondQuitte) {
    TBoucle boucle;
    bool demande = false;
    boucle.DefinirArretOrdonne([&] { demande = true; });
    boucle.DemanderArret();
    EXPECT_TRUE(boucle.AttendreQue([&] { return demande; }, 10'000));
    EXPECT_FALSE(boucle.EstTerminee());
    // The first request went through the handler and left the loop running. The second ends it at
    // once, with no turn in between.
    boucle.DemanderArret();
    EXPECT_TRUE(boucle.EstTerminee());
}

}  // namespace
