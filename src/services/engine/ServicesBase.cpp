#include "services/engine/ServicesBase.h"

#include "transport/services/ProxyAutoServiceInvocable.h"

void TServicesBase::Recenser(const ServiceDeclare& AService, Cardinal ATypesDeClient,
                             std::initializer_list<OptionsMethode> AOptions) {
    Ref<TProxyAutoServiceInvocable> proxy = Creer<TProxyAutoServiceInvocable>(AService, &FBaseXi);
    for (const auto& [nom, options] : AOptions) {
        TInfoMethodeServiceInvocable* methode = proxy->GetInfoMethode(nom);
        if (!methode)
            ErreurAccesNul();
        methode->Options = options;
    }
    Recenser(proxy->GetGUID(), proxy, ATypesDeClient);
}
