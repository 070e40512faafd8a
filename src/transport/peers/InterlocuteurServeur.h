#pragma once
// The peer of a server that this program is a client of. It sends through the first of its links that is connected, and
// follows their events to know its connection's identifier. The channel of the planning stays closed until the server has
// accepted a login: what an earlier base still has to say must not reach a new connection before that.
#include "foundation/events/MulticastEvent.h"
#include "transport/peers/I_Interlocuteur.h"

// The options go with each call of the peer's own list of services. The manager of events outlives the peer.
Ref<IInterlocuteur> CreerInterlocuteurServeur(Integer AGenre, std::vector<Ref<ICommuniquantReseau>> ACommuniquants,
                                              Cardinal AOptions, TMulticastEventsManager& AGestionnaireEvenements);
