#include "http/settings/BlackListServeurHttp.h"

#include <gtest/gtest.h>
#include <sys/socket.h>

#include "Dossier.h"
#include "http/core/server/OvServeurHttp.h"
#include "http/journals/JournauxHttp.h"
#include "platform/text/Texte.h"
#include "platform/time/Horloge.h"

namespace {

using Client = std::shared_ptr<TOvConnexionHttp>;

class BlackListServeurHttp : public testing::Test {
protected:
    // The connection of a client that has sent its request.
    Client Connecter(const std::string& APair, const std::string& AXForwardedFor = {}) {
        auto client = std::make_shared<TOvConnexionHttp>(*Serveur, TDescripteur(socket(AF_INET, SOCK_STREAM, 0)),
                                                         *TIPAddress::Parse(DeUtf8(APair)));
        client->LireEntete("GET / HTTP/1.1\r\nX-Forwarded-For: " + AXForwardedFor + "\r\n\r\n");
        return client;
    }
    void Echouer(const Client& AClient, int AFois = 3) {
        for (int i = 0; i < AFois; ++i)
            BlackList->AjouterEvenementSurBlackList(*AClient, E_A_AuthentificationRefuse);
    }
    bool EstRefuse(const std::string& APair) { return BlackList->EnBlackList(*Connecter(APair)); }
    void Passer(double AMinutes) { Horloge.Avancer(AMinutes * 60); }

