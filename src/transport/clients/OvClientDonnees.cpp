#include "transport/clients/OvClientDonnees.h"

#include "transport/orders/CommandeModification.h"
#include "users/base/I_GestionUtilisateurConnecte.h"

namespace {

void OublierUtilisateur() {
    if (Ref<IGestionUtilisateurConnecte> gestion = GetGestionUtilisateurConnecte())
        gestion->Deconnecter();
}

}  // namespace

void TOvClientDonnees::TraiterOrdre(const DescriptionClasse& AClasse, TypeEnvoiOrdreReseau AEnvoi) {
    bool modification =
        AClasse.DeriveDe(TCommandeModification::Description) || AClasse.DeriveDe(TNotificationsReseau::Description);
    if (modification && ChargementBaseEnCours())
        FCommandesEnAttente->push_back(std::move(AEnvoi));
    else
        ExecuterOrdreRecuTcp(AEnvoi);
}

bool TOvClientDonnees::TraiterHostServeur(const TypeEnvoiHostServeur& AHost) {
    SetNumeroProfilServeur(AHost.IdentProfilServeur);
    return TOvClient::TraiterHostServeur(AHost);
}

void TOvClientDonnees::Deloguer() {
    TOvClient::Deloguer();
    FCommTcp.SetEtatsChiffrement({});
    OublierUtilisateur();
    TypeMsgChangementStatut changement{NonAutorise, LoginOk};
    Publisher.NotifierEvenementClientServeur(ECS_OnChangementStatut, &changement);
}

void TOvClientDonnees::DeconnexionApplicatifServeur(Integer, const TypeEnvoiDeconnexion& ANotice) {
    FCommTcp.Desactiver(MDA_Aucun, true);
    Signaler(Evenements.OnDeconnexionApplicatifServeur, ANotice);
}

void TOvClientDonnees::DeconnexionTcp(Integer AIdentConnexion) {
    FCommandesEnAttente.reset();
    OublierUtilisateur();
    TOvClient::DeconnexionTcp(AIdentConnexion);
}
