#pragma once
// Tells who asked for it what happens to the articles of a base: to one, to those of a table, or to all. The replicated
// tables publish each change that they apply, unless the base is in simulation.
#include <map>

#include "serialisation/parameters/ParametresBase.h"

class TBaseXi;
class TXiClientServeur_;

class TPublisherBaseXi : public TPublisherParametresBase {
public:
    explicit TPublisherBaseXi(const TBaseXi& ABase) : FBase(ABase) {}

    // No table stands for all of them, cNotifGenerique for every operation, 0 for every article.
    struct Evenement {
        const TXiClientServeur_* Table = nullptr;
        TypeOperation Operation = cNotifGenerique;
        Cardinal Numero = 0;
    };
    // False when that callback has subscribed to this already.
    bool Abonner(const Evenement& AEvenement, const TypeCallbackNotification& ACallback);
    // False when it hadn't.
    bool Desabonner(const Evenement& AEvenement, const TypeCallbackNotification& ACallback);
    void Notifier(const Evenement& AEvenement, const void* AArg);
    void ViderAbonnes();

protected:
    bool NotificationsSuspendues() const override;

private:
    const TBaseXi& FBase;
    std::map<const TXiClientServeur_*, Cardinal>
        FAbonnements;  // most changes interest nobody: no path is made for them
};
