#pragma once
// Keeps a trace of what the user does, where a product has one: nobody is told otherwise.
#include "foundation/objects/DictionnaireExtensions.h"
#include "objects/values/courses/Type_OperationUtilisateur.h"

struct IObservateurOperationsUtilisateur : virtual IInterface {
    static constexpr TGUID Id = "A22FCFCB-63F4-40A9-921C-2FF19CE1267A"_guid;

    virtual void AvantEnregistrerSous() = 0;
    virtual void ApresEnregistrerSous() = 0;
    virtual void OperationUtilisateur(TypeOperationUtilisateur AOperation, bool AIndicateur, Cardinal ACours) = 0;
    virtual void OperationUtilisateur(VueChaine AOperation, Cardinal ANumero, VueChaine ADetail) = 0;
    // Those older than the planning's settings keep them.
    virtual void SupprimerJournauxInutiles() = 0;
};
ACCESSEUR_EXTENSION(ObservateurOperationsUtilisateur)

template <class... A>
void NotifierOperationUtilisateur(const A&... AArguments) {
    if (Ref<IObservateurOperationsUtilisateur> observateur = GetObservateurOperationsUtilisateur())
        observateur->OperationUtilisateur(AArguments...);
}
