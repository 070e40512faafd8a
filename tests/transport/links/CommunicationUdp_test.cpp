#include "transport/links/CommunicationUdp.h"

#include <gtest/gtest.h>

#include "ClientTcp.h"
#include "platform/text/Nombres.h"
#include "transport/links/Champ.h"

namespace {

struct Repondeur {
    explicit Repondeur(TBoucle& ABoucle)
        : Socket(ABoucle, {TIPAddress::Loopback()}, 1000, [this](const AdresseSocket& AEmetteur, VueOctets ATrame) {
              Chercheur = AEmetteur;
              Recus.push_back(DecoderTrame(ATrame, {}).value());
          }) {}

    void Envoyer(const TypeCodeOrdre& ACode, VueOctets AParametre = {}) {
        Socket.Envoyer(Chercheur, ConstruireTrame({}, ACode.OrdreID, AParametre));
    }

    TSocketUdp Socket;
    AdresseSocket Chercheur;
    std::vector<TypeMessage> Recus;
};

TEST(CommunicationUdp, TrouveLesServeursEtOublieCeuxQuiSeTaisent) {
    HorlogeArretee horloge(46'000);
    TBoucle boucle;
    Repondeur serveur(boucle);
    TCommunicationUdpClient lien(boucle);
    lien.AdresseDiffusion = TIPAddress::Loopback();
    lien.PortServeur = CardinalEnTexte(serveur.Socket.Port());
    lien.GenreProcess = GP_ServeurHttp;
    lien.CodeProduit = u"SY";
    ASSERT_TRUE(lien.Activer(false));

    ClientTcp::Attendre(boucle, [&] { return serveur.Recus.size() == 1; });
    EXPECT_EQ(serveur.Recus[0].Parametre, Octets({4, 2, 'S', 'Y', 0, 0, 0, 0, 0, 0, 0, 0}));
    serveur.Socket.Envoyer(serveur.Chercheur, Octets{9, 9});
    serveur.Envoyer(CM_SIGNALER_PRESENCE);
    ClientTcp::Attendre(boucle, [&] { return serveur.Recus.size() == 2; });
    EXPECT_EQ(serveur.Recus[1].OrdreID, CM_DEMANDER_HOST.OrdreID);
    EXPECT_FALSE(lien.ServeursPresents().at(0).Visible);

    Octets host(402);
    Champ<Word>{83}.Ecrire(host, 50'000);
    serveur.Envoyer(CM_ENVOYER_HOST, host);
    ClientTcp::Attendre(boucle, [&] { return lien.ServeursPresents().at(0).PortTCPEcoute == 50'000; });

    horloge.Avancer(20);
    ClientTcp::Attendre(boucle, [&] { return lien.ServeursPresents().empty() && serveur.Recus.size() == 3; });
    serveur.Envoyer(CM_SIGNALER_PRESENCE);
    ClientTcp::Attendre(boucle, [&] { return !lien.ServeursPresents().empty(); });
    EXPECT_EQ(lien.ServeursPresents()[0].IdentConnexion, 2);
}

TEST(CommunicationUdp, DesInconnusNeLuiFontPasToutGarder) {
    TBoucle boucle;
    Repondeur serveur(boucle);
    TCommunicationUdpClient lien(boucle);
    lien.AdresseDiffusion = TIPAddress::Loopback();
    lien.PortServeur = CardinalEnTexte(serveur.Socket.Port());
    int refus = 0;
    lien.SurMauvaisFormat = [&](auto&, auto&) { ++refus; };
    ASSERT_TRUE(lien.Activer(false));
    ClientTcp::Attendre(boucle, [&] { return serveur.Recus.size() == 1; });

    // Each announces a frame of a megabyte.
    for (int rang = 1; rang <= 300; ++rang) {
        TIPAddress adresse(HostToNetworkOrder(Cardinal(0x7F010000 + rang)));
        TSocketUdp(boucle, {adresse}, 1, nullptr).Envoyer(serveur.Chercheur, Octets{1, 1, 0, 0, 16, 0});
        ClientTcp::Attendre(boucle, [&] { return refus == rang; });
    }
    EXPECT_EQ(lien.ServeursPresents().size(), 256u);

    serveur.Envoyer(CM_ENVOYER_OrdreReseau, Octets(1'000'000));  // a thousand bytes, once deflated
    serveur.Envoyer(CM_SIGNALER_PRESENCE);
    ClientTcp::Attendre(boucle, [&] { return serveur.Recus.size() == 2; });
    EXPECT_EQ(refus, 301);
}

TEST(CommunicationUdp, DitPourquoiElleNePartPas) {
    TBoucle boucle;
    Repondeur occupant(boucle);
    TCommunicationUdpClient lien(boucle);
    lien.PortLocal = CardinalEnTexte(occupant.Socket.Port());
    EXPECT_THROW(lien.Activer(false), EActivationImpossible);
    lien.PortLocal = u"sans-nom";
    EXPECT_THROW(lien.Activer(false), EConversionPortImpossible);
    EXPECT_FALSE(lien.Actif());
}

}  // namespace
