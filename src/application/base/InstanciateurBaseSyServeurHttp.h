#pragma once
// Puts the planning of the web server together: its tables, its network base, its cache, the folders of its files and, when it
// is published or read from a file, its services.
#include "foundation/events/MulticastEvent.h"
#include "netbase/lifecycle/InstanciateurBase.h"

class TInstanciateurBaseServeurHttp : public TCustomInstanciateurBase {
public:
    // The events are the application's, and outlive every base.
    TInstanciateurBaseServeurHttp(TMulticastEventsManager& AEvenements, Chaine ADossierJournaux)
        : FEvenements(AEvenements), FDossierJournaux(std::move(ADossierJournaux)) {}

    TypeCoupleBaseXiNetBase Instancier(Integer ANumero) override;
    TListeNetFormatterClass CreerListeFormatters() override;
    std::unique_ptr<TFichierNetBase> CreerFichierParametres(TNetBase& ANetBase) override;

    // A file or a new base makes its initial articles with the local services, and with that of its external files, which a
    // received one has among the data server's. A stream is read without any.
    void AvantChargement(TNetBase& ANetBase) override;
    // Asks the data server for its services: the loop turns meanwhile.
    void Publier(TNetBase& ANetBase) override;
    void AvantDechargement(TNetBase& ANetBase) override;

protected:
    Ref<IInterlocuteur> GetInterlocuteur() const override;

private:
    TMulticastEventsManager& FEvenements;
    const Chaine FDossierJournaux;
};
