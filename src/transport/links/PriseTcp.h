#pragma once
// The socket of one connection of a TCP link. When the link lets go of it, it lingers a moment by itself: closed at once with
// bytes unread, it would make the system throw away what the peer hasn't read yet, the notice of disconnection among it.
#include "platform/network/ConnexionTcp.h"

class TPriseTcp final : TConnexionTcp::IObservateur {
public:
    // ASurRecus is called when more has arrived, and when nothing more will. It may destroy the socket.
    TPriseTcp(TBoucle& ABoucle, TDescripteur ASocket, TBoucle::Tache ASurRecus);

    TConnexionTcp& Connexion() { return FConnexion; }
    bool FinRecue() const { return FFinRecue; }

    // Sends what is left, then closes.
    void Abandonner();

private:
    void SurReception() override;
    void SurEnvoi() override;
    void SurFin() override;
    void Prevenir() const;

    TConnexionTcp FConnexion;
    TBoucle::Tache FSurRecus;  // empty once abandoned
    TMinuterie FSursis;
    bool FFinRecue = false;
};
