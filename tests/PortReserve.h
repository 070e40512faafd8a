#pragma once
// A TCP port that the system gives to nobody else while this exists. It refuses connections until a server, which may come
// and go, listens on it with SO_REUSEADDR.
#include <netinet/in.h>
#include <sys/socket.h>

#include "platform/Erreurs.h"
#include "platform/files/Descripteur.h"
#include "platform/network/AdresseSocket.h"

class PortReserve {
public:
    PortReserve() {
        int un = 1;
        setsockopt(FPrise.Numero(), SOL_SOCKET, SO_REUSEADDR, &un, sizeof un);
        sockaddr_in adresse = AdresseSocket{}.ToSockAddr();
        if (bind(FPrise.Numero(), reinterpret_cast<sockaddr*>(&adresse), sizeof adresse) < 0)
            throw EOSError(u"bind", errno);
    }

    Word Numero() const { return AdresseLocaleDe(FPrise.Numero()).Port; }

private:
    TDescripteur FPrise{socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0)};
};
