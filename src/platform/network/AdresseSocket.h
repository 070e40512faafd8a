#pragma once
// One end of a connection, or the sender of a datagram.
#include "platform/network/AdresseIp.h"

struct sockaddr_in;

struct AdresseSocket {
    TIPAddress Adresse;
    Word Port = 0;

    static AdresseSocket Depuis(const sockaddr_in& AAdresse);
    sockaddr_in ToSockAddr() const;
    // "127.0.0.1:49300"
    Chaine ToString() const;

    auto operator<=>(const AdresseSocket&) const = default;
};

// Where a socket is bound; all zeros when it isn't.
AdresseSocket AdresseLocaleDe(int ASocket);
