#include "http/settings/ReglageServeurHttp.h"

#include "ClientTcp.h"
#include "Dossier.h"
#include "PortReserve.h"
#include "platform/text/Texte.h"

namespace {

class TPage : public TTraitementRequeteHttp {
    void ComposerReponse(TOvConnexionHttp&, TReponseHttp& AReponse) override { AReponse.Corps = u"journaux"; }
};

class TJournal : public Implemente<TObjetInterfacable, IActivationJournal> {
public:
    bool GetActif() override { return FActif; }
    void SetActif(bool AActif) override { FActif = AActif; }

private:
    bool FActif = false;
};

// The client's machine is a proxy that the server believes, so the header says who asks.
class ReglageServeurHttp : public testing::Test {
protected:
    ReglageServeurHttp() {
        Serveur->Adresse = u"127.0.0.1";
        auto page = std::make_unique<TPage>();
        Page = page.get();
        Serveur->Aiguilleur.AjouterLienUrl(GRH_Get, u"log.html", std::move(page));
        RemplacerFichier(u"\\essai.xcfg", OctetsDe("<ROOT><ADRESSESORVANE>10.1.0.1-10.1.0.9</ADRESSESORVANE></ROOT>"));
        RemplacerFichier(u"\\AdresseXForwardedFor.txt", OctetsDe("10.2.0.1\r\n10.2.0.2\r\n"));
        Parametres = Creer<TParametresServeurHttp>(Creer<TPersistanceParametresApplicatif>(u"\\essai.xcfg"));
        Parametres->SetPort(u"0");
    }
    std::string Statut(const std::string& AXForwardedFor) {
        ClientTcp client(Boucle, Serveur->PortEcoute());
        client.Envoyer("GET /log.html HTTP/1.1\r\nX-Forwarded-For: " + AXForwardedFor + "\r\n\r\n");
        return client.Recevoir().substr(9, 3);
    }

    DossierDEssai Dossier;
    TBoucle Boucle;
    Ref<TOvServeurHttp> Serveur = Creer<TOvServeurHttp>(Boucle);
    Ref<TJournal> Evenements = Creer<TJournal>();
    TPage* Page;
    Ref<TParametresServeurHttp> Parametres;
};

TEST_F(ReglageServeurHttp, AuDepartPuisAChaqueModification) {
    auto reglage = std::make_unique<TReglageServeurHttp>(*Serveur, *Evenements, *Page, Parametres);
    EXPECT_TRUE(Evenements->GetActif());
    EXPECT_TRUE(Serveur->Compresseurs.Actif());
    Parametres->SetOptionActiverLesLogs(false);
    Parametres->SetOptionActiverCompression(false);
    Parametres->SetKeepAlive(2);
    EXPECT_FALSE(Evenements->GetActif());
    EXPECT_FALSE(Serveur->Compresseurs.Actif());
    EXPECT_EQ(Serveur->KeepAlive, 2);
    reglage = nullptr;
    Parametres->SetKeepAlive(1);
    EXPECT_EQ(Serveur->KeepAlive, 2);
}

TEST_F(ReglageServeurHttp, QuiLitLesJournaux) {
    TReglageServeurHttp reglage(*Serveur, *Evenements, *Page, Parametres);
    Serveur->Demarrer();
    struct {
        const char *XForwardedFor, *Statut, *StatutAvecOrvane;
    } cas[] = {
        {"", "200", "200"},
        {"10.1.0.5", "403", "200"},
        {"10.1.0.5, 10.2.0.1, 10.2.0.2", "403", "200"},
        {"10.1.0.5, 10.2.0.3", "403", "403"},
        {"10.1.0.10", "403", "403"},
    };
    for (bool avecOrvane : {false, true, false}) {
        Parametres->SetOptionAutoriserOrvane(avecOrvane);
        for (auto& c : cas)
            EXPECT_EQ(Statut(c.XForwardedFor), avecOrvane ? c.StatutAvecOrvane : c.Statut) << c.XForwardedFor;
    }
}

TEST_F(ReglageServeurHttp, ChangerDePortSansCouperLesClients) {
    TReglageServeurHttp reglage(*Serveur, *Evenements, *Page, Parametres);
    Serveur->Demarrer();
    ClientTcp client(Boucle, Serveur->PortEcoute());
    client.Envoyer("GET /log");
    EXPECT_EQ(Statut(""), "200");
    PortReserve reserve;
    Ref<TOvServeurHttp> autre = Creer<TOvServeurHttp>(Boucle);
    autre->Adresse = u"127.0.0.1";
    autre->Port = CardinalEnTexte(reserve.Numero());
    autre->Demarrer();
    Word port = autre->PortEcoute(), ancien = Serveur->PortEcoute();

    testing::internal::CaptureStderr();
    Parametres->SetPort(CardinalEnTexte(port));
    EXPECT_NE(testing::internal::GetCapturedStderr(), "");
    EXPECT_EQ(Serveur->PortEcoute(), ancien);
    EXPECT_EQ(Creer<TParametresServeurHttp>(Creer<TPersistanceParametresApplicatif>(u"\\essai.xcfg"))->GetPort(), u"0")
        << "a port that can't be had isn't kept";
    autre->Arreter();
    Parametres->SetPort(u"0");
    Parametres->SetPort(CardinalEnTexte(port));
    EXPECT_EQ(Serveur->PortEcoute(), port);
    EXPECT_EQ(Statut(""), "200");
    client.Envoyer(".html HTTP/1.1\r\n\r\n");
    EXPECT_EQ(client.Recevoir(12), "HTTP/1.1 200");
}

}  // namespace
