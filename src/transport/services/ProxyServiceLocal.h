#pragma once
// The proxy of a service that only this process may call.
#include "transport/services/ProxyServiceInvocable.h"

class TProxyServiceLocal : public TProxyServiceInvocable {
    CLASSE(TProxyServiceLocal, TProxyServiceInvocable)
public:
    // Refuses.
    Octets InvoquerLocalement(Integer AIndiceMethode, const Ref<IInterface>& AContexte, VueOctets ARequete) override;
};
