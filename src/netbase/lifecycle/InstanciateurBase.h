#pragma once
// What all instantiators share: the publication. A published base is the one in which the peer's orders and calls find
// their tables; there is one at most. A product adds Instancier, its peer and its class of file.
#include "foundation/objects/ObjetInterfacable.h"
#include "netbase/lifecycle/I_InstanciateurBase.h"
#include "transport/peers/I_Interlocuteur.h"

class TCustomInstanciateurBase : public Implemente<TObjetInterfacable, IPersonnalisationNetBase, IInstanciateurBase> {
public:
    // With the flag, the peer may call the local services of the published base.
    explicit TCustomInstanciateurBase(bool ARecenserProxiesLocaux = false)
        : FRecenserProxiesLocaux(ARecenserProxiesLocaux) {}

    TNetBase& GetNetBasePubliee() const override;
    void SetNetBasePubliee(TNetBase* ANetBase) override;
    // A base that executes locally is never published.
    void Publier(TNetBase& ANetBase) override;
    void Depublier(TNetBase& ANetBase) override;

    TListeNetFormatterClass CreerListeFormatters() override;
    Ref<ISessionDeTravail> CreerSessionDeTravail(TNetBase& ANetBase) override;
    void AvantChargement(TNetBase&) override {}
    std::vector<Ref<IPatcheurNetBase>> GetPatcheurs(TNetBase&) override { return {}; }
    Ref<ITraitementPostLecture> GetTraitementPostLecture(TNetBase&) override { return nullptr; }
    void AvantDechargement(TNetBase&) override {}

protected:
    virtual Ref<IInterlocuteur> GetInterlocuteur() const = 0;  // empty when there is none

private:
    const bool FRecenserProxiesLocaux;
    TNetBase* FNetBasePubliee = nullptr;  // it withdraws before it dies
};
