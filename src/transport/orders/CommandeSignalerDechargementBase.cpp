/*
 * Sends the data server a notice without awaiting an answer; executing it there passes the
 * sender's connection to the connected users.
 */
#include "transport/orders/CommandeSignalerDechargementBase.h"

#include "transport/peers/I_GestionnaireInterlocuteurs.h"
#include "transport/peers/I_UtilisateursConnectes.h"

REALISER_CLASSE(TCommandeSignalerDechargementBase)

Ref<IResultat> TCommandeSignalerDechargementBase::Traiter() {
    // Without connected users to inform, the order does nothing.
    if (Ref<IUtilisateursConnectes> connectes = GetUtilisateursConnectes())
        connectes->BaseDechargee(IdentConnexionEmetteur());
    return nullptr;
}

void SignalerDechargementBase() {
    Creer<TCommandeSignalerDechargementBase>(GetInterlocuteurDeGenre(CanalDonnees))->Executer(TComportementAsynchrone);
}
