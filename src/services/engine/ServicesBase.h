#pragma once
// A service that works on an object base, whose tables the marks of its declaration name.
#include "services/engine/ServiceInvocable.h"

struct ServiceDeclare;
class TBaseXi;

class TServicesBase : public TServiceInvocable {
public:
    TServicesBase(TListeProxiesServicesInvocables& AListeProxies, TBaseXi& ABaseXi)
        : TServiceInvocable(AListeProxies), FBaseXi(ABaseXi) {}

protected:
    // The special authorisations that a remote call of a method asks for.
    struct OptionsMethode {
        VueChaine Methode;
        Cardinal Options;
    };

    // With a proxy made from the declaration: Recenser(IServiceLieu::Declaration, ClientSy).
    void Recenser(const ServiceDeclare& AService, Cardinal ATypesDeClient,
                  std::initializer_list<OptionsMethode> AOptions = {});
    using TServiceInvocable::Recenser;

    TBaseXi& BaseXi() const { return FBaseXi; }

private:
    TBaseXi& FBaseXi;
};
