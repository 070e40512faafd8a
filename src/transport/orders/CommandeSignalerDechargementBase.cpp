#include "transport/orders/CommandeSignalerDechargementBase.h"

#include "transport/peers/I_GestionnaireInterlocuteurs.h"

REALISER_CLASSE(TCommandeSignalerDechargementBase)

Ref<IResultat> TCommandeSignalerDechargementBase::Traiter() {
    if (Ref<ISuiviDechargementBase> suivi = ObtenirExtension<ISuiviDechargementBase>())
        suivi->BaseDechargee(IdentConnexionEmetteur());
    return nullptr;
}

void SignalerDechargementBase() {
    Creer<TCommandeSignalerDechargementBase>(GetInterlocuteurDeGenre(CanalDonnees))->Executer(TComportementAsynchrone);
}
