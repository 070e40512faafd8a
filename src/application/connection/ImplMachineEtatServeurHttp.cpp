#include "application/connection/ImplMachineEtatServeurHttp.h"

#include "application/connection/Connexion.h"
#include "application/connection/FicheNetClient.h"
#include "foundation/lifecycle/ApplicationOrvane.h"

void TImplMachineEtatServeurHttp::Entrer(TypeEtatClient AEtat) {
    try {
        Agir(AEtat);
    } catch (const std::exception&) {
        FicheNetClient()->Echouer({MessageExceptionCourante()});
    }
}

// The state that follows is requested first: what the network brings during an action must queue up behind it.
void TImplMachineEtatServeurHttp::Agir(TypeEtatClient AEtat) {
    TFicheNetClient& fiche = *FicheNetClient();
    switch (AEtat) {
        case EHC_SuspendreRechercheControleur:
            PasserRechercheControleurSuspendue();
            return fiche.Suspendre();
        case EHC_RechercheControleurSuspendue:
            return fiche.AttendreReprise();
        case EHC_DeconnecteDuControleur:
            return fiche.Rechercher();
        case EHC_ConnexionControleurPrete:
            fiche.ClientControleur->RecupererBaseUtilisateursComplete();
            return PasserPretPourChargerProfil();
        case EHC_PretPourChargerProfil:
            return fiche.ChoisirPlanning();
        case EHC_ALoguerAuControleur:
            return PasserEnCoursDeSaisieDuLoginControleur();
        case EHC_LoginControleurSaisi:
            PasserEnCoursDeLoginAuControleur();
            return fiche.EnvoyerLoginControleur();
        case EHC_LoginControleurAccepte:
            return PasserLogueAuControleur();
        case EHC_LogueAuControleur:
            return fiche.GuetterPlanning();
        case EHC_ServeurSelectionne:
            PasserEnCoursDeConnexionAuServeur();
            return fiche.ClientDonnees->ActiverClient({LienTcp});
        case EHC_ConnexionServeurPrete:
            PasserEnCoursDeSaisieDuLogin();
            fiche.PreparerLogin();
            if (fiche.LoginAutomatique())
                PasserLoginSaisi();
            return;
        case EHC_LoginSaisi:
            PasserEnCoursDeLogin();
            return fiche.EnvoyerLogin();
        case EHC_Logue:
            ApplicationOrvane().InitialiserServiceNT();
            PasserEnCoursDeChargementBase();
            return fiche.ChargerBase();
        case EHC_BaseChargee:
            PasserEnEdition();
            return fiche.Publier();
        default:
            return;
    }
}
