#pragma once
// What a network client asks of its owner and tells it. Every handler may be left out, and may stop the client. None may send a
// synchronous order: some are called while one waits.
#include "foundation/credentials/Autorisation.h"
#include "foundation/messages/I_Progression.h"
#include "transport/clients/Type_ResultatReponseLogin.h"
#include "transport/links/Protocole.h"
#include "users/base/Types_BaseUtilisateurs.h"

// How a login has ended. The user is all zeros when the server refused before the last step.
struct TypeFinLogin {
    TypeResultatReponseLogin Resultat = LoginOk;
    TypeStatutConnection Statut = NonAutorise;
    Byte GenreUtilisateur = 0;
    Cardinal IdentUtilisateur = 0;
    Cardinal IdentEtendu = 0;
};

struct TEvenementsClient {
    using TypeChangement = std::function<void(TypeGenreModif ACommande, Cardinal AIdent)>;

    // May refuse a change that isn't forced.
    std::function<bool()> OnAvantActivationUdp, OnAvantDesactivationUdp;
    std::function<bool()> OnAvantActivationTcp, OnAvantDesactivationTcp;
    std::function<void()> OnApresActivationUdp, OnApresDesactivationUdp;
    std::function<void()> OnApresActivationTcp, OnApresDesactivationTcp;

    // The way to a login, in this order.
    std::function<void()> SurChangementServeursPresents;
    std::function<void()> OnConnexionTcp;
    std::function<void(Integer AIdentParent, Integer AIdentConnexion)> OnIdentConnexionTcp;
    std::function<void(TypeEnvoiHostClient& AHostClient)> RemplirHost;  // the client writes its own values over it
    std::function<bool(const TypeVersion& AVersionServeur)> OnVerifierVersionServeur;
    std::function<bool(const TypeEnvoiHostServeur& AHostServeur)> SurReceptionHostServeur;
    std::function<void(const TypeFinLogin& AFin)> SurReponseLogin;

    // False lets the client show the text.
    std::function<bool(const TypeEnvoiMessage& AMessage)> OnMessageServeur;
    // Asked for when a synchronous order has waited a second and a half.
    std::function<Ref<IProgression>()> OnRequeteProgressionAttenteReponse;
    TypeChangement OnChangementUtilisateurs, OnChangementGroupesUtilisateurs;
    TypeChangement OnChangementProfilsServeurs, OnChangementAffectationsUtilisateurs;

    // These two tell why the connection is about to end; the second stands for a server that is mute or makes no sense.
    std::function<void(TErrorEvent AErreur, const Chaine& ACause)> OnErreurSocketTcp;
    std::function<void(const Chaine& ARaison)> SurEchec;
    // Whatever has ended it.
    std::function<void()> OnDeconnexionTcp;
    // These two tell why it has just ended.
    std::function<void(const TypeEnvoiDeconnexion& ANotice)> OnDeconnexionApplicatifServeur;
    std::function<void(const Chaine& ARaison)> SurMauvaisFormatEchangeDonnees;
};
