#pragma once
// The services that a server offers for one of its bases. The constructor asks for them, with synchronous orders, and
// raises when it can't have them. They name tables: the peer's context has to be set before.
#include "transport/peers/I_Interlocuteur.h"
#include "transport/services/ProxyServiceInvocable.h"

class TProxiesBaseCliente : public TListeProxiesServicesInvocables {
public:
    // The kind of base goes with every call, in its options.
    static constexpr Cardinal BaseProduit = 1;
    static constexpr Cardinal BaseUtilisateurs = 2;

    TProxiesBaseCliente(const Ref<IInterlocuteur>& AInterlocuteur, Cardinal ATypeDeClient, Cardinal ATypeDeBase);
};

class TProxiesServicesDistantsClientUTI : public TProxiesBaseCliente {
public:
    explicit TProxiesServicesDistantsClientUTI(const Ref<IInterlocuteur>& AInterlocuteur)
        : TProxiesBaseCliente(AInterlocuteur, ClientUTI, BaseUtilisateurs) {}
};

class TProxiesServicesDistantsClientSy : public TProxiesBaseCliente {
public:
    explicit TProxiesServicesDistantsClientSy(const Ref<IInterlocuteur>& AInterlocuteur)
        : TProxiesBaseCliente(AInterlocuteur, ClientSy, BaseProduit) {}
};
