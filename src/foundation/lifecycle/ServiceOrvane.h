#pragma once
// Work that no message asks for: a service does some of it each time the main loop has nothing else to do.
#include "foundation/events/MulticastEvent.h"
#include "foundation/objects/ClasseFinalisable.h"
#include "foundation/objects/ObjetInterfacable.h"
#include "serialisation/results/Resultat.h"

struct IServiceOrvane : virtual IInterface {
    static constexpr TGUID Id = "1C4FC6CA-13B2-43DA-896D-A8534D13CB79"_guid;

    virtual Chaine GetNom() const = 0;
    // Only an active service is invoked.
    virtual bool GetServiceActif() const = 0;
    virtual void SetServiceActif(bool AActif) = 0;
    virtual bool GetInvoquerUneSeuleFois() const = 0;
    virtual void SetInvoquerUneSeuleFois(bool AUneSeuleFois) = 0;
    // Answers what went wrong, if anything did.
    virtual Ref<IErreur> Invoquer() = 0;
};

TYPE_METHODE(TActivationServiceEvent, void(const Ref<IServiceOrvane>& AServiceOrvane));
TYPE_METHODE(TErreurServiceEvent, void(const Ref<IServiceOrvane>& AServiceOrvane, const Ref<IErreur>& AResultat));

// The events of the whole process, those of services among them.
using TSingletonEvenements = TSingleton<TMulticastEventsManager>;

// A service whose work is one operation. It is inactive at first.
class TServiceOrvane : public Implemente<TObjetInterfacable, IServiceOrvane> {
public:
    explicit TServiceOrvane(Chaine ANom) : FNom(std::move(ANom)) {}

    Chaine GetNom() const override { return FNom; }
    bool GetServiceActif() const override { return FServiceActif; }
    void SetServiceActif(bool AActif) override;
    bool GetInvoquerUneSeuleFois() const override { return FInvoquerUneSeuleFois; }
    void SetInvoquerUneSeuleFois(bool AUneSeuleFois) override { FInvoquerUneSeuleFois = AUneSeuleFois; }
    // Nothing happens when the work is under way already, in a turn of the loop that it waits for.
    Ref<IErreur> Invoquer() override;

protected:
    virtual Ref<IErreur> Executer() = 0;
    void AvantDestruction() override { SetServiceActif(false); }

private:
    const Chaine FNom;
    bool FInvoquerUneSeuleFois = false;
    bool FInvocationEnCours = false;
    bool FServiceActif = false;
};
