#include <gmock/gmock.h>

#include "Dossier.h"
#include "Navigateur.h"
#include "Programme.h"
#include "platform/network/TransfertHttp.h"
#include "platform/time/Dates.h"
#include "platform/time/Horloge.h"

namespace {

TEST(Journaux, LAdministrateurOuvreTrieEtFiltreCeluiDuJour) {
    setenv("no_proxy", "*", 1);
    DossierDEssai dossier;
    ProgrammeDEssai programme;
    ASSERT_EQ(programme.Notification(), "READY=1") << programme.Journal();
    auto demander = [](VueChaine AChemin, VueChaine AEntetes = {}) {
        ReponseHttp reponse = TransfererHttp({.Serveur = u"127.0.0.1",
                                              .Port = ProgrammeDEssai::Port(),
                                              .Chemin = Chaine(AChemin),
                                              .Entetes = Chaine(AEntetes)});
        return EnUtf8(reponse.Statut) + std::string(TexteDe(reponse.Corps));
    };
    EXPECT_THAT(demander(u"/log.html", u"User-Agent: \"'</script><script>alert (1)</script>"),
                testing::HasSubstr("<a href=/log.html?n=Evenements>"));
    EXPECT_THAT(demander(u"/%22%20</script>\\"), testing::StartsWith("404"));

    Chaine jour = FormaterDate(u"yyyy-mm-dd", Maintenant());
    // Lines are written a moment later.
    Chaine fichier = u"\\Journaux\\ServeurHttp\\ServeurHttp\\Evenements\\" + jour + u".log";
    auto estEcrit = [&] {
        Octets contenu = LireFichier(fichier).value_or(Octets());
        return TexteDe(contenu).find("\"404\"") != std::string_view::npos;
    };
    for (int essai = 0; essai < 6000 && !estEcrit(); ++essai)
        usleep(10'000);
    std::string page = demander(u"/log.html?n=Evenements&d=" + jour);
    RemplacerFichier(u"\\journal.html", OctetsDe(std::string_view(page).substr(3)));
    EXPECT_EQ(ExecuterDansPage(u"\\journal.html", R"script(
        var champs = document.forms.Requete, vues = [];
        function voir () {
          AfficherPage ();
          vues.push (Array.from (document.querySelectorAll ("#Page TR:not(:first-child)"),
                                 ALigne => ALigne.cells[4].textContent).join (" "));
        }
        champs.Trier.selectedIndex = 3; voir ();
        champs.Statut0.value = "404"; champs.Masquer.checked = true; voir ();
        return vues.join (" | ");
      )script"),
              "\\?22?20?\\script?\\ \\log.html | \\?22?20?\\script?\\");
    EXPECT_EQ(programme.Arreter(SIGTERM), 0);
}

}  // namespace
