#pragma once
// What happens to a network client, for whoever subscribes. The path of an event is its name.
#include "foundation/credentials/Autorisation.h"
#include "foundation/events/PublishSubscribe.h"
#include "transport/clients/Type_ResultatReponseLogin.h"
#include "transport/links/Type_CommIp.h"

// Those without a comment come with nothing; the last three, and the two around a request, only in servers.
enum TypeEvenementClientServeur : Byte {
    ECS_OnRefusActivation,
    ECS_QueryDesactivation,  // the approval, a Boolean
    ECS_OnChangementActivationTcp,
    ECS_OnChangementBaseUtilisateurs,  // the ident of the article, a Cardinal
    ECS_OnChangementStatut = 5,        // a TypeMsgChangementStatut
    ECS_OnAvantExecutionRequete,
    ECS_OnApresExecutionRequete,
    ECS_OnErreurSocketTCP,  // a TypeMsgErreurSocketTCP
    ECS_OnChangementClientsPresents,
    ECS_OnChangementClientsConnectes,
    ECS_OnChangementClientsAContacter
};

struct TypeMsgChangementStatut {
    TypeStatutConnection Statut;
    TypeResultatReponseLogin Resultat;
};

struct TypeMsgErreurSocketTCP {
    TErrorEvent ErrorEvent;
    Chaine Adresse;
};

class TPublisherClientServeur : public TPublisher {
public:
    static TableauChaine EvenementClientServeur(TypeEvenementClientServeur AEvt);
    // Nothing for a text that names none.
    static std::optional<TypeEvenementClientServeur> QuelEvenementClientServeur(VueChaine AMorceauEvt);

    void NotifierEvenementClientServeur(TypeEvenementClientServeur AEvt, const void* AArg = nullptr) {
        Notifier(EvenementClientServeur(AEvt), AArg);
    }
};
