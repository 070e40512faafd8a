// The login of a client, and the user base that comes with it.
#include "transport/clients/OvClient.h"
#include "users/base/I_GestionUtilisateurConnecte.h"
#include "users/network/I_GestionNetBaseUtilisateurs.h"
#include "users/network/OrdresBaseUtilisateurs.h"

TEXTE_TRADUISIBLE(OvClient, EchecLogin, u"L'identification auprès du serveur a échoué : %s");
TEXTE_TRADUISIBLE(OvClient, LoginNonDemande, u"il accepte une connexion qu'il n'a pas authentifiée");
TEXTE_TRADUISIBLE(OvClient, EchecBaseUtilisateurs, u"Impossible de récupérer la base des utilisateurs : %s");

namespace {

// The base that the fetch concerns, among its options.
constexpr Integer OptionBaseUtilisateurs = 2;

}  // namespace

void TOvClient::RecupererBaseUtilisateursComplete() {
    if (Ref<IGestionNetBaseUtilisateurs> gestion = GetGestionNetBaseUtilisateurs()) {
        gestion->Liberer();
        gestion->Instancier();
    }
    RecupererBaseUtilisateurs(true);
}

// Reading the base waits for the server's services. What changes meanwhile is newer than the part that is still to be read.
void TOvClient::RecupererBaseUtilisateurs(bool AProfilsSeuls) {
    try {
        auto commande = Creer<TCommandeRecupererBaseUtilisateurs>(AProfilsSeuls);
        if (Ref<IResultat> erreur = commande->Executer(TComportementSynchrone, OptionBaseUtilisateurs))
            erreur->Declencher();
        FChangementsRetenus.emplace();
        commande->IntegrerBaseRecue();
    } catch (const Exception& e) {
        FChangementsRetenus.reset();
        throw Exception(RS_EchecBaseUtilisateurs.Formater(e.Message()));
    }
    ExecuterOrdresRetenus(FChangementsRetenus);
}

void TOvClient::Identifier(TypeModeDeLogin AMode, const TypeIdentiteConnexion& AIdentite) {
    FModeDeLogin = AMode;
    FIdentite = AIdentite;
    FMasque = TirerMasque();
    Demander(CM_DEMANDER_IDENTIFICATION, DemandeIdentification(AMode, FMasque, AIdentite));
}

void TOvClient::Deloguer() {
    FLogue = false;
    FCommTcp.EnvoyerOrdre(FCommTcp.InfosEchangeServeur(), CM_DELOGUER);
}

void TOvClient::Demander(const TypeCodeOrdre& ACode, VueOctets ADemande) {
    if (!ConnecteEnTcp())
        return;
    FEcheanceEtape.Demarrer(Delai());
    FCommTcp.EnvoyerOrdre(FCommTcp.InfosEchangeServeur(), ACode, ADemande);
}

// An answer that can't be read fails the attempt: nothing else would come.
void TOvClient::DeclarerReponseLogin(const TypeCodeOrdre& ACode, TypeTraitement ATraitement) {
    FCommTcp.DeclarerOrdre(ACode, [this, ATraitement](auto&, const TypeMessage& AMessage) {
        try {
            if (FIdentite && AccepterReponse(AMessage.InfosEchange.IdentConnexion))
                (this->*ATraitement)(AMessage);
        } catch (const Exception& e) {
            Echouer(RS_EchecLogin.Formater(e.Message()));
        }
        return true;
    });
}

void TOvClient::TraiterReconnexion(const TypeMessage&) {
    if (FIdentite)
        Identifier(FModeDeLogin, TypeIdentiteConnexion(*FIdentite));
}

void TOvClient::TraiterReponseIdentification(const TypeMessage& AMessage) {
    auto reponse = TypeReponseIdentification::Lire(AMessage.Parametre, *FIdentite);
    if (!reponse)
        return;
    if (reponse->Resultat != LoginOk)
        return SignalerRefus(reponse->Resultat);
    FIdentification = *reponse;
    Demander(CM_DEMANDER_AUTHENTIFICATION, DemandeAuthentification(reponse->Challenge, FMasque, *FIdentite));
}

void TOvClient::TraiterReponseAuthentification(const TypeMessage& AMessage) {
    auto reponse = TypeReponseAuthentification::Lire(AMessage.Parametre, *FIdentite);
    if (reponse.Resultat != LoginOk)
        return SignalerRefus(reponse.Resultat);
    FCommTcp.SetEtatsChiffrement({FormatTrame::Chiffre, reponse.CleSession});
    Demander(CM_DEMANDER_LOGIN, DemandeLogin(GetNumeroProfilServeur(), StatutDemande));
}

// A refusal is told at once, since the server may hang up behind it. An acceptance leads to a wait, so it is put off until
// no other is under way.
void TOvClient::TraiterReponseLogin(const TypeMessage& AMessage) {
    FEcheanceEtape.Arreter();
    TypeReponseLogin reponse = TypeReponseLogin::Lire(AMessage.Parametre);
    if (reponse.Resultat != LoginOk)
        return TerminerLogin(reponse);
    if (!FCommTcp.EstChiffree())
        throw Exception(RS_LoginNonDemande);
    FLogue = true;
    FBoucle.PosterHorsAttente([moi = Ref(this), reponse, connexion = FConnexionsTerminees] {
        if (moi->FConnexionsTerminees == connexion)
            moi->AccueillirUtilisateur(reponse);
    });
}

void TOvClient::AccueillirUtilisateur(const TypeReponseLogin& AReponse) {
    try {
        RecupererBaseUtilisateurs(false);
    } catch (const Exception& e) {
        return Echouer(e.Message());
    }
    TerminerLogin(AReponse);
}

void TOvClient::TerminerLogin(const TypeReponseLogin& AReponse) {
    TypeFinLogin fin{AReponse.Resultat, AReponse.Statut, FIdentification.GenreUtilisateur,
                     FIdentification.IdentUtilisateur, FIdentification.IdentEtendu};
    if (Ref<IGestionUtilisateurConnecte> gestion = GetGestionUtilisateurConnecte())
        gestion->SetUtilisateurConnecte(fin.Statut, fin.GenreUtilisateur, fin.IdentUtilisateur, fin.IdentEtendu);
    TypeMsgChangementStatut changement{fin.Statut, fin.Resultat};
    Publisher.NotifierEvenementClientServeur(ECS_OnChangementStatut, &changement);
    Signaler(Evenements.SurReponseLogin, fin);
}

void TOvClient::SignalerRefus(TypeResultatReponseLogin AResultat) {
    FEcheanceEtape.Arreter();
    Signaler(Evenements.SurReponseLogin, TypeFinLogin{AResultat});
}
