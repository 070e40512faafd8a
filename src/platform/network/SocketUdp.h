#pragma once
// A UDP socket that may broadcast, and hands over each datagram with its sender.
#include "platform/files/Descripteur.h"
#include "platform/network/AdresseSocket.h"
#include "platform/system/Boucle.h"

class TSocketUdp {
public:
    // Called from the loop; it may destroy the socket.
    using TypeReception = std::function<void(const AdresseSocket& AEmetteur, VueOctets ADatagramme)>;

    // Raises EOSError. Port 0 lets the system choose. A longer datagram than ATailleMax is cut.
    TSocketUdp(TBoucle& ABoucle, const AdresseSocket& ALocale, std::size_t ATailleMax, TypeReception AReception);

    // Raises EOSError, save when the system has no room just now: datagrams get lost anyway.
    void Envoyer(const AdresseSocket& ADestination, VueOctets ADatagramme);
    Word Port() const { return AdresseLocaleDe(FSocket.Numero()).Port; }

private:
    TDescripteur FSocket;
    TSurveillance FSurveillance;
};
