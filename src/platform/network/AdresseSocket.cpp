#include "platform/network/AdresseSocket.h"

#include <netinet/in.h>

#include "platform/text/Nombres.h"

AdresseSocket AdresseSocket::Depuis(const sockaddr_in& AAdresse) {
    return {TIPAddress(AAdresse.sin_addr.s_addr), NetworkToHostOrder(Word(AAdresse.sin_port))};
}

sockaddr_in AdresseSocket::ToSockAddr() const {
    sockaddr_in adresse = {};
    adresse.sin_family = AF_INET;
    adresse.sin_port = HostToNetworkOrder(Port);
    adresse.sin_addr.s_addr = Adresse.GetAddressBytes();
    return adresse;
}

Chaine AdresseSocket::ToString() const {
    return Adresse.ToString() + u":" + CardinalEnTexte(Port);
}

AdresseSocket AdresseLocaleDe(int ASocket) {
    sockaddr_in adresse = {};
    socklen_t taille = sizeof adresse;
    getsockname(ASocket, reinterpret_cast<sockaddr*>(&adresse), &taille);
    return AdresseSocket::Depuis(adresse);
}
