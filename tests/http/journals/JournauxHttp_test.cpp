#include "http/journals/JournauxHttp.h"

#include <gmock/gmock.h>
#include <sys/resource.h>

#include <csignal>

#include "Dossier.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"
#include "platform/time/Horloge.h"

namespace {

struct JournauxHttp : testing::Test {
    std::string Lire() { return std::string(TexteDe(LireFichier(u"\\Journal\\2024-03-01.log").value_or(Octets()))); }

    DossierDEssai Racine;
    HorlogeArretee Horloge{EncoderDate(2024, 3, 1) + EncoderHeure(9, 5, 7, 42)};
};

TEST_F(JournauxHttp, UneLigneDitQuand) {
    auto journal = Creer<TJournalHttpPeriodiqueSimple>(u"Saisie", u"\\Journal\\.log", false, 5, true, true);
    journal->SetActif(false);
    journal->SetActif(true);
    journal->Ecrire(u"été");
    journal->SetActif(false);
    EXPECT_EQ(Lire(),
              "01/03/2024 09:05:07:042 : Trace activée\r\n"
              "01/03/2024 09:05:07:042 : été\r\n"
              "01/03/2024 09:05:07:042 : Trace désactivée\r\n");
}

TEST_F(JournauxHttp, UnePageEstEntiereApresChaqueEntree) {
    auto creer = [] {
        return Creer<TJournalHttpHtml>(u"Page", u"\\Journal\\.log", true, 0, false, u"<P>", u"</P>\r\n<!--é-->");
    };
    creer()->Ecrire(u"un");
    auto journal = creer();
    journal->Ecrire(u"deux");
    const std::string fin = "</P>\r\n<!--é-->\r\n";
    EXPECT_EQ(Lire(), "<P>\r\nun\r\ndeux\r\n" + fin);

    // The disk is full in the middle of an entry.
    std::signal(SIGXFSZ, SIG_IGN);
    rlimit avant;
    getrlimit(RLIMIT_FSIZE, &avant);
    rlimit limite = {Lire().size() + 5, avant.rlim_max};
    setrlimit(RLIMIT_FSIZE, &limite);
    journal->Ecrire(Chaine(40, u'x'));
    setrlimit(RLIMIT_FSIZE, &avant);
    EXPECT_EQ(Lire(), "<P>\r\nun\r\ndeux\r\n" + fin);
    journal->Ecrire(u"trois");
    EXPECT_EQ(Lire(), "<P>\r\nun\r\ndeux\r\ntrois\r\n" + fin);
}

}  // namespace
