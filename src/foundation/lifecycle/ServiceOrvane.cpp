#include "foundation/lifecycle/ServiceOrvane.h"

void TServiceOrvane::SetServiceActif(bool AActif) {
    if (std::exchange(FServiceActif, AActif) != AActif)
        TSingletonEvenements::Objet().Event<TActivationServiceEvent>().Invoke(Ref<IServiceOrvane>(this));
}

Ref<IErreur> TServiceOrvane::Invoquer() {
    if (FInvocationEnCours)
        return nullptr;
    // An exception ends the invocation too: the service is invoked again the next time.
    struct Invocation {
        TServiceOrvane& Service;
        explicit Invocation(TServiceOrvane& AService) : Service(AService) { Service.FInvocationEnCours = true; }
        ~Invocation() { Service.FInvocationEnCours = false; }
    };
    Invocation invocation(*this);
    Ref<IErreur> erreur = Executer();
    if (erreur)
        TSingletonEvenements::Objet().Event<TErreurServiceEvent>().Invoke(Ref<IServiceOrvane>(this), erreur);
    if (FInvoquerUneSeuleFois)
        SetServiceActif(false);
    return erreur;
}
