/*
 * Checks work that runs in a process of its own, on the memory as it was when the object was
 * built, and hands its bytes back through Attendre. A failure there, a sudden exit or a stop
 * request comes back as an exception.
 */
#include "platform/system/Instantane.h"

#include <gtest/gtest.h>
#include <sys/socket.h>

#include <thread>

#include "platform/Erreurs.h"

namespace {

// Puts both outcomes in one string, so a test can compare a result or a refusal alike.
std::string Attendre(TInstantane& AInstantane, std::stop_token AArret = {}) {
    try {
        Octets reponse = AInstantane.Attendre(AArret);
        return {reponse.begin(), reponse.end()};
    } catch (const Exception& e) {
        return std::string("refus: ") + e.what();
    }
}

TEST(Instantane, VoitLaMemoireDuMoment) {
    Octets donnees(5'000'000, 'a');
    TInstantane copie([&] { return donnees; });
    donnees.assign(donnees.size(), 'b');
    EXPECT_EQ(Attendre(copie), std::string(donnees.size(), 'a'));
}

TEST(Instantane, UnTravailInacheveNeRepondRien) {
    constexpr const char* interrompu = "refus: Le travail a été interrompu avant sa fin.";
    TInstantane refuse([]() -> Octets { throw Exception(u"Été"); });
    EXPECT_EQ(Attendre(refuse), "refus: Été");
    TInstantane tombe([]() -> Octets { _exit(SIGSEGV); });
    EXPECT_EQ(Attendre(tombe), interrompu);

    int lien[2];
    ASSERT_EQ(socketpair(AF_UNIX, SOCK_STREAM, 0, lien), 0);
    TInstantane sansFin([]() -> Octets {
        for (;;)
            pause();
    });
    // The read below returns 0 once no process holds the other end, so the endless child must not
    // have kept its inherited copy.
    close(lien[0]);
    char octet;
    EXPECT_EQ(read(lien[1], &octet, 1), 0);  // the peer learns of the end at once
    close(lien[1]);
    std::stop_source arret;
    std::jthread fil([&] { arret.request_stop(); });
    EXPECT_EQ(Attendre(sansFin, arret.get_token()), interrompu);
}

}  // namespace
