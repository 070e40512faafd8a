#include "platform/network/SocketUdp.h"

#include <netinet/in.h>
#include <sys/socket.h>

#include "platform/Erreurs.h"

namespace {

TDescripteur Ouvrir(const AdresseSocket& ALocale) {
    TDescripteur prise(socket(AF_INET, SOCK_DGRAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0));
    if (!prise.EstOuvert())
        throw EOSError(u"socket", errno);
    int un = 1;
    setsockopt(prise.Numero(), SOL_SOCKET, SO_BROADCAST, &un, sizeof un);
    sockaddr_in adresse = ALocale.ToSockAddr();
    if (bind(prise.Numero(), reinterpret_cast<sockaddr*>(&adresse), sizeof adresse) < 0)
        throw EOSError(u"bind", errno);
    return prise;
}

void Recevoir(int ASocket, std::size_t ATailleMax, const TSocketUdp::TypeReception& AReception) {
    Octets datagramme(ATailleMax);
    sockaddr_in emetteur = {};
    socklen_t taille = sizeof emetteur;
    ssize_t lus = recvfrom(ASocket, datagramme.data(), ATailleMax, 0, reinterpret_cast<sockaddr*>(&emetteur), &taille);
    if (lus >= 0)
        AReception(AdresseSocket::Depuis(emetteur), VueOctets(datagramme).first(std::size_t(lus)));
}

}  // namespace

TSocketUdp::TSocketUdp(TBoucle& ABoucle, const AdresseSocket& ALocale, std::size_t ATailleMax, TypeReception AReception)
    : FSocket(Ouvrir(ALocale)),
      FSurveillance(ABoucle, FSocket.Numero(),
                    [prise = FSocket.Numero(), ATailleMax, reception = std::move(AReception)](bool, bool) {
                        Recevoir(prise, ATailleMax, reception);
                    }) {
    FSurveillance.Attendre(true, false);
}

void TSocketUdp::Envoyer(const AdresseSocket& ADestination, VueOctets ADatagramme) {
    sockaddr_in adresse = ADestination.ToSockAddr();
    ssize_t ecrits = sendto(FSocket.Numero(), ADatagramme.data(), ADatagramme.size(), MSG_NOSIGNAL,
                            reinterpret_cast<sockaddr*>(&adresse), sizeof adresse);
    if (ecrits < 0 && errno != EAGAIN && errno != EINTR)
        throw EOSError(u"sendto", errno);
}
