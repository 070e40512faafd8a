/*
 * Drives the HTML event journal with a stopped clock and a folder of its own, then reads the page
 * back from disk or opens it in a browser. Each event is one script call in the page, and Lignes
 * extracts these calls for comparison. The tests filter events by category and level, move a full
 * page to a backup, cut writes short on a full disk and write from two threads. The last one goes
 * through TJournaux, which feeds both the page and the system's journal, captured here in Entrees.
 */
#include "serialisation/journals/JournalEvenements.h"

#include <gmock/gmock.h>

#include <thread>

#include "DisquePlein.h"
#include "Dossier.h"
#include "Navigateur.h"
#include "foundation/io/OvDirectory.h"
#include "platform/system/EventLogger.h"
#include "platform/time/Dates.h"
#include "platform/time/Horloge.h"

namespace {

constexpr VueChaine Fichier = u"\\d\\JournalEvenements\\Journal.log";
// The 7 milliseconds appear as ":7" in the events and as "_007" in the names of backups.
const TDateTime Matin = EncoderDate(2024, 3, 1) + EncoderHeure(8, 5, 9, 7);

// Members are built in this order and destroyed in reverse: the folder and the stopped clock are
// there before the journal and outlast it.
struct Evenements : testing::Test {
    DossierDEssai Dossier;
    HorlogeArretee Horloge{Matin};
    Ref<TJournalEvenementsHTML> Journal = Creer<TJournalEvenementsHTML>(u"\\d");

    Evenements() { Journal->AjouterCategorie(u"Base", u"Base de données", u"", true, 1, 1); }

    // The calls behind the page, without the process's number.
    static std::vector<std::string> Lignes(VueChaine AChemin = Fichier) {
        // A file that can't be read counts as an empty one, and gives no lines.
        Octets octets = LireFichier(AChemin).value_or(Octets());
        std::string texte(octets.begin(), octets.end());
        EXPECT_TRUE(texte.empty() || texte.starts_with("\uFEFF<HTML>\r\n"));
        // The process's number is part of the searched text, so only events written by this
        // process are found.
        const std::string debut = "\r\n<SCRIPT>AjouterEvenement (\"" + std::to_string(getpid()) + "\", ";
        std::vector<std::string> lignes;
        // The search resumes right after the opening text, not after the end of the call: the line
        // end that closes one event is also the one that opens the next.
        for (std::size_t i = texte.find(debut); i != texte.npos; i = texte.find(debut, i)) {
            i += debut.size();
            lignes.push_back(texte.substr(i, texte.find(");</SCRIPT>\r\n", i) - i));
        }
        return lignes;
    }
};

TEST_F(Evenements, SelonLeurCategorieEtLeurNiveau) {
    // Neither event is kept, the first for its unknown category, the second because its level 2
    // exceeds the 1 set for "Base"; the file isn't even created.
    Journal->Ecrire(u"Inconnue", u"", u"", u"", 0);
    Journal->Ecrire(u"Base", u"Informations", u"trop fin", u"", 2);
    EXPECT_FALSE(FichierExiste(Fichier));

    // The texts end up inside quotes in a script. Backslashes and quotes are escaped, each kind of
    // line end becomes \n, and "<" becomes \x3C, because a literal closing script tag would end
    // the script in the middle of the text.
    Journal->Ecrire(u"Base", u"Anomalie", u"C:\\x\r\n\"lue\"", u"</script>\r\n<!--\n'é'\r", 1);
    Journal->SetNiveauActivation(u"Base", 2);
    Journal->Ecrire(u"Base", u"Informations", u"fin", u"", 2);
    EXPECT_EQ(Journal->GetNomFichier(), Fichier);
    EXPECT_THAT(Lignes(),
                testing::ElementsAre(R"("Base de données", "Anomalie", "C:\\x\n\"lue\"", )"
                                     R"("\x3C/script>\n\x3C!--\n\'é\'\n", "01/03/2024", "08:05:09:7")",
                                     R"("Base de données", "Informations", "fin", "", "01/03/2024", "08:05:09:7")"));

    // The journal doesn't rely on the page it made earlier: the next event starts a new one, with
    // its head, which Lignes checks.
    SupprimerFichier(Fichier);
    Journal->Ecrire(u"Base", u"Informations", u"de nouveau", u"", 1);
    EXPECT_EQ(Lignes().size(), 1u);
}

