/*
 * Asks a peer for its proxies and registers them in a local list. That first call needs a proxy
 * made from this program's own declaration, because no description has been received yet.
 */
#include "transport/services/ServiceGestionProxies.h"

#include "transport/services/DescriptionService.h"
#include "transport/services/ProxyAutoServiceInvocable.h"

DECRIRE_SERVICE(IServiceGestionProxies)
DECRIRE_SERVICE(IServiceIdentifiantListeProxies)

void RecupererProxiesDistants(TListeProxiesServicesInvocables& AListe, const Ref<IInvocateurService>& AInvocateur) {
    Ref<IProxyServiceInvocable> service = Creer<TProxyAutoServiceInvocable>(IServiceGestionProxies::Declaration);
    service->SetInvocateur(AInvocateur);

    TypeTableauProxies proxies;
    Ref<IGestionDonneesAnnexes> gestion;
    service.Exiger<IServiceGestionProxies>()->RecupererProxies(AInvocateur->GetTypeDeClient(), proxies, gestion);

    // Reached only if the call succeeded. A proxy already registered for the same service is
    // replaced; the others stay.
    for (const Ref<IProxyServiceInvocable>& proxy : proxies) {
        proxy->SetInvocateur(AInvocateur);
        AListe.SetProxy(proxy->GetGUID(), proxy);
    }
    AInvocateur->SetGestionDonneesAnnexes(gestion);
}
