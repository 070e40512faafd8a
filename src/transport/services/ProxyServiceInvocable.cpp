/*
 * Maps the GUID of each registered service to its proxy, and gives proxies their common part.
 * Whoever asks the list for a service gets the implementation if the proxy has one, else the proxy
 * itself. A call from a peer enters through InvoquerViaProxy, which looks up the proxy and lets it
 * run the call, framed by the manager of the side data when the list has one.
 */
#include "transport/services/ProxyServiceInvocable.h"

#include "foundation/values/OvFactoryGUID.h"
#include "transport/services/parameters/BlocsDescription.h"

TEXTE_TRADUISIBLE(ProxyServiceInvocable, ServiceNonRecense, u"Service non recensé %s");

REALISER_CLASSE_ABSTRAITE(TProxyServiceInvocable)

namespace {

[[noreturn]] void ErreurServiceNonRecense(const TGUID& AService) {
    throw Exception(RS_ServiceNonRecense.Formater(GuidEnTexte(AService)));
}

}  // namespace

// Only the GUID travels. The implementation, the kinds of clients and the invoker belong to this
// process, so a proxy read from a stream can't call anything until it has been given an invoker.
void TProxyServiceInvocable::Serialiser(IFormatter& AFormatter, const TFormatSerialisation&) {
    AFormatter.WriteGUID(FGUIDService);
}

void TProxyServiceInvocable::Deserialiser(IFormatter& AFormatter, const TFormatSerialisation&) {
    AFormatter.ReadGUID(FGUIDService);
}

void TProxyServiceInvocable::EcrireDescription(IFormatter& AFormatter) const {
    EcrireBlocClasse(AFormatter, Classe().Nom);
    EcrireBloc(AFormatter, u"Service", [&] { AFormatter.WriteGUID(FGUIDService); });
}

Octets TProxyServiceInvocable::InvoquerADistance(Integer AIndiceMethode, Octets ARequete, Cardinal AOptions) const {
    return GetInvocateur()->Invoquer(FGUIDService, AIndiceMethode, std::move(ARequete), AOptions);
}

TListeProxiesServicesInvocables::TListeProxiesServicesInvocables() : IdentifiantReseau(TOvFactoryGUID::CreateTGUID()) {}

TListeProxiesServicesInvocables::TListeProxiesServicesInvocables(const TGUID& AIdentifiantReseau)
    : IdentifiantReseau(AIdentifiantReseau) {}

TListeProxiesServicesInvocables::~TListeProxiesServicesInvocables() = default;

Ref<IInterface> TListeProxiesServicesInvocables::GetService(const TGUID& AService) const {
    Ref<IProxyServiceInvocable> proxy = GetProxy(AService);
    if (Ref<IInterface> implementation = proxy->GetImplementation())
        return implementation;
    return proxy;
}

Ref<IProxyServiceInvocable> TListeProxiesServicesInvocables::GetProxy(const TGUID& AService) const {
    auto entree = FProxies.find(AService);
    if (entree == FProxies.end())
        ErreurServiceNonRecense(AService);
    return entree->second;
}

TypeTableauProxies TListeProxiesServicesInvocables::TableauProxies(Cardinal ATypeDeClient) const {
    TypeTableauProxies proxies;
    for (const auto& [service, proxy] : FProxies) {
        // One common bit is enough: a proxy for 4 | 16 = 20 is kept for a client of kind 16, while
        // one for 4 alone gives 4 & 16 = 0 and is left out.
        if (proxy->GetTypesDeClient() & ATypeDeClient)
            proxies.push_back(proxy);
    }
    return proxies;
}

void TListeProxiesServicesInvocables::SetProxy(const TGUID& AService, Ref<IProxyServiceInvocable> AProxy) {
    if (AProxy)
        FProxies.insert_or_assign(AService, std::move(AProxy));
    else
        FProxies.erase(AService);
}

Octets TListeProxiesServicesInvocables::InvoquerViaProxy(const TGUID& AService, Integer AIndiceMethode,
                                                         const Ref<IInterface>& AContexte, VueOctets ARequete,
                                                         VueOctets ADonneesAnnexes) const {
    Ref<IProxyServiceInvocable> proxy = GetProxy(AService);
    // A reference of its own, so that the manager that begins the invocation also ends it, even if
    // the list's member is replaced during the call.
    Ref<IGestionDonneesAnnexes> gestion = GestionDonneesAnnexes;
    if (!gestion)
        return proxy->InvoquerLocalement(AIndiceMethode, AContexte, ARequete);

    // Outside the try: if this raises, there is no handle to end.
    Ref<IInterface> invocation = gestion->DebutInvocation(ADonneesAnnexes);
    Octets reponse;
    try {
        reponse = proxy->InvoquerLocalement(AIndiceMethode, AContexte, ARequete);
    } catch (...) {
        gestion->FinInvocation(invocation, false);
        throw;
    }
    // Also outside the try, so that an exception raised here doesn't end the same invocation a
    // second time as a failure.
    gestion->FinInvocation(invocation, true);
    return reponse;
}

Ref<IInterface> GetService(const TListeProxiesServicesInvocables* AListe, const TGUID& AService) {
    if (!AListe)
        ErreurServiceNonRecense(AService);
    return AListe->GetService(AService);
}
