#pragma once
// The root of the services that run in this process. Making one registers it: from then on the list holds it, through its
// proxy, and it lives as long as that does.
#include "transport/services/ProxyServiceInvocable.h"

class TServiceInvocable : public TObjetInterfacable {
public:
    explicit TServiceInvocable(TListeProxiesServicesInvocables& AListeProxies) : FListeProxies(AListeProxies) {}

protected:
    // Nothing may fail in it once it has registered a proxy: the list would keep a service that was never finished.
    virtual void RecenserService() = 0;
    // In place of the proxy that the list has for that service.
    void Recenser(const TGUID& AService, const Ref<IProxyServiceInvocable>& AProxy, Cardinal ATypesDeClient);

    // Where the service finds the others.
    TListeProxiesServicesInvocables& Proxies() const { return FListeProxies; }

private:
    void ApresConstruction() final { RecenserService(); }

    TListeProxiesServicesInvocables& FListeProxies;
};
