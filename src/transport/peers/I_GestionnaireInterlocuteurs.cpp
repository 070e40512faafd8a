/*
 * Shortcuts to the peer of a kind and to its own list, through the current manager.
 */
#include "transport/peers/I_GestionnaireInterlocuteurs.h"

Ref<IInterlocuteur> GetInterlocuteurDeGenre(Integer AGenre) {
    Ref<IGestionnaireInterlocuteurs> gestionnaire = GetGestionnaireInterlocuteurs();
    return gestionnaire ? gestionnaire->GetInterlocuteur(AGenre) : nullptr;
}

// The local reference ends on return, so the pointer is good only while something else, such as
// the manager, holds the peer.
TListeProxiesServicesInvocables* GetListeProxiesDeGenre(Integer AGenre) {
    Ref<IInterlocuteur> interlocuteur = GetInterlocuteurDeGenre(AGenre);
    return interlocuteur ? interlocuteur->GetListeProxies() : nullptr;
}
