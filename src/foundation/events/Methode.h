#pragma once
// A method bound to the object that receives it: what events and publishers call. Two are equal when both the object and
// the method are, so that a subscriber can be found again and removed.
//
//     Methode<void(Integer)> methode = Lier<&TCompteur::Ajouter>(this);
//     methode(3);
//
// It doesn't keep the object alive.
#include "platform/Erreurs.h"

// One of any signature, for code that only stores and compares.
struct MethodeAnonyme {
    void* Receveur = nullptr;
    void (*Code)() = nullptr;

    explicit operator bool() const { return Code; }
    bool operator==(const MethodeAnonyme&) const = default;
};

template <class S>
class Methode;

template <class R, class... A>
class Methode<R(A...)> : public MethodeAnonyme {
public:
    using Signature = R(A...);

    Methode() = default;
    explicit Methode(const MethodeAnonyme& AMethode) : MethodeAnonyme(AMethode) {}

    // An empty one raises EAccessViolation.
    R operator()(A... AArguments) const {
        if (!Code)
            ErreurAccesNul();
        return reinterpret_cast<R (*)(void*, A...)>(Code)(Receveur, std::forward<A>(AArguments)...);
    }
};

namespace Methodes {

template <auto Operation, class C, class R, class... A>
R Appeler(void* AReceveur, A... AArguments) {
    return (static_cast<C*>(AReceveur)->*Operation)(std::forward<A>(AArguments)...);
}

template <auto Operation, class C, class R, class... A>
Methode<R(A...)> Lier(std::type_identity_t<C>* AReceveur, R (C::*)(A...)) {
    return Methode<R(A...)>({AReceveur, reinterpret_cast<void (*)()>(&Appeler<Operation, C, R, A...>)});
}

}  // namespace Methodes

template <auto Operation, class T>
auto Lier(T* AReceveur) {
    return Methodes::Lier<Operation>(AReceveur, Operation);
}

// Gives a kind of method a name of its own, which tells it from others with the same arguments:
//     TYPE_METHODE(TErreurVerificationEvent, void(const Ref<IErreur>& AErreur));
#define TYPE_METHODE(Nom, ...)                       \
    struct Nom : Methode<__VA_ARGS__> {              \
        Nom() = default;                             \
        Nom(Methode AMethode) : Methode(AMethode) {} \
    }
