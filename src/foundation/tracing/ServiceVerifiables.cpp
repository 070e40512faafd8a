/*
 * Keeps a list of checkable objects for each thread and, at each run, checks those of the thread
 * that runs it. The problems found are gathered into one error, which goes both to the event and
 * to the caller.
 */
#include "foundation/tracing/ServiceVerifiables.h"

#include "foundation/lifecycle/ServicesApplication.h"

bool TServiceVerifiables::Ajouter(const Ref<IInterface>& AInterface) {
    Ref<IVerifiable> verifiable = AInterface.Comme<IVerifiable>();
    auto& verifiables = FVerifiables.GetDonnees();
    // The null test also keeps Enlever right: an object that isn't an IVerifiable finds no match
    // there.
    if (!verifiable || std::find(verifiables.begin(), verifiables.end(), verifiable) != verifiables.end())
        return false;
    verifiables.push_back(verifiable);
    return true;
}

bool TServiceVerifiables::Enlever(const Ref<IInterface>& AInterface) {
    return std::erase(FVerifiables.GetDonnees(), AInterface.Comme<IVerifiable>()) > 0;
}

Ref<IErreur> TServiceVerifiables::Executer() {
    // Lets go of the objects whose thread ended without taking them out.
    FVerifiables.Nettoyer();
    Ref<IErreur> erreur;
    // A copy: a check may take objects out.
    for (const Ref<IVerifiable>& verifiable : std::vector(FVerifiables.GetDonnees())) {
        Ref<IResultat> resultat = verifiable->Verifier();
        if (!resultat)
            continue;
        // Made at the first problem, so a run without any answers null and invokes no event.
        if (!erreur)
            erreur = Creer<TErreur>(u"TServiceVerifiables.Verifier");
        erreur->AjouterResultat(resultat);
    }
    if (erreur)
        TSingletonEvenements::Objet().Event<TErreurVerificationEvent>().Invoke(erreur);
    return erreur;
}

TVerifiables::TVerifiables() : Service(Creer<TServiceVerifiables>(u"TSingletonVerifiables")) {
    TServicesApplication::Ajouter(Service, TServicesApplication::S_Defaut, TServicesApplication::PS_1, false);
}

TVerifiables::~TVerifiables() {
    TServicesApplication::Enlever(Service);
}
