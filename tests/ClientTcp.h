#pragma once
// A client that lives on the thread of the loop which serves it: the loop turns while it waits.
#include <gtest/gtest.h>
#include <netinet/in.h>
#include <netinet/tcp.h>
#include <sys/socket.h>

#include "platform/files/Descripteur.h"
#include "platform/network/AdresseIp.h"
#include "platform/system/Boucle.h"
#include "platform/time/Horloge.h"

class ClientTcp {
public:
    ClientTcp(TBoucle& ABoucle, Word APort, const TIPAddress& AAdresse = TIPAddress::Loopback())
        : FBoucle(ABoucle), FSocket(socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0)) {
        int un = 1;
        setsockopt(FSocket.Numero(), IPPROTO_TCP, TCP_NODELAY, &un, sizeof un);
        sockaddr_in adresse = {};
        adresse.sin_family = AF_INET;
        adresse.sin_port = HostToNetworkOrder(APort);
        adresse.sin_addr.s_addr = AAdresse.GetAddressBytes();
        EXPECT_EQ(connect(FSocket.Numero(), reinterpret_cast<sockaddr*>(&adresse), sizeof adresse), 0);
    }

    void Envoyer(std::string_view AOctets) const {
        EXPECT_EQ(send(FSocket.Numero(), AOctets.data(), AOctets.size(), MSG_NOSIGNAL), ssize_t(AOctets.size()));
    }
    // How many bytes the system takes at once.
    std::size_t EnvoyerSansAttendre(std::string_view AOctets) const {
        return std::size_t(
            std::max<ssize_t>(send(FSocket.Numero(), AOctets.data(), AOctets.size(), MSG_NOSIGNAL | MSG_DONTWAIT), 0));
    }
    void TerminerEnvoi() const { shutdown(FSocket.Numero(), SHUT_WR); }
    void Fermer() { FSocket.Fermer(); }

    // Waits for so many bytes, or for the end, which comes sooner when the peer closes.
    std::string Recevoir(std::size_t ANombre = std::string::npos) const {
        std::string recus;
        bool fini = false;
        Attendre(FBoucle, [&] {
            char tampon[65536];
            ssize_t lus = recv(FSocket.Numero(), tampon, std::min(sizeof tampon, ANombre - recus.size()), MSG_DONTWAIT);
            if (lus > 0)
                recus.append(tampon, std::size_t(lus));
            fini = lus == 0 || (lus < 0 && errno != EAGAIN);
            return fini || recus.size() == ANombre;
        });
        return recus;
    }

    // Turns the loop until the condition holds; fails after a minute.
    template <class Condition>
    static void Attendre(TBoucle& ABoucle, Condition ACondition) {
        UInt64 debut = CompteurPerformance();
        while (!ACondition()) {
            ASSERT_LT(CompteurPerformance() - debut, 60 * FrequencePerformance) << "nothing came";
            if (!ABoucle.TraiterMessageEnAttente())
                usleep(50);
        }
    }

private:
    TBoucle& FBoucle;
    TDescripteur FSocket;
};
