#include "foundation/objects/ObjetInterfacable.h"

#include <cassert>

namespace {

// Stands on the stack while a release is forwarded to a container: the death of the container may take the object that
// forwards with it, which must then touch nothing of its own.
class Temoin {
public:
    explicit Temoin(const TObjetInterfacable* AObjet) : FObjet(AObjet), FPrecedent(Dernier) { Dernier = this; }
    ~Temoin() { Dernier = FPrecedent; }
    Temoin(const Temoin&) = delete;

    bool Mort() const { return !FObjet; }

    static void SignalerMort(const TObjetInterfacable* AObjet) {
        for (Temoin* temoin = Dernier; temoin; temoin = temoin->FPrecedent) {
            if (temoin->FObjet == AObjet)
                temoin->FObjet = nullptr;
        }
    }

private:
    static thread_local Temoin* Dernier;
    const TObjetInterfacable* FObjet;
    Temoin* FPrecedent;
};
thread_local Temoin* Temoin::Dernier = nullptr;

}  // namespace

TObjetInterfacable::~TObjetInterfacable() {
    assert(FNombreReferences == 0 && "an object is destroyed while references to it remain");
    Temoin::SignalerMort(this);
}

void* TObjetInterfacable::QueryInterface(const TGUID& AGuid) {
    return FConteneur ? FConteneur->QueryInterface(AGuid) : ObtenirInterface(AGuid);
}

void* TObjetInterfacable::ObtenirInterface(const TGUID& AGuid) {
    if (AGuid == IInterface::Id)
        return static_cast<IInterface*>(this);
    return AGuid == IAvecConteneur::Id ? static_cast<IAvecConteneur*>(this) : nullptr;
}

Integer TObjetInterfacable::_AddRef() {
    return FConteneur ? FConteneur->_AddRef() : FNombreReferences.fetch_add(1, std::memory_order_relaxed) + 1;
}

Integer TObjetInterfacable::_Release() {
    Integer reste;
    if (FConteneur) {
        Temoin temoin(this);
        reste = FConteneur->_Release();
        if (temoin.Mort())
            return reste;
    } else {
        reste = FNombreReferences.fetch_sub(1, std::memory_order_acq_rel) - 1;
    }
    if (reste == 0 && FLibererSurRelease)
        delete this;
    return reste;
}

bool TObjetInterfacable::AffecterConteneur(IInterface* AConteneur) {
    if (FConteneur)
        return false;
    FConteneur = AConteneur;
    for (Integer n = FNombreReferences.exchange(0); n > 0; --n)
        AConteneur->_AddRef();
    return true;
}

void TObjetInterfacable::Liberer(std::unique_ptr<TObjetInterfacable> AObjet) {
    if (AObjet->FConteneur || AObjet->FNombreReferences)
        AObjet.release()->FLibererSurRelease = true;
}

void TObjetInterfacable::FinirConstruction(bool ALibererSurRelease) {
    FLibererSurRelease = ALibererSurRelease;
}

void TObjetInterfacable::CommencerDestruction() {
    FLibererSurRelease = false;
    FConteneur = nullptr;  // it may be gone already
}
