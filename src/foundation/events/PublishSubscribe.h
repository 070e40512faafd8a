#pragma once
// Publishes events under paths that go from the general to the particular, such as "XICS", the class of a table, an
// operation and the number of an article. Whoever subscribes to a path receives all that is published there and below.
#include "foundation/events/Methode.h"

class TPublisher;

// AEvenement holds what follows the subscriber's own path, AArg what the publisher passed. Both last for the call.
TYPE_METHODE(TypeCallbackNotification, void(TPublisher& ASender, std::span<const Chaine> AEvenement, const void* AArg));

class TPublisher {
public:
    TPublisher();
    virtual ~TPublisher();
    TPublisher(const TPublisher&) = delete;

    // False when that callback has subscribed to that path already. Subscribers leave before they die.
    bool Abonner(const TableauChaine& AEvenement, const TypeCallbackNotification& ACallback);
    bool AbonnerATout(const TypeCallbackNotification& ACallback) { return Abonner({}, ACallback); }
    // False when it hadn't subscribed to that very path.
    bool Desabonner(const TableauChaine& AEvenement, const TypeCallbackNotification& ACallback);
    bool AbonnerOuDesabonner(bool AAbonner, const TableauChaine& AEvenement,
                             const TypeCallbackNotification& ACallback) {
        return AAbonner ? Abonner(AEvenement, ACallback) : Desabonner(AEvenement, ACallback);
    }
    void ViderAbonnes();

    // Calls the subscribers of the path, then those of the paths above it, the root's last.
    void Notifier(const TableauChaine& AEvenement, const void* AArg);

    // While a path has been deactivated more often than activated, what is published there or below reaches nobody, not
    // even the subscribers above it.
    void ActivationEvenement(const TableauChaine& AEvenement, bool AActiver);

private:
    struct TNoeudEvenement;
    TNoeudEvenement& Chercher(const TableauChaine& AEvenement) const;
    TNoeudEvenement& Creer(const TableauChaine& AEvenement);
    void Cleanup(const TableauChaine& AEvenement);

    std::unique_ptr<TNoeudEvenement> FRacine;
    Integer FNotifications = 0;             // under way, one inside the other
    std::vector<TableauChaine> FANettoyer;  // paths whose nodes these may still use
};
