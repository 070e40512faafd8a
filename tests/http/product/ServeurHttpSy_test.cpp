#include "http/product/ServeurHttpSy.h"

#include <gmock/gmock.h>

#include "ClientTcp.h"
#include "Dossier.h"
#include "Navigateur.h"
#include "platform/time/Dates.h"

namespace {

using testing::HasSubstr;
using testing::Not;

// A treatment that tells the journal who asked, as those of the web spaces do.
class TPage : public TTraitementRequeteHttp {
    void ComposerReponse(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) override {
        AConnexion.ComposerInformationsLog(12, u"1", u"", AConnexion.GetParametre("f"));
        AReponse.Corps = u"é" + AConnexion.GetParametre("f");
    }
};

class ServeurHttpSy : public testing::Test {
protected:
    ServeurHttpSy() { Demarrer(); }
    void Demarrer() {
        Serveur = nullptr;
        auto persistance = Creer<TPersistanceParametresApplicatif>(u"\\essai.xcfg");
        auto parametres = Creer<TParametresServeurHttp>(persistance);
        parametres->SetPort(u"0");
        Serveur = Creer<TServeurHttpSy>(persistance, parametres, Boucle);
        Serveur->Aiguilleur.AjouterLienUrl(GRH_Get, u"page", std::make_unique<TPage>());
        Serveur->Aiguilleur.AjouterLienUrl(GRH_Post, u"page", std::make_unique<TPage>());
        Serveur->Demarrer();
    }

    std::string Demander(const std::string& ARequete, const std::string& AEntetes = {},
                         const std::string& ACorps = {}) {
        Horloge.Avancer(0.03);  // the access journal writes what came before
        ClientTcp client(Boucle, Serveur->PortEcoute());
        client.Envoyer(ARequete + " HTTP/1.1\r\n" + AEntetes + "\r\n" + ACorps);
        return client.Recevoir();
    }
    static std::string Journal(VueChaine ANom) {
        Chaine chemin = u"\\Journaux\\ServeurHttp\\ServeurHttp\\" + Chaine(ANom);
        return std::string(TexteDe(LireFichier(chemin).value_or(Octets())));
    }

