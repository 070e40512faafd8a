/*
 * Passes the connection's events to the link's callback until Abandonner empties it. From then on
 * the same events lead to an orderly close: input is read and thrown away, the sending side ends
 * once the queue is sent, and the peer's end or the timer closes the socket.
 */
#include "transport/links/PriseTcp.h"

namespace {

constexpr Cardinal SursisMs = 2000;

}

TPriseTcp::TPriseTcp(TBoucle& ABoucle, TDescripteur ASocket, TBoucle::Tache ASurRecus)
    : FConnexion(ABoucle, std::move(ASocket), *this),
      FSurRecus(std::move(ASurRecus)),
      FSursis(ABoucle, [this] { FConnexion.Fermer(); }) {}

void TPriseTcp::Abandonner() {
    FSurRecus = nullptr;
    if (FFinRecue)
        return FConnexion.Fermer();
    FSursis.Demarrer(SursisMs);
    // With nothing queued there is no sending to wait for; otherwise SurEnvoi ends it.
    if (FConnexion.OctetsEnAttente() == 0)
        FConnexion.TerminerEnvoi();
}

void TPriseTcp::SurReception() {
    if (FSurRecus)
        Prevenir();
    else
        FConnexion.Consommer(FConnexion.Recus().size());
}

void TPriseTcp::SurEnvoi() {
    if (!FSurRecus)
        FConnexion.TerminerEnvoi();
}

void TPriseTcp::SurFin() {
    FFinRecue = true;
    if (FSurRecus)
        Prevenir();
    else
        FConnexion.Fermer();
}

// Through a copy, which outlives whatever the link does to this object.
void TPriseTcp::Prevenir() const {
    TBoucle::Tache surRecus = FSurRecus;
    surRecus();
}
