#pragma once
// The two services through which a client learns all the others.
#include "transport/services/DeclarationService.h"
#include "transport/services/ProxyServiceInvocable.h"

// Every list of a server answers it, so it is the one service that is called without a description from there.
#define METHODES_PROPRES_IServiceGestionProxies(M)                                           \
    M(void, RecupererProxies, (Cardinal)ATypeDeClient, (TypeTableauProxies&)ATableauProxies, \
      (Ref<IGestionDonneesAnnexes>&)AGestion)
INTERFACE_SERVICE(IServiceGestionProxies, IInterface, "0EC02013-FAA4-4916-BCD2-556B43D6F34E")

// In a peer's own list: names the list of the base that the channel serves.
#define METHODES_PROPRES_IServiceIdentifiantListeProxies(M) M(TGUID, GetIdentifiantReseau)
INTERFACE_SERVICE(IServiceIdentifiantListeProxies, IInterface, "988F0D37-21DE-4D17-BADE-3E2A30EE991B")

// Fills a list with the proxies that the other side gives to the invoker's kind of client, and binds them to the invoker.
// They name tables: the peer's context has to be set before.
void RecupererProxiesDistants(TListeProxiesServicesInvocables& AListe, const Ref<IInvocateurService>& AInvocateur);
