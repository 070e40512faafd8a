#pragma once
// What makes a user base: its file and formats; for a client, its peer and the services that this peer offers; for this
// product, its name and its initial articles.
#include "foundation/events/MulticastEvent.h"
#include "netbase/lifecycle/InstanciateurBase.h"

class TInstanciateurBaseUTI : public TCustomInstanciateurBase {
public:
    TListeNetFormatterClass CreerListeFormatters() override;
    std::unique_ptr<TFichierNetBase> CreerFichierParametres(TNetBase& ANetBase) override;
};

class TInstanciateurBaseUTIClient : public TInstanciateurBaseUTI {
public:
    // Asks the peer for its services, and waits for them.
    void Publier(TNetBase& ANetBase) override;

protected:
    Ref<IInterlocuteur> GetInterlocuteur() const override;
};

class TInstanciateurBaseUTISyClient : public TInstanciateurBaseUTIClient {
public:
    // Who is told when its bases open and close; may be null.
    explicit TInstanciateurBaseUTISyClient(TMulticastEventsManager* AEvenements = nullptr) : FEvenements(AEvenements) {}

    // A TBaseXiUtilisateurs and a TNetBaseUtilisateurs.
    TypeCoupleBaseXiNetBase Instancier(Integer ANumero) override;

private:
    TMulticastEventsManager* const FEvenements;
};
