/*
 * Turns an event into a path, made of the root, the table's name if there is one, the operation
 * and the number, and leaves subscribing and delivering to TPublisher. FAbonnements counts the
 * subscriptions by table beside it, so that Notifier can drop an event before building its path.
 */
#include "objects/engine/PublisherBaseXi.h"

#include "objects/engine/BaseXi.h"

namespace {

TableauChaine Chemin(const TPublisherBaseXi::Evenement& AEvenement) {
    TableauChaine chemin = {RacineXics};
    if (AEvenement.Table)
        chemin.push_back(AEvenement.Table->Nom());
    return TPublisherStd::AvecOperation(std::move(chemin), AEvenement.Operation, AEvenement.Numero);
}

}  // namespace

bool TPublisherBaseXi::Abonner(const Evenement& AEvenement, const TypeCallbackNotification& ACallback) {
    bool abonne = TPublisher::Abonner(Chemin(AEvenement), ACallback);
    if (abonne)
        ++FAbonnements[AEvenement.Table];
    return abonne;
}

bool TPublisherBaseXi::Desabonner(const Evenement& AEvenement, const TypeCallbackNotification& ACallback) {
    bool desabonne = TPublisher::Desabonner(Chemin(AEvenement), ACallback);
    // Notifier tests whether the key is there, not its count, so the entry must go with the last
    // subscription: from 2, one removal leaves 1 and the next erases it.
    if (desabonne && --FAbonnements[AEvenement.Table] == 0)
        FAbonnements.erase(AEvenement.Table);
    return desabonne;
}

void TPublisherBaseXi::Notifier(const Evenement& AEvenement, const void* AArg) {
    // The null key holds those who subscribed to all tables, whatever table the event has.
    bool interesse = FAbonnements.contains(AEvenement.Table) || FAbonnements.contains(nullptr);
    if (interesse && !NotificationsSuspendues())
        TPublisher::Notifier(Chemin(AEvenement), AArg);
}

void TPublisherBaseXi::ViderAbonnes() {
    FAbonnements.clear();
    TPublisher::ViderAbonnes();
}

bool TPublisherBaseXi::NotificationsSuspendues() const {
    return FBase.EnSimulation();
}