    DossierDEssai Dossier;
    HorlogeArretee Horloge{EncoderDate(2024, 3, 1) + EncoderHeure(9, 5, 7)};
    TBoucle Boucle;
    Ref<TServeurHttpSy> Serveur;
};

TEST_F(ServeurHttpSy, LeJournalDAccesResisteAuxClients) {
    Demander("GET /page?f=%22%5C%3C/script%3E%0D%0A",
             "User-Agent: \"\\</script><script>alert(1)</script>'\r\nX-Forwarded-For: 1.2.3.4\"\\, [::1]\r\n");
    Demander("GET /a/b\\");
    Demander("GET /<script>\"");
    Serveur = nullptr;
    std::string page = Journal(u"Evenements\\2024-03-01.log");
    EXPECT_TRUE(page.starts_with("\uFEFF<HTML>"));
    EXPECT_TRUE(page.ends_with("\"404\", \"\", \"\", \"\", \"\", \"\");\r\n</SCRIPT>\r\n</BODY>\r\n</HTML>\r\n"));
    EXPECT_EQ(
        ExecuterDansPage(u"\\Journaux\\ServeurHttp\\ServeurHttp\\Evenements\\2024-03-01.log", R"script(
        return Evenements.map (E => E.Valeurs.map (V => V.replace (/#[0-9]+/, "#")).join (",")).join (" | ");
      )script"),
        "09:05:07,127.0.0.1 (#),GET,\\page,200,12_1,Inconnu ,,????script?  ?LI?????script??script?alert?1???script??,"
        "1.2.3.4??? [::1] | "
        "09:05:07,127.0.0.1 (#),GET,\\a\\b\\,404,,,,, | "
        "09:05:07,127.0.0.1 (#),GET,\\?script??,404,,,,,");
}

TEST_F(ServeurHttpSy, LeJournalDAccesNeGardeQueLeDebutDesLongsTextes) {
    const std::string texte(60'000, 'a');
    Demander("GET /" + texte);
    Demander(texte + " /page");
    Demander("GET /page?f=" + texte);
    Demander("GET /page", "User-Agent: " + texte + "\r\n");
    Demander("GET /page", "X-Forwarded-For: " + texte + "\r\n");
    Serveur = nullptr;
    const std::string page = Journal(u"Evenements\\2024-03-01.log");
    EXPECT_EQ(page.find(std::string(201, 'a')), page.npos);
    EXPECT_NE(page.find(std::string(200, 'a')), page.npos);
}

TEST_F(ServeurHttpSy, LesPagesDesJournaux) {
    std::string liste = Demander("GET /log.html");
    std::size_t place = 0;
    for (auto [nom, suite] : {std::pair("Blacklist", "activé.<BR>"),
                              {"EMail", "activé. Cliquez"},
                              {"Evenements", "activé.<BR>"},
                              {"Exceptions", "activé.<BR>"},
                              {"FichiersExternes", "activé. Cliquez"},
                              {"Saisie", "désactivé. Cliquez"},
                              {"Traces", "désactivé. Cliquez"}}) {
        std::string ligne =
            std::string("- <a href=/log.html?n=") + nom + "><B>" + nom + "</B></a> - Le journal est " + suite;
        place = liste.find(ligne, place);
        ASSERT_NE(place, liste.npos) << ligne;
    }

    for (const Char* nom : {u"a,b.txt", u"2024-03-01.txt"})
        RemplacerFichier(u"\\Journaux\\ServeurHttp\\ServeurHttp\\Traces\\" + Chaine(nom), OctetsDe("trace"));
    constexpr std::string_view LogDuJour = "d=2024-03-01>log du 2024-03-01</a>";
    struct {
        std::string Parametres, Statut;
        std::string_view Contient, SansQue = "<script>";
    } cas[] = {
        {"n=Saisie&a=activer", "200", "Saisie</B></a> - Le journal est activé."},
        {"n=Traces&a=activer", "200", "Traces</B></a> - Le journal est activé."},
        {"n=Traces&a=vider", "406", "Not Acceptable"},
        {"n=Evenements&a=vider", "200", "Journaux disponibles"},
        {"n=Evenements&a=effacer&d=2024-03-01", "200", LogDuJour, "effacer</a>"},
        {"n=Traces", "200", LogDuJour, "a,b"},
        {"n=Traces&d=2024-03-01", "200", "Content-Type: text/plain; charset=UTF-8"},
        {"n=Evenements&d=2024-03-01", "200", "Content-Type: text/html; charset=UTF-8"},
        {"n=Traces&d=..%5C..%5C..%5C..%5Cessai", "404", ""},
        {"n=Traces&a=effacer&d=..%5CEvenements%5C2024-03-01", "200", LogDuJour},
        {"n=Traces&d=2024-03-02", "404", ""},
        {"n=%3Cscript%3E", "200", "Journal : <B>&lt;script&gt;</B><BR>Aucun fichier trouvé<BR><a href=/log.html>"},
        {"n=Traces&a=desactiver", "200", "Traces</B></a> - Le journal est désactivé."},
        {"n=Traces&a=effacer&d=2024-03-01", "200", "Aucun fichier trouvé"},
    };
    for (auto& c : cas) {
        std::string reponse = Demander("GET /log.html?" + c.Parametres);
        EXPECT_EQ(reponse.substr(9, 3), c.Statut) << c.Parametres;
        EXPECT_THAT(reponse, HasSubstr(c.Contient)) << c.Parametres;
        EXPECT_THAT(reponse, Not(HasSubstr(c.SansQue))) << c.Parametres;
    }
    EXPECT_EQ(Demander("GET /log.html", "X-Forwarded-For: 127.0.0.1, 10.0.0.1\r\n").substr(9, 3), "403");

    // The settings keep what the administrator chose.
    Demarrer();
    EXPECT_THAT(Demander("GET /log.html"), HasSubstr("Saisie</B></a> - Le journal est activé."));
    Demander("GET /log.html?n=Saisie&a=desactiver");
    Demarrer();
    EXPECT_THAT(Demander("GET /log.html"), HasSubstr("Saisie</B></a> - Le journal est désactivé."));
    EXPECT_TRUE(Journal(u"Saisie\\2024-03-01.log").ends_with(" : Trace désactivée\r\n"));
}

// The line that tells of this very answer is written over the end of what is being sent.
TEST_F(ServeurHttpSy, UnGrandJournalArriveTelQuIlEtait) {
    const std::string contenu = std::string(20'000'000, 'x') + "\r\n</SCRIPT>\r\n</BODY>\r\n</HTML>\r\n";
    RemplacerFichier(u"\\Journaux\\ServeurHttp\\ServeurHttp\\Evenements\\2024-03-01.log", OctetsDe(contenu));
    ClientTcp client(Boucle, Serveur->PortEcoute());
    client.Envoyer("GET /log.html?n=Evenements&d=2024-03-01 HTTP/1.1\r\nAccept-Encoding: deflate\r\n\r\n");
    std::string recu = client.Recevoir(1000);
    Horloge.Avancer(0.03);
    ClientTcp::Attendre(Boucle, [&] { return Journal(u"Evenements\\2024-03-01.log").size() > contenu.size(); });
    recu += client.Recevoir();
    EXPECT_TRUE(recu.ends_with("\r\n\r\n" + contenu)) << recu.substr(0, 300);
}

TEST_F(ServeurHttpSy, LaTraceDitTout) {
    Demander("GET /log.html?n=Traces&a=activer");
    Demander("POST /page?f=%C3%A9", "Host: a\r\nCookie: b=secret\r\nContent-Length: 3\r\n", "é!");
    std::string trace = Journal(u"Traces\\2024-03-01.txt");
    std::size_t numero = trace.find('#'), fin = trace.find(')');
    ASSERT_NE(fin, trace.npos);
    std::string titre = "09:05:07 (" + trace.substr(numero, fin - numero) + "), ";
    EXPECT_EQ(trace,
              titre + std::string(49, '<') +
                  "\r\nPOST /page?f=%C3%A9 HTTP/1.1\r\nHost: a\r\nCookie: ***\r\nContent-Length: 3\r\n\r\n..!\r\n" +
                  titre + std::string(49, '>') +
                  "\r\nHTTP/1.1 200 OK\r\nContent-Type: text/html; charset=UTF-8\r\nContent-Length: 4\r\n"
                  "Pragma: no-cache\r\nCache-Control: no-cache\r\nConnection: Close\r\n\r\n\r\néé\r\n");
}

TEST_F(ServeurHttpSy, UnePageEtrangereNAdministrePasLesJournaux) {
    constexpr VueChaine Fichier = u"\\Journaux\\ServeurHttp\\ServeurHttp\\Traces\\2024-02-01.txt";
    for (std::string site : {"cross-site", "same-site", "same-origin", "none"}) {
        bool etrangere = site.ends_with("-site");
        std::string entete = "Sec-Fetch-Site: " + site + "\r\n";
        RemplacerFichier(Fichier, OctetsDe("trace"));
        EXPECT_EQ(Demander("GET /log.html?n=Traces&a=effacer&d=2024-02-01", entete).substr(9, 3),
                  etrangere ? "403" : "200");
        EXPECT_EQ(FichierExiste(Fichier), etrangere) << site;
        EXPECT_EQ(Demander("GET /log.html", entete).substr(9, 3), "200") << site;
    }
}

}  // namespace
