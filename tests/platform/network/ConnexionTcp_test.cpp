#include "platform/network/ConnexionTcp.h"

#include <sys/resource.h>

#include "ClientTcp.h"
#include "platform/network/EcouteTcp.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"

namespace {

// Accepts one connection and notes what happens to it.
class Serveur : public TEcouteTcp::IObservateur, public TConnexionTcp::IObservateur {
public:
    TBoucle Boucle;
    TEcouteTcp Ecoute{Boucle, TIPAddress::Loopback(), 0, *this};
    std::unique_ptr<TConnexionTcp> Connexion;
    std::string Journal;

    void SurConnexion(TDescripteur ASocket, const TIPAddress& APair) override {
        EXPECT_TRUE(APair.IsLoopback());
        Connexion = std::make_unique<TConnexionTcp>(Boucle, std::move(ASocket), *this);
    }
    void SurErreurEcoute(const EOSError& AErreur) override { Journal += "e" + std::to_string(AErreur.Code()); }
    void SurReception() override { Journal += 'r'; }
    void SurEnvoi() override { Journal += 's'; }
    void SurFin() override {
        Journal += 'f';
        if (DetruireALaFin)
            Connexion = nullptr;
    }
    bool DetruireALaFin = false;

    void AttendreConnexion() {
        ClientTcp::Attendre(Boucle, [this] { return Connexion != nullptr; });
    }
    void AttendreJournal(std::string_view AAttendu) {
        ClientTcp::Attendre(Boucle, [&] { return Journal.size() >= AAttendu.size(); });
        EXPECT_EQ(Journal, AAttendu);
    }
};

TEST(ConnexionTcp, CeQueLePairNePrendPasAttendDansLOrdre) {
    Serveur serveur;
    ClientTcp client(serveur.Boucle, serveur.Ecoute.Port());
    serveur.AttendreConnexion();

    auto corps = std::make_shared<std::string>(20'000'000, 'x');
    (*corps)[12'345'678] = 'y';
    serveur.Connexion->Envoyer(OctetsDe("debut "), OctetsDe(*corps), corps);
    EXPECT_EQ(corps.use_count(), 2) << "kept, not copied";
    serveur.Connexion->Envoyer(OctetsDe(" fin"));
    EXPECT_GT(serveur.Connexion->OctetsEnAttente(), 10'000'000u);

    EXPECT_TRUE(client.Recevoir(corps->size() + 10) == "debut " + *corps + " fin");
    serveur.AttendreJournal("s");
    EXPECT_EQ(corps.use_count(), 1);
}

TEST(ConnexionTcp, UnEnvoiRefuseLaTermineMemeSiLePairReste) {
    Serveur serveur;
    ClientTcp client(serveur.Boucle, serveur.Ecoute.Port());
    serveur.AttendreConnexion();
    serveur.Connexion->TerminerEnvoi();  // makes the system refuse what follows

    serveur.Connexion->Envoyer(OctetsDe("perdu"));

    serveur.AttendreJournal("f");
    EXPECT_EQ(serveur.Connexion->PanneRencontree(), TConnexionTcp::Panne::Envoi);
}

TEST(ConnexionTcp, UneReceptionSuspendueNOccupePasLaBoucle) {
    Serveur serveur;
    ClientTcp client(serveur.Boucle, serveur.Ecoute.Port());
    serveur.AttendreConnexion();
    serveur.Connexion->SuspendreReception();
    client.Envoyer("abc");
    client.TerminerEnvoi();
    usleep(1000);
    while (serveur.Boucle.TraiterMessageEnAttente()) {
    }
    EXPECT_EQ(serveur.Journal, "");
    EXPECT_TRUE(serveur.Boucle.EstVide());

    serveur.Connexion->ReprendreReception();
    serveur.AttendreJournal("rf");
    EXPECT_EQ(TexteDe(serveur.Connexion->Recus()), "abc");
    serveur.Connexion->Consommer(2);
    EXPECT_EQ(TexteDe(serveur.Connexion->Recus()), "c");
    // The peer has only closed its own side.
    serveur.Connexion->Envoyer(OctetsDe("lu"));
    EXPECT_EQ(client.Recevoir(2), "lu");
}

TEST(ConnexionTcp, UnPairDisparuPendantLEnvoi) {
    Serveur serveur;
    serveur.DetruireALaFin = true;
    ClientTcp client(serveur.Boucle, serveur.Ecoute.Port());
    serveur.AttendreConnexion();
    serveur.Connexion->Envoyer(OctetsDe(std::string(20'000'000, 'x')));
    client.Fermer();
    serveur.AttendreJournal("f");
    EXPECT_EQ(serveur.Connexion, nullptr);
}

TEST(EcouteTcp, SansDescripteurLesClientsAttendent) {
#ifdef __SANITIZE_ADDRESS__
    GTEST_SKIP() << "the sanitizers need descriptors of their own";
#endif
    HorlogeArretee horloge(EncoderDate(2026, 9, 1));
    Serveur serveur;
    ClientTcp client(serveur.Boucle, serveur.Ecoute.Port());
    rlimit limite;
    getrlimit(RLIMIT_NOFILE, &limite);
    EXPECT_EQ(limite.rlim_cur, limite.rlim_max) << "listening takes all that the system allows";
    rlimit basse = {3, limite.rlim_max};
    setrlimit(RLIMIT_NOFILE, &basse);
    serveur.AttendreJournal("e" + std::to_string(EMFILE));
    EXPECT_TRUE(serveur.Boucle.EstVide()) << "no busy waiting";

    setrlimit(RLIMIT_NOFILE, &limite);
    horloge.Avancer(1);
    serveur.AttendreConnexion();
}

TEST(AdresseIp, Textes) {
    EXPECT_EQ(TIPAddress::Parse(u" 10.0. 0.1")->ToString(), u"10.0.0.1");
    EXPECT_EQ(TIPAddress::Parse(u"255.255.255.255"), TIPAddress::Broadcast());
    for (VueChaine faux : {u"", u"10.0.0.256", u"localhost", u"1.2.3.4.5", u"1.2.3.4\tx", u"::1"})
        EXPECT_EQ(TIPAddress::Parse(faux), std::nullopt) << EnUtf8(faux);
    Chaine erreur;
    EXPECT_EQ(TIPAddress::TryParse(u"010.000.0. 09", erreur)->ToString(), u"10.0.0.9");
    for (VueChaine faux : {u"10", u"10.0.0", u"0x1.0.0.1", u"10.0.0.256", u"ici"})
        EXPECT_EQ(TIPAddress::TryParse(faux, erreur), std::nullopt) << EnUtf8(faux);
    EXPECT_EQ(erreur, u"la chaîne ici n'est pas une adresse valide");
    EXPECT_LT(*TIPAddress::Parse(u"9.255.0.0"), *TIPAddress::Parse(u"10.0.0.1"));
}

}  // namespace
