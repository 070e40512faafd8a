#pragma once
// Interfaces, and the reference through which objects are held.
//
// An interface is an abstract class with a GUID named Id. It inherits virtually, so that one interface can extend
// another and a class can implement both:
//
//     struct IGestionMessageSimple : virtual IInterface {
//         static constexpr TGUID Id = "EA0808FA-1677-44C4-83C8-C5A7B6E6B68E"_guid;
//         virtual Integer AfficherMessage(…) = 0;
//     };
#include "platform/Erreurs.h"
#include "platform/Guid.h"

struct IInterface {
    static constexpr TGUID Id = "00000000-0000-0000-C000-000000000046"_guid;

    // The object under the interface asked for, with no reference taken; null when it doesn't implement it.
    virtual void* QueryInterface(const TGUID& AGuid) = 0;
    // Both answer the count that results.
    virtual Integer _AddRef() = 0;
    virtual Integer _Release() = 0;

protected:
    ~IInterface() = default;
};

// The GUID by which an interface is asked for. One that declares none would be taken for its parent, and doesn't compile.
template <class I, class Parent>
concept MemeId = I::Id == Parent::Id;
template <class I, class... Parents>
constexpr bool AvecIdPropre = (!MemeId<I, Parents> && ...);
template <class I>
constexpr const TGUID& IdDe() {
#ifndef __clang__  // only GCC lists the bases of a class
    static_assert(AvecIdPropre<I, __direct_bases(I)...>, "this interface has no Id of its own");
#endif
    return I::Id;
}

// A counted reference to an object, seen through I. Using an empty one raises EAccessViolation.
template <class I>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(I* AObjet) : FObjet(AObjet) {
        if (FObjet)
            FObjet->_AddRef();
    }
    Ref(const Ref& AAutre) : Ref(AAutre.FObjet) {}
    Ref(Ref&& AAutre) noexcept : FObjet(std::exchange(AAutre.FObjet, nullptr)) {}
    template <class J>
        requires std::is_convertible_v<J*, I*>
    Ref(const Ref<J>& AAutre) : Ref(static_cast<I*>(AAutre.Get())) {}
    ~Ref() {
        if (FObjet)
            FObjet->_Release();
    }
    Ref& operator=(Ref AAutre) noexcept {
        std::swap(FObjet, AAutre.FObjet);
        return *this;
    }

    I* Get() const { return FObjet; }
    I* operator->() const {
        if (!FObjet)
            ErreurAccesNul();
        return FObjet;
    }
    I& operator*() const { return *operator->(); }
    explicit operator bool() const { return FObjet; }
    bool operator==(const Ref&) const = default;

    // The same object under another interface: empty, or EIntfCastError, when it doesn't implement it.
    template <class J>
    Ref<J> Comme() const {
        return FObjet ? Ref<J>(static_cast<J*>(FObjet->QueryInterface(IdDe<J>()))) : nullptr;
    }
    template <class J>
    Ref<J> Exiger() const {
        Ref<J> resultat = Comme<J>();
        if (FObjet && !resultat)
            ErreurInterface();
        return resultat;
    }

private:
    I* FObjet = nullptr;
};
