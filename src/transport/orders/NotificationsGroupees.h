#pragma once
// For a base that has clients of its own: sends its changes in batches, the oldest first, and traces what that costs.
#include <deque>

#include "transport/orders/NotificationReseau.h"

class TNotificationsGroupees {
public:
    // A batch leaves whenever more than ASeuil changes wait. It holds ATailleLot of them at most, and all for 0.
    TNotificationsGroupees(Ref<IInterlocuteur> AClients, std::size_t ASeuil, std::size_t ATailleLot)
        : FClients(std::move(AClients)), FSeuil(ASeuil), FTailleLot(ATailleLot) {}
    virtual ~TNotificationsGroupees() = default;

    // The rest leaves at the end of the call, or of the bulk operation.
    void Notifier(const std::vector<Ref<TOrdreReseau>>& AOrdres);
    void DebuterOperationEnMasse() { FEnMasse = true; }
    void TerminerOperationEnMasse();

protected:
    virtual void Envoyer(const Ref<TOrdreReseau>& AOrdre) { AOrdre->Executer(TComportementAsynchrone); }

private:
    void EnvoyerLot();
    void Conclure();

    const Ref<IInterlocuteur> FClients;
    const std::size_t FSeuil;
    const std::size_t FTailleLot;
    std::deque<Ref<TOrdreReseau>> FEnAttente;
    bool FEnMasse = false;
    std::size_t FNombreEnvoyes = 0;
    UInt64 FDureeMs = 0;
};