    DossierDEssai Dossier;
    HorlogeArretee Horloge{45'000.5};
    TBoucle Boucle;
    Ref<TOvServeurHttp> Serveur = Creer<TOvServeurHttp>(Boucle);
    Ref<TParametresServeurHttp> Parametres =
        Creer<TParametresServeurHttp>(Creer<TPersistanceParametresApplicatif>(u"\\essai.xcfg"));
    Ref<TBlackListServeurHttp> BlackList = Creer<TBlackListServeurHttp>(Parametres);
};

TEST_F(BlackListServeurHttp, Scores) {
    struct {
        std::vector<typeEvenementAccesSurSite> Evenements;
        Integer Score, Entrees;
    } cas[] = {
        {{E_A_AuthentificationRefuse, E_A_AuthentificationRefuse}, 400, 0},
        {{E_A_AuthentificationRefuse, E_A_AuthentificationRefuse, E_A_AuthentificationRefuse}, 600, 1},
        {{E_A_AccesSurPagePublique, E_A_AuthentificationRefuse, E_A_AuthentificationRefuse}, 420, 1},
        {{E_A_AuthentificationRefuse, E_A_AuthentificationAccepte, E_A_AccesSurPagePriveRefuse}, 100, 0},
        {{E_A_ChiffrementRessourceIncorrect, E_A_ChiffrementRessourceIncorrect, E_A_AccesSurPagePublique,
          E_A_AccesSurPagePriveAutorise, E_A_AccesSurPageBlackList},
         420,
         2},
        {{E_A_IdentificationRefuse, E_A_IdentificationAccepte, E_A_DeConnexionAccepte, E_A_AccesSurGadgetAccepte},
         50,
         0},
    };
    for (auto& c : cas) {
        BlackList->EffacerLaBlacklist();
        Client client = Connecter("10.0.0.1");
        for (typeEvenementAccesSurSite evenement : c.Evenements)
            BlackList->AjouterEvenementSurBlackList(*client, evenement);
        const TypeEnregistrementBlackList& enregistrement = *BlackList->GetEnregistrements().at(0);
        EXPECT_EQ(enregistrement.ComportementAnormal, c.Score) << &c - cas;
        EXPECT_EQ(enregistrement.NombreEntreeEnBlackList, c.Entrees) << &c - cas;
        EXPECT_EQ(BlackList->EnBlackList(*client), c.Score > 418) << &c - cas;
    }
}

TEST_F(BlackListServeurHttp, SeuleUneConnexionRachetteDesMotsDePasseFaux) {
    Parametres->SetDureeQuarantaineIPSuspecte(0);
    Client client = Connecter("10.0.0.1");
    auto appeler = [&] {
        for (int i = 0; i < 50; ++i)
            BlackList->AjouterEvenementSurBlackList(*client, E_A_AccesSurPagePriveAutorise);
    };
    for (int essai = 0; essai < 2; ++essai) {
        Echouer(client, 1);
        appeler();
    }
    BlackList->AjouterEvenementSurBlackList(*client, E_A_AccesSurPagePublique);  // the page, opened anew
    EXPECT_FALSE(BlackList->EnBlackList(*client));
    appeler();
    BlackList->AjouterEvenementSurBlackList(*client, E_A_AuthentificationAccepte);
    Echouer(client, 1);
    appeler();
    EXPECT_FALSE(BlackList->EnBlackList(*client));
    Echouer(client, 1);
    appeler();
    EXPECT_TRUE(BlackList->EnBlackList(*client));

    Passer(1);
    EXPECT_FALSE(BlackList->EnBlackList(*client));
    appeler();
    EXPECT_EQ(BlackList->GetEnregistrements().at(0)->ComportementAnormal, 220);
}

TEST_F(BlackListServeurHttp, DureeDeLaQuarantaine) {
    struct {
        std::optional<Integer> Code;  // none before the settings are saved
        int Minutes;
    } cas[] = {{{}, 30}, {0, 1}, {1, 5}, {2, 10}, {3, 30}, {4, 60}, {5, 720}, {6, 1440}, {7, 30}, {-1, 30}};
    for (auto& c : cas) {
        if (c.Code)
            Parametres->SetDureeQuarantaineIPSuspecte(*c.Code);
        Echouer(Connecter("10.0.0.1"));
        Passer(c.Minutes - 1);
        Echouer(Connecter("10.0.0.2"), 1);
        EXPECT_TRUE(EstRefuse("10.0.0.1")) << c.Minutes;
        EXPECT_FALSE(EstRefuse("10.0.0.2")) << c.Minutes;
        Passer(1);
        EXPECT_FALSE(EstRefuse("10.0.0.1")) << c.Minutes;
        BlackList->EffacerLaBlacklist();
    }
}

TEST_F(BlackListServeurHttp, UneHorlogeReculeeNAllongePasLaQuarantaine) {
    Echouer(Connecter("10.0.0.1"));
    Horloge.Regler(Maintenant() - 1);
    Passer(29);
    EXPECT_TRUE(EstRefuse("10.0.0.1"));
    Passer(1);
    EXPECT_FALSE(EstRefuse("10.0.0.1"));
}

TEST_F(BlackListServeurHttp, ApresLaQuarantaine) {
    Parametres->SetDureeQuarantaineIPSuspecte(0);
    Echouer(Connecter("10.0.0.1"));
    Echouer(Connecter("10.0.0.2"));
    Passer(1);
    EXPECT_FALSE(EstRefuse("10.0.0.1"));
    EXPECT_EQ(BlackList->GetEnregistrements().at(0)->ComportementAnormal, 300);
    // Idle for half an hour: forgotten, or released when nobody had asked for it since.
    Passer(29);
    auto enregistrements = BlackList->GetEnregistrements();
    ASSERT_EQ(enregistrements.size(), 1u);
    EXPECT_EQ(enregistrements[0]->IpString, u"10.0.0.2");
    EXPECT_FALSE(enregistrements[0]->EnBlackList);
}

TEST_F(BlackListServeurHttp, ReglagesDeLAdministrateur) {
    Client client = Connecter("10.0.0.1");
    Echouer(client);
    EXPECT_TRUE(BlackList->EnBlackList(*client));
    Parametres->AjouterIPPrivilegiee(u"10.0.0.1");
    EXPECT_FALSE(BlackList->EnBlackList(*client));
    Parametres->SupprimerIPPrivilegiee(u"10.0.0.1");
    EXPECT_TRUE(BlackList->EnBlackList(*client));
    Parametres->SetQuarantaineIPSuspecte(false);
    EXPECT_FALSE(BlackList->EnBlackList(*client));
}

TEST_F(BlackListServeurHttp, ChaqueAdresseSuspendueEstNommeeUneFois) {
    Parametres->AjouterIPPrivilegiee(u"10.0.0.3");
    testing::internal::CaptureStderr();
    for (int i = 0; i < 2; ++i) {
        for (const char* adresse : {"10.0.0.1", "10.0.0.2", "10.0.0.3"})
            Echouer(Connecter(adresse));
    }
    const std::string journal = testing::internal::GetCapturedStderr();
    EXPECT_EQ(std::ranges::count(journal, '\n'), 2) << journal;
    EXPECT_LT(journal.find("10.0.0.1 est suspendue"), journal.find("10.0.0.2 est suspendue")) << journal;
}

// What a client writes in the header changes nothing. A proxy that the server believes tells its clients apart.
TEST_F(BlackListServeurHttp, ClientsDerriereUnProxy) {
    testing::internal::CaptureStderr();
    Echouer(Connecter("10.0.0.1", "1.1.1.1"), 1);
    Echouer(Connecter("10.0.0.1", "2.2.2.2, 3.3.3.3"), 1);
    Echouer(Connecter("10.0.0.1"), 1);
    EXPECT_TRUE(EstRefuse("10.0.0.1"));
    const std::string journal = testing::internal::GetCapturedStderr();
    EXPECT_TRUE(
        journal.starts_with("10.0.0.1 transmet des requêtes d'autres adresses, qui sont jugées et suspendues ensemble. "
                            "Si c'est un proxy de l'établissement, il manque à AdresseXForwardedFor.txt une ligne "
                            "\"10.0.0.1\".\n"))
        << journal;
    EXPECT_EQ(journal.find("transmet"), journal.rfind("transmet"));

    Serveur->EstProxyDeConfiance = [](VueChaine AAdresse) { return AAdresse == u"10.0.0.1"; };
    testing::internal::CaptureStderr();
    Echouer(Connecter("10.0.0.1", "10.9.9.9"));
    EXPECT_TRUE(BlackList->EnBlackList(*Connecter("10.0.0.1", "10.9.9.9")));
    EXPECT_FALSE(BlackList->EnBlackList(*Connecter("10.0.0.1", "10.9.9.8")));
    EXPECT_EQ(testing::internal::GetCapturedStderr().find("transmet"), std::string::npos);
}

// A proxy names the same visitor in several ways.
TEST_F(BlackListServeurHttp, UneAdresseIPv6SousToutesSesFormes) {
    Serveur->EstProxyDeConfiance = [](VueChaine AAdresse) { return AAdresse == u"10.0.0.1"; };
    Parametres->AjouterIPPrivilegiee(u"2001:DB8:0::7");
    testing::internal::CaptureStderr();
    for (const char* visiteur : {"2001:db8::7", "2001:db8::8"}) {
        const std::string adresse = visiteur, longue = "2001:0DB8:0:0:0:0:0:" + adresse.substr(10);
        for (const std::string& forme : {adresse, longue, "[" + longue + "]:4711"})
            Echouer(Connecter("10.0.0.1", forme), 1);
        EXPECT_EQ(BlackList->EnBlackList(*Connecter("10.0.0.1", adresse)), adresse.ends_with('8'));
    }
    EXPECT_EQ(testing::internal::GetCapturedStderr().find("transmet"), std::string::npos);
}

TEST_F(BlackListServeurHttp, AuPlusDeuxMilleAdresses) {
    auto connaitre = [this](int ANumero, int AFois) {
        Echouer(Connecter("10.0." + std::to_string(ANumero / 250) + "." + std::to_string(ANumero % 250)), AFois);
    };
    connaitre(0, 3);
    for (int i = 1; i <= 2001; ++i)
        connaitre(i, 1);
    auto enregistrements = BlackList->GetEnregistrements();
    ASSERT_EQ(enregistrements.size(), 2000u);
    EXPECT_EQ(enregistrements.front()->IpString, u"10.0.0.10");
    EXPECT_EQ(enregistrements.back()->IpString, u"10.0.0.0");
    EXPECT_TRUE(enregistrements.back()->EnBlackList);

    // Nobody to spare: the oldest goes all the same.
    for (int i = 3; i <= 2002; ++i)
        connaitre(i, 3);
    EXPECT_EQ(BlackList->GetEnregistrements().size(), 2000u);
    EXPECT_FALSE(EstRefuse("10.0.0.0"));
}

TEST_F(BlackListServeurHttp, UnInstantaneToutesLesDixMinutes) {
    auto journal = Creer<TJournalHttpCommun>(u"Blacklist", u"\\Journal\\.log", true, 0, false);
    Echouer(Connecter("10.0.0.1"));
    Passer(9.9);
    EXPECT_FALSE(BlackList->NecessaireEnregistrerEvenementSurDisque());
    Passer(0.2);
    EXPECT_TRUE(BlackList->NecessaireEnregistrerEvenementSurDisque());
    BlackList->EnregistrementEvenementSurDisque(u"les sessions");
    EXPECT_FALSE(BlackList->NecessaireEnregistrerEvenementSurDisque());
    std::string entree(TexteDe(LireFichier(journal->GetNomFichierCourant()).value_or(Octets())));
    EXPECT_NE(entree.find("AjouterBlacklist (\"1\", \"10.0.0.1\""), entree.npos);
    EXPECT_NE(entree.find("les sessions"), entree.npos);
}

TEST_F(BlackListServeurHttp, LeSeuilSuitLeNombreDeTentatives) {
    struct {
        Integer Tentatives, Echecs;
        bool Refuse, SansReponse;
    } cas[] = {{5, 5, false, false}, {5, 6, true, false}, {50, 10, false, false}, {50, 11, true, true}};
    for (auto& c : cas) {
        BlackList->EffacerLaBlacklist();
        BlackList->SetNombreDeTentativesAvantBlacklistage(c.Tentatives);
        Echouer(Connecter("10.0.0.1"), c.Echecs);
        EXPECT_EQ(EstRefuse("10.0.0.1"), c.Refuse) << &c - cas;
        EXPECT_EQ(BlackList->GetEnregistrements().at(0)->EnBlackListSansReponse, c.SansReponse) << &c - cas;
    }
}

TEST(AdressesAvecPrivilege, UneAdresseModifieePasseALaFin) {
    THTTPGestionAdressesAvecPrivilege adresses({u"10.0.0.1", u"10.0.0.2"});
    EXPECT_EQ(adresses.ModifierAdressesAvecPrivilege(u"10.0.0.9", u"10.0.0.3"), -1);
    EXPECT_FALSE(adresses.EstUneAdresseAvecPrivilege(u"10.0.0.3"));
    EXPECT_EQ(adresses.ModifierAdressesAvecPrivilege(u"10.0.0.1", u"10.0.0.3"), 1);
    EXPECT_FALSE(adresses.EstUneAdresseAvecPrivilege(u"10.0.0.1"));
    EXPECT_TRUE(adresses.EstUneAdresseAvecPrivilege(u"10.0.0.3"));
}

}  // namespace