TEST_F(Evenements, UnFichierPleinDevientUneSauvegarde) {
    constexpr VueChaine dossier = u"\\d\\JournalEvenements\\";
    auto sauvegardes = [&] { return TDirectory::GetFiles(dossier, u"Backup*"); };
    Chaine millionDeCaracteres(1'000'000, u'x');

    Journal->SetNbMaxSauvegardes(2);
    for (int i = 0; i < 4; ++i) {
        // One such event fills a page, so each later turn finds it full and moves it to a backup
        // before writing.
        Journal->Ecrire(u"Base", u"Informations", millionDeCaracteres, u"", 1);
        // The clock that the test has stopped isn't the files'.
        std::filesystem::last_write_time(CheminNatif(Fichier), std::filesystem::file_time_type(std::chrono::hours(i)));
        Horloge.Avancer(60);
    }
    // Pages were moved at 08:06, 08:07 and 08:08; with at most two backups, the one of 08:06 is
    // gone.
    EXPECT_EQ(sauvegardes(),
              (TableauChaine{u"Backup_01_03_24__08_07_09_007.log", u"Backup_01_03_24__08_08_09_007.log"}));
    std::vector<std::string> lignes = Lignes();
    ASSERT_EQ(lignes.size(), 2u);
    EXPECT_EQ(lignes[0],
              R"("Interne", "Informations", "Taille maximale atteinte", )"
              R"("Sauvegarde dans le fichier : Backup_01_03_24__08_08_09_007.log", "01/03/2024", "08:08:09:7")");
    // The page moved at 08:07 had itself been started after a move, so it holds the internal event
    // and one large one.
    EXPECT_EQ(Lignes(Chaine(dossier) + sauvegardes()[0]).size(), 2u);
}

TEST_F(Evenements, UnDisquePleinNAbimePasLaSuite) {
    auto ecrire = [&](VueChaine AInfos) { Journal->Ecrire(u"Base", u"Informations", AInfos, u"", 1); };
    {
        // The limit falls before the first event, so even the start of the page can't be written
        // whole.
        DisquePlein disque(1000);  // in the page before the events
        testing::internal::CaptureStderr();
        ecrire(u"perdu");
        ecrire(u"perdu aussi");
        const std::string dit = testing::internal::GetCapturedStderr();
        // Two events are lost, but the failure is reported only once.
        EXPECT_EQ(std::ranges::count(dit, '\n'), 1) << dit;
    }
    ecrire(u"un");
    {
        // There is room for 50 more bytes, less than an event needs. What was written of it
        // mustn't hide the next event, "deux", from the page.
        DisquePlein disque(std::filesystem::file_size(CheminNatif(Fichier)) + 50);
        ecrire(u"perdu");
    }
    ecrire(u"deux");
    std::vector<std::string> lignes = Lignes();
    ASSERT_EQ(lignes.size(), 2u);
    EXPECT_THAT(lignes[0], testing::HasSubstr("\"un\""));
    EXPECT_THAT(lignes[1], testing::HasSubstr("\"deux\""));
}

// The clock is stopped, so all 200 events must be identical. Comparing them with the first reveals
// a lost event as well as two that were mixed.
TEST_F(Evenements, EcritsDePlusieursFilsSansJamaisLever) {
    auto travail = [&] {
        for (int i = 0; i < 100; ++i)
            Journal->Ecrire(u"Base", u"Informations", u"0123456789", u"", 1);
    };
    std::thread fil(travail);
    travail();
    fil.join();
    std::vector<std::string> lignes = Lignes();
    EXPECT_EQ(lignes.size(), 200u);
    EXPECT_EQ(std::count(lignes.begin(), lignes.end(), lignes[0]), 200);

    // A file stands where the journal needs a folder, so nothing can be written or shown; both
    // calls must still return without throwing.
    RemplacerFichier(u"\\occupe", {});
    auto impossible = Creer<TJournalEvenementsHTML>(u"\\occupe");
    impossible->Ecrire(u"Interne", u"", u"perdu", u"", 1);
    impossible->Afficher();
}

