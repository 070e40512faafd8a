#pragma once
// TObjetInterfacable is the base of almost every class: counted, and handed around through interfaces.
//
// An object can be attached once to a container. From then on it gives its counts, and the requests for interfaces, to
// the container, so that a group of objects lives and dies as one.
//
//     class TPile : public Implemente<TObjetInterfacable, IPile, IAffichable> { … };
#include "foundation/objects/Objet.h"

struct IAvecConteneur : virtual IInterface {
    static constexpr TGUID Id = "9F05F894-1D75-4419-9290-49726A62FAA8"_guid;

    // Attaches the object. False, changing nothing, when it already has a container.
    virtual bool AffecterConteneur(IInterface* AConteneur) = 0;
};

class TObjetInterfacable : public TObjet, public virtual IAvecConteneur {
public:
    // An attached object is created with its container, which isn't kept alive by it.
    explicit TObjetInterfacable(IInterface* AConteneur = nullptr) : FConteneur(AConteneur) {}
    ~TObjetInterfacable() override;

    void* QueryInterface(const TGUID& AGuid) final;
    Integer _AddRef() final;
    Integer _Release() final;
    bool AffecterConteneur(IInterface* AConteneur) final;

    // Gives an object made by CreerUnique to its references: the last one frees it, or this call when there is none.
    static void Liberer(std::unique_ptr<TObjetInterfacable> AObjet);

    Integer NombreReferences() const { return FNombreReferences; }

protected:
    // The interfaces of the object itself, whatever its container implements.
    virtual void* ObtenirInterface(const TGUID& AGuid);

private:
    void FinirConstruction(bool ALibererSurRelease) final;
    void CommencerDestruction() final;

    std::atomic<Integer> FNombreReferences = 0;
    IInterface* FConteneur;
    bool FLibererSurRelease = false;
};

// Adds interfaces to a class; Base may have been made the same way.
template <class Base, class... I>
class Implemente : public Base, public virtual I... {
public:
    using Base::Base;

protected:
    void* ObtenirInterface(const TGUID& AGuid) override {
        void* resultat = nullptr;
        bool trouve = ((AGuid == IdDe<I>() && (resultat = static_cast<I*>(this), true)) || ...);
        return trouve ? resultat : Base::ObtenirInterface(AGuid);
    }
};
