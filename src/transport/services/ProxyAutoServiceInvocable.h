#pragma once
// The proxy whose description comes from this program's own declaration of the service.
#include "transport/services/ProxyGeneriqueServiceInvocable.h"

struct ServiceDeclare;
class TBaseXi;

class TProxyAutoServiceInvocable : public TProxyGeneriqueServiceInvocable {
    CLASSE(TProxyAutoServiceInvocable, TProxyGeneriqueServiceInvocable)
public:
    // Empty, to be read from a stream.
    TProxyAutoServiceInvocable() = default;
    // Creer<TProxyAutoServiceInvocable>(IServiceLieu::Declaration, &base). The base has the tables that the marks name;
    // a service without such marks needs none.
    explicit TProxyAutoServiceInvocable(const ServiceDeclare& AService, const TBaseXi* ABase = nullptr);
};
