#pragma once
// The services of a received planning: all the data server's, but for the external files, of which the web server keeps
// its own copies.
#include "transport/services/ProxiesBaseCliente.h"

class TBaseXiSy;
class TNetBase;

class TProxiesServicesDistantsServeurHttpSy : public TProxiesServicesDistantsClientSy {
public:
    TProxiesServicesDistantsServeurHttpSy(const Ref<IInterlocuteur>& AInterlocuteur, TBaseXiSy& ABaseXiSy,
                                          TNetBase& ANetBase);
};
