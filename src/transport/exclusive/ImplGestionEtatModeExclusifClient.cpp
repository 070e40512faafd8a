#include "transport/exclusive/ImplGestionEtatModeExclusifClient.h"

namespace {

bool Changer(bool& AEtat, bool AValeur) {
    return std::exchange(AEtat, AValeur) != AValeur;
}

}  // namespace

bool TGestionEtatModeExclusifClient::ChangerModeExclusif(bool AModeExclusif, TypeGenreProcess AGenreProcess,
                                                         Integer AIdentConnexion) {
    bool change = false;
    if (AGenreProcess == GP_Serveur && !FServeur.Verrou)
        change = Changer(FServeur.Mode, AModeExclusif);
    else if (AGenreProcess == GP_Client && AIdentConnexion == FClient->IdentConnexionServeur())
        change = Changer(FConnexion.Mode, AModeExclusif);
    if (!change)
        return false;

    TypeChangementModeExclusif changement{AModeExclusif,          AGenreProcess, AIdentConnexion,
                                          FModificationsValidees, FAction,       FIdentDemandeur};
    FGestionnaireEvenements.Event<TEvenementChangementModeExclusif>().Invoke(changement);
    if (Ref<IEcouteModeExclusif> ecoute = GetEcouteModeExclusif())
        ecoute->SurChangementMode(changement);
    return true;
}

bool TGestionEtatModeExclusifClient::ChangerVerrouModeExclusif(bool AVerrou, TypeGenreProcess AGenreProcess,
                                                               Integer AIdentConnexion) {
    bool change = false;
    if (AGenreProcess == GP_Serveur)
        change = Changer(FServeur.Verrou, AVerrou);
    else if (AGenreProcess == GP_Client &&
             (AIdentConnexion == 0 || AIdentConnexion == FClient->IdentConnexionServeur()))
        change = Changer(FConnexion.Verrou, AVerrou);
    if (!change)
        return false;

    TypeChangementVerrouModeExclusif changement{AVerrou, AGenreProcess, AIdentConnexion};
    FGestionnaireEvenements.Event<TEvenementChangementVerrouModeExclusif>().Invoke(changement);
    if (Ref<IEcouteModeExclusif> ecoute = GetEcouteModeExclusif())
        ecoute->SurChangementVerrou(changement);
    return true;
}

void TGestionEtatModeExclusifClient::SuivreClient(bool ASuivre) {
    auto suivre = [&](TypeEvenementClientServeur AEvenement, const TypeCallbackNotification& ARappel) {
        FClient->Publisher.AbonnerOuDesabonner(ASuivre, TPublisherClientServeur::EvenementClientServeur(AEvenement),
                                               ARappel);
    };
    suivre(ECS_OnChangementActivationTcp, Lier<&TGestionEtatModeExclusifClient::Reinitialiser>(this));
    suivre(ECS_OnChangementClientsConnectes, Lier<&TGestionEtatModeExclusifClient::Reinitialiser>(this));
    suivre(ECS_OnChangementStatut, Lier<&TGestionEtatModeExclusifClient::SurChangementStatut>(this));
}

void TGestionEtatModeExclusifClient::Reinitialiser(TPublisher&, std::span<const Chaine>, const void*) {
    FServeur = {};
    FConnexion = {};
}

void TGestionEtatModeExclusifClient::SurChangementStatut(TPublisher& ASender, std::span<const Chaine> AEvenement,
                                                         const void* AArg) {
    if (static_cast<const TypeMsgChangementStatut*>(AArg)->Statut > AutoriseConsult)
        Reinitialiser(ASender, AEvenement, AArg);
}