TEST_F(Evenements, LaPageLesMontreDansUnNavigateur) {
    Journal->Ecrire(u"Base", u"Anomalie", u"</script><b>un</b>", u"", 1);
    Horloge.Avancer(60);
    Journal->Ecrire(u"Base", u"<i>", u"deux\r\nlignes", u"\"'&amp;", 1);
    Journal->Ecrire(u"Base", u"Anomalie", u"trois", u"", 1);
    Journal->Afficher();
    // The script records three views: all events, those of priority "<i>", and those up to
    // 08:05:09, which still includes the event written 7 milliseconds later. The latest minute
    // comes first, and events of the same moment keep their order. The result comes back escaped
    // once more, so the "&amp;" that was written reads "&amp;amp;", and the tags in the first
    // event prove to be shown as text.
    EXPECT_EQ(ExecuterDansPage(u"\\Temp\\Journal.html", R"script(
        var requete = document.forms.Requete, vues = [];
        function voir () {
          vues.push (Array.from (document.querySelectorAll ("#Liste TR:not(:first-child)"), function (ALigne) {
            return ALigne.bgColor + ALigne.cells[3].textContent + ALigne.cells[4].textContent;
          }).join (" "));
        }
        voir ();
        requete.Priorite.value = "<i>"; AfficherPage (); voir ();
        requete.Priorite.value = ""; requete.Fin.value = "2024-03-01T08:05:09"; AfficherPage (); voir ();
        return vues.join (" | ");
      )script"),
              "#FFFFFFdeux\nlignes\"'&amp;amp; #FFFFFFtrois&nbsp; #F3F3F3&lt;/script&gt;&lt;b&gt;un&lt;/b&gt;&nbsp;"
              " | #FFFFFFdeux\nlignes\"'&amp;amp; | #FFFFFF&lt;/script&gt;&lt;b&gt;un&lt;/b&gt;&nbsp;");
}

struct Entree {
    Chaine Message;
    TypeEvenementSysteme Type;
    Cardinal Numero;
    bool operator==(const Entree&) const = default;
};
// At namespace scope, so that the lambda given to DefinirDestination needs no capture.
std::vector<Entree> Entrees;

TEST(Journaux, LeJournalDuSystemeNumeroteLesCategories) {
    using enum TypeEvenementSysteme;
    DossierDEssai dossier;
    TEventLogger::DefinirDestination([](VueChaine AMessage, TypeEvenementSysteme AType, Cardinal ANumero) {
        Entrees.push_back({Chaine(AMessage), AType, ANumero});
    });
    auto journaux = Creer<TJournaux>(u"\\d");
    // Before CreerJournaux there is no journal to receive it: this event appears in neither result
    // below.
    journaux->Ecrire(u"Base", u"Anomalie", u"avant leur création", u"", 1);
    journaux->CreerJournaux();
    for (VueChaine categorie : {u"Application", u"Base", u"Sécurité"})
        journaux->AjouterCategorie(categorie, categorie, u"", true, 1, 1);

    journaux->Ecrire(u"Base", u"Informations", u"lue", u"détail", 5);
    journaux->Ecrire(u"Sécurité", u"EchecSecurite", u"a", u"", 1);
    // Switches off the system's journal alone: "tu" is missing from Entrees but is written to the
    // page.
    journaux->SetActif(GJE_Windows, false);
    journaux->Ecrire(u"Base", u"Informations", u"tu", u"", 1);
    journaux->SetActif(GJE_Windows, true);
    journaux->Ecrire(u"Inconnue", u"autre", u"", u"", 1);
    // The destination is set on the class, not on an object, and would otherwise remain after this
    // test.
    TEventLogger::DefinirDestination(nullptr);
    // "lue" arrives in spite of its level 5, which the page refuses. An unknown category gets the
    // number 0, and an unknown priority the type Erreur.
    EXPECT_EQ(Entrees, (std::vector<Entree>{{u"Base\r\nlue\r\ndétail\r\n", Information, 2},
                                            {u"Sécurité\r\na\r\n\r\n", EchecSecurite, 10},
                                            {u"Inconnue\r\n\r\n\r\n", Erreur, 0}}));
    EXPECT_EQ(journaux->GetNomFichier(GJE_HTML), Fichier);
    EXPECT_EQ(journaux->GetNomFichier(GJE_Windows), u"");
    // The page holds "a" and "tu"; "lue" exceeds its level and "Inconnue" isn't one of its
    // categories.
    EXPECT_EQ(Evenements::Lignes().size(), 2u);
}

}  // namespace
