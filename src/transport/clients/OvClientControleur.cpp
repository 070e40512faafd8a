#include "transport/clients/OvClientControleur.h"

#include "transport/orders/RequeteReseau.h"

void TOvClientControleur::TraiterOrdre(const DescriptionClasse& AClasse, TypeEnvoiOrdreReseau AEnvoi) {
    if (!AClasse.DeriveDe(TRequeteReseau::Description))
        ExecuterOrdreRecuTcp(AEnvoi);
}

void TOvClientControleur::DeconnexionApplicatifServeur(Integer AIdentConnexion, const TypeEnvoiDeconnexion& ANotice) {
    if (EstPourMoi(AIdentConnexion))
        FCommTcp.Desactiver(MDA_Aucun, true);
    Signaler(Evenements.OnDeconnexionApplicatifServeur, ANotice);
}
