#pragma once
// Whether a base has changed since it was last written.
#include "foundation/events/MulticastEvent.h"
#include "foundation/objects/ObjetInterfacable.h"

struct ISessionDeTravail : virtual IInterface {
    static constexpr TGUID Id = "ABDCEADC-0EEF-4706-AD17-CE837023DE36"_guid;

    virtual void Enregistree() = 0;
    virtual void Modifiee() = 0;
    virtual bool EstModifiee() const = 0;
};

// Among the events of the base, each time that state changes.
TYPE_METHODE(TSessionDeTravailChangeEvent, void(ISessionDeTravail& ASession));

class TNetSessionDeTravail : public Implemente<TObjetInterfacable, ISessionDeTravail> {
public:
    explicit TNetSessionDeTravail(TMulticastEventsManager& AEvenements) : FEvenements(AEvenements) {}

    void Enregistree() override { SetModifiee(false); }
    void Modifiee() override;
    bool EstModifiee() const override { return FModifiee; }

protected:
    // A copy that the data server keeps current has nothing to save: it never counts as changed.
    virtual bool SuiviModifications() const { return false; }

private:
    void SetModifiee(bool AModifiee);

    TMulticastEventsManager& FEvenements;
    bool FModifiee = false;
};
