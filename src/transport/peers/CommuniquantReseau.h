#pragma once
// A network client, as the peers that send through it see it.
#include "foundation/events/Methode.h"
#include "serialisation/results/Resultat.h"
#include "transport/peers/InfosEchange.h"

class TOrdreReseau;

// Orders travel over TCP alone: nothing tells who wrote a datagram.
struct ICommuniquantReseau : virtual IInterface {
    static constexpr TGUID Id = "9ED433DF-DEEB-47A2-A762-50FB163D5590"_guid;

    // Turns the loop until the answer has been read into the order.
    virtual Ref<IResultat> EnvoyerOrdreReseauSynchrone(const TypeInfosEchange& AInfosEchange, TOrdreReseau& AOrdre,
                                                       Integer AAutorisationsSpeciales) = 0;
    virtual Ref<IResultat> EnvoyerOrdreReseauAsynchrone(const TypeInfosEchange& AInfosEchange, TOrdreReseau& AOrdre,
                                                        Integer AAutorisationsSpeciales) = 0;

    virtual bool EstActifUdp() const = 0;
    // From the moment the connection is asked for.
    virtual bool EstConnecte() const = 0;
    // Whether the server has accepted a login on the present connection.
    virtual bool EstLogue() const = 0;
};

enum TypeEvenementCommunicationClient : Byte {
    ECC_ChangementServeursPresents,
    ECC_CommunicationPrete,  // AIdentLocal is 0 for a main connection, AIdentConnexion what the server calls it
    ECC_DeconnexionTCP       // AIdentLocal is the connection that has ended
};

TYPE_METHODE(TEvenementCommunicationClient,
             void(ICommuniquantReseau& AClient, TypeEvenementCommunicationClient AEvenement, Integer AIdentLocal,
                  Integer AIdentConnexion));
