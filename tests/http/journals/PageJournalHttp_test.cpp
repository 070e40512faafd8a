#include "http/journals/PageJournalHttp.h"

#include <gtest/gtest.h>

#include "Dossier.h"
#include "Navigateur.h"

namespace {

TEST(PageJournalHttp, TrieFiltreEtMarqueDansUnNavigateur) {
    DossierDEssai dossier;
    std::string page = EnUtf8(ComposerPageJournal(true)) + R"script(<SCRIPT>
AjouterEvenement ("9:59:59", "10.1.2.3 (#4)", "GET", "a", "404", "12_1", "", "", "");
AjouterEvenement ("10:00:00", "10.2.2.3 (#5)", "POST", "b", "200", "13_1", "", "", "\x3Cb>&amp;", "1.2.3.4");
AjouterEvenement ("10:00:30", "10.1.2.3 (#6)", "GET", "c", "200", "12_1", "", "", "", "");
</SCRIPT>)script";
    RemplacerFichier(u"\\page.log", OctetsDe(page));
    EXPECT_EQ(ExecuterDansPage(u"\\page.log", R"script(
        var champs = document.forms.Requete, vues = [];
        function voir () {
          AfficherPage ();
          vues.push (Array.from (document.querySelectorAll ("#Page TR:not(:first-child)"), function (ALigne) {
            return ALigne.cells[4].textContent + (ALigne.bgColor === "#FFFFFF" ? "" : "*") +
              Array.from (ALigne.cells[0].querySelectorAll ("SPAN"), c => c.style.background).join ("+");
          }).join (" "));
        }
        voir ();
        vues.push (document.querySelectorAll ("#Page TR")[2].cells[9].textContent);
        champs.Trier.selectedIndex = 4; voir ();
        champs.HeureDeb.value = "10"; voir ();
        champs.MinuteDeb.value = "0"; voir ();
        champs.HeureDeb.value = "";
        champs.IP0.value = "10.1.*"; champs.IP1.value = "10.1.2.3"; champs.IP2.value = "10.1.2.3 (#4)";
        champs.Statut3.value = "404"; champs.NumeroConnexion1.value = "13_1"; voir ();
        champs.NumeroConnexion1.value = ""; champs.Masquer.checked = true; voir ();
        champs.IP0.value = champs.IP1.value = champs.IP2.value = champs.Statut3.value = "";
        champs.NumeroConnexion0.value = "13"; champs.NumeroConnexion1.value = "1"; voir ();
        return vues.join (" | ");
      )script"),
              "a b* c* | &lt;b&gt;&amp;amp; | b c a* | b c a* | b c | bpurple cgreen a*green+blue+gray | "
              "cgreen a*green+blue+gray | bgreen");
}

}  // namespace
