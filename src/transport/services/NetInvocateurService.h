#pragma once
// The invoker that sends each call as a synchronous order. It holds its peer, and the proxies hold it: a peer that keeps a
// list of them lives until it has dropped that list.
#include "transport/peers/I_Interlocuteur.h"
#include "transport/services/ServiceGestionProxies.h"

// For the list that the other side knows by that identifier, and for the other side's own list.
Ref<IInvocateurService> CreerInvocateurService(Ref<IInterlocuteur> AInterlocuteur, const TGUID& AIdentifiantReseau,
                                               Cardinal ATypeDeClient);
Ref<IInvocateurService> CreerInvocateurServiceRacine(Ref<IInterlocuteur> AInterlocuteur, Cardinal ATypeDeClient);
