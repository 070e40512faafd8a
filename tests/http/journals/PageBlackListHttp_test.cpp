#include "http/journals/PageBlackListHttp.h"

#include <gtest/gtest.h>

#include "Dossier.h"
#include "Navigateur.h"
#include "http/journals/JournauxHttp.h"
#include "platform/time/Dates.h"
#include "platform/time/Horloge.h"

namespace {

// Its records are the test's own.
class TBlackListDEssai : public Implemente<TObjetInterfacable, IBlackListServeurHttp> {
public:
    void AjouterEvenementSurBlackList(const TOvConnexionHttp&, typeEvenementAccesSurSite) override {}
    bool EnBlackList(const TOvConnexionHttp&) override { return false; }
    void EffacerLaBlacklist() override {}
    void SetNombreDeTentativesAvantBlacklistage(Integer) override {}
    bool NecessaireEnregistrerEvenementSurDisque() const override { return false; }
    void EnregistrementEvenementSurDisque(VueChaine) override {}
    std::vector<const TypeEnregistrementBlackList*> GetEnregistrements() override {
        std::vector<const TypeEnregistrementBlackList*> resultat;
        for (auto& enregistrement : Enregistrements)
            resultat.push_back(&enregistrement);
        return resultat;
    }
    void Ajouter(VueChaine AIP, bool AEnBlackList, Integer AEntrees, TDateTime ADate) {
        TypeEnregistrementBlackList& e = Enregistrements.emplace_back();
        e.IpString = AIP;
        e.EnBlackList = AEnBlackList;
        e.NombreEntreeEnBlackList = AEntrees;
        e.DateDeDerniereConnexion = EnUtc(ADate);
        e.Acces[E_A_AuthentificationRefuse] = 3;
    }

    std::vector<TypeEnregistrementBlackList> Enregistrements;
};

// The rows of the page's tables, each with its colour.
constexpr std::string_view Lignes = R"script(
    return Array.from (document.querySelectorAll ("#Page TR"), ALigne => Array.from (ALigne.cells,
        ACellule => ACellule.textContent.trim ()).join (",") + ALigne.cells[0].bgColor).join (" | ");
)script";

struct PageBlackListHttp : testing::Test {
    std::string Voir(const Chaine& APage, std::string_view AScript) {
        RemplacerFichier(u"\\page.log", EnOctetsUtf8(APage));
        return ExecuterDansPage(u"\\page.log", AScript);
    }

    DossierDEssai Racine;
    TDateTime Jour = EncoderDate(2024, 3, 1);
    HorlogeArretee Horloge{Jour + EncoderHeure(14, 5)};
    Ref<TBlackListDEssai> BlackList = Creer<TBlackListDEssai>();
};

TEST_F(PageBlackListHttp, LesAdressesDuJour) {
    EXPECT_EQ(Voir(ComposerPageBlackListEnCours(*BlackList), "return document.querySelector ('.message').textContent;"),
              "Aucune IP connectée");

    BlackList->Ajouter(u"10.0.0.1", false, 0, Jour + 0.25);
    BlackList->Ajouter(u"\"\\</script>", false, 2, Jour + 0.5);
    BlackList->Ajouter(u"10.0.0.2", true, 1, Jour - 0.01);
    BlackList->Ajouter(u"10.0.0.3", true, 1, Jour);
    std::string page = Voir(ComposerPageBlackListEnCours(*BlackList), Lignes);
    EXPECT_EQ(page.substr(page.find('|') + 2),
              ",10.0.0.1,01/03/2024-06:00:00,0,0,0,3,0,0-0 | "
              ",\"\\&lt;/script&gt;,01/03/2024-12:00:00,0,0,0,3,0,2-0#FF8040 | "
              ",10.0.0.3,01/03/2024-00:00:00,0,0,0,3,0,1-0red");
}

TEST_F(PageBlackListHttp, UnJournalDInstantanes) {
    auto journal =
        Creer<TJournalHttpHtml>(u"Blacklist", u"\\Journal\\.log", true, 0, false, ComposerEnteteLog(true), PiedLog);
    constexpr VueChaine sessions =
        u"<HEAD>\r\n  <SCRIPT>\r\n"
        u"AjouterConnexion (\"1\", \"DUPONT\", \"10.0.0.1\", \"c\", \"o\", \"12\", \"34\");\r\n"
        u"AjouterConnexion (\"0\", \"\", \"10.0.0.2\", \"c\", \"o\", \"13\", \"1\");\r\n"
        u"AjouterNombreConnectes (\"1\", \"2\", \"3\", \"4\", \"5\", \"6\", \"7\", \"&nbsp;\", \"9\", \"10\");\r\n"
        u"</SCRIPT>";
    journal->Ecrire(ComposerInstantane(*BlackList, sessions));
    Horloge.Avancer(15 * 60);
    BlackList->Ajouter(u"10.0.0.1", false, 0, Jour + 0.25);
    journal->Ecrire(ComposerInstantane(*BlackList, u""));
    std::string vues = ExecuterDansPage(u"\\Journal\\2024-03-01.log", R"script(
        var champs = document.forms.Requete, vues = [];
        function voir () {
          AfficherPage ();
          vues.push (Array.from (document.querySelectorAll ("#Page TR"), l => l.textContent.replace (/\s+/g, " ").trim ())
            .filter (l => /[0-9]/.test (l) || /DUPONT/.test (l)).join (" / "));
        }
        voir ();
        champs.HeureDeb.value = "14"; champs.MinuteDeb.value = "0"; champs.HeureFin.value = "14";
        champs.MinuteFin.value = "10"; champs.Nom0.value = "DUPONT"; champs.Masquer.checked = true; voir ();
        return vues.join (" | ");
      )script");
    EXPECT_EQ(vues,
              "14H5version / Nombre d'utilisateurs connectés123 / Nombre de sessions utilisateurs en attente de "
              "connexion67 / "
              "10.0.0.2co131 / DUPONT10.0.0.1co1234 / 14H20version / 10.0.0.101/03/2024-06:00:00000300-0 | "
              "14H5version / Nombre d'utilisateurs connectés123 / Nombre de sessions utilisateurs en attente de "
              "connexion67 / "
              "DUPONT10.0.0.1co1234");
}

}  // namespace
