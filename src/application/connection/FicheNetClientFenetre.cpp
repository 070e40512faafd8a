// What somebody who sits before the program asks of the connection: another login, another planning, or none.
#include "application/connection/FicheNetClient.h"
#include "application/connection/FicheServeurHttp.h"
#include "foundation/messages/I_MessageSimple.h"
#include "users/base/I_GestionBaseUtilisateurs.h"

TEXTE_TRADUISIBLE(FicheNetClient, Deconnectee, u"Déconnecté : rien ne sera publié avant la prochaine connexion.");

namespace {

constexpr Cardinal DureeRefusMs = 10'000;

}  // namespace

void TFicheNetClient::SeConnecter() {
    FDeconnectee = false;
    FLoginAutomatique = false;
    FControleurIntrouvable = false;
    FReprise = {};
    FJournal.Succes();
    FParametresReseau.Synchroniser();
    FPlanningAPublier = ParametresReseau().NomProfil;
    FPlanningChoisi = false;
    FMachine->PasserDeconnecteDuControleur();
}

void TFicheNetClient::SeDeconnecter() {
    FDeconnectee = true;
    FLoginAutomatique = false;
    FTimerReprise.Arreter();
    Interrompre();
}

void TFicheNetClient::Interrompre() {
    FicheServeurHttp().DesActivationServiceWeb();
    FicheServeurHttp().ApresLesSaisies([this] {
        if (FDeconnectee)
            TJournalConnexion::Informer({RS_Deconnectee});
        if (FMachine->GetEtat() <= EHC_RechercheControleurSuspendue)
            return;
        FInterrompue = true;
        FMachine->PasserSuspendreRechercheControleur();
    });
}

void TFicheNetClient::PublierPlanning(const Chaine& ANom) {
    FPlanningAPublier = ANom;
    FPlanningChoisi = true;
    FDeconnectee = false;  // also where entries still keep the connection that was to end
    FJournal.Succes();
    FicheServeurHttp().Reprendre();
    TypeEtatClient etat = FMachine->GetEtat();
    if (etat >= EHC_ServeurSelectionne)
        Interrompre();
    else if (etat > EHC_PretPourChargerProfil)
        FMachine->PasserPretPourChargerProfil();
    else if (etat == EHC_PretPourChargerProfil)
        FMachine->ForcerChangementEtatClient();
    else if (etat <= EHC_RechercheControleurSuspendue)
        FMachine->PasserDeconnecteDuControleur();
}

void TFicheNetClient::ValiderLogin(const TypeIdentiteConnexion& AIdentite) {
    if (FMachine->GetEtat() != EHC_EnCoursDeSaisieDuLogin || GetNumeroProfilServeurCourant() == 0)
        return;
    FIdentiteSaisie = AIdentite;
    FSession.BaseChargee = false;
    FMachine->PasserLoginSaisi();
}

// The controller, where there is one, is asked for another planning.
void TFicheNetClient::AnnulerLogin() {
    if (FMachine->GetEtat() != EHC_EnCoursDeSaisieDuLogin)
        return;
    FPlanningAPublier.clear();
    FDeconnectee = ParametresReseau().ModeConnexion == MC_Serveur;
    Interrompre();
}

// Why a stored account no longer works is also told to whoever comes later.
void TFicheNetClient::RedemanderLogin(TypeResultatReponseLogin AResultat) {
    Chaine login = LoginCrypteVersChaine((FIdentiteSaisie ? *FIdentiteSaisie : FIdentite.value()).LoginEtendu);
    TypeMessageReseau message = MessageRefusSaisie(Pair::Serveur, AResultat, login, FNomPlanning);
    AfficherMessageSimpleNonBloquant(message.Texte, message.Titre, DureeRefusMs);
    if (!std::exchange(FIdentiteSaisie, std::nullopt))
        TJournalConnexion::Alerter(message);
    FLoginAutomatique = false;
    ClientDonnees->Deloguer();
    FermerBaseApresLesSaisies();
    FMachine->PasserConnexionServeurPrete();
}

bool TFicheNetClient::PeutSeLoguerAuControleur() const {
    TypeEtatClient etat = FMachine->GetEtat();
    bool repos = etat == EHC_PretPourChargerProfil || etat == EHC_DelogueDuControleur;
    return repos && ClientControleur->ConnecteEnTcp() && !ClientControleur->EstLogue();
}

void TFicheNetClient::DemanderLoginControleur() {
    if (PeutSeLoguerAuControleur())
        FMachine->PasserALoguerAuControleur();
}

void TFicheNetClient::ValiderLoginControleur(const TypeIdentiteConnexion& AIdentite) {
    if (FMachine->GetEtat() != EHC_EnCoursDeSaisieDuLoginControleur)
        return;
    FIdentiteSaisie = AIdentite;
    FMachine->PasserLoginControleurSaisi();
}

void TFicheNetClient::AnnulerLoginControleur() {
    if (FMachine->GetEtat() == EHC_EnCoursDeSaisieDuLoginControleur && ClientControleur->ConnecteEnTcp())
        FMachine->PasserConnexionControleurPrete();
}

void TFicheNetClient::EnvoyerLoginControleur() {
    ClientControleur->Identifier(ML_ModeAdministratif, FIdentiteSaisie.value());
}

// The planning is published under the account that was stored for it, if there is one.
void TFicheNetClient::SurReponseLoginControleur(const TypeFinLogin& AFin) {
    TypeIdentiteConnexion identite = *std::exchange(FIdentiteSaisie, std::nullopt);
    if (AFin.Resultat != LoginOk) {
        TypeMessageReseau message = MessageRefusSaisie(Pair::Controleur, AFin.Resultat,
                                                       LoginCrypteVersChaine(identite.LoginEtendu), FPlanningAPublier);
        AfficherMessageSimpleNonBloquant(message.Texte, message.Titre, DureeRefusMs);
        return FMachine->PasserALoguerAuControleur();
    }
    if (!FIdentite)
        FIdentite = identite;
    FMachine->PasserLogueAuControleur();
}
