#pragma once
// The services that change this program's own copy of a planning: those of simulations, and of a base that is new or opened
// from a file. A received base is changed through the data server's. Never register this list with a peer: many of its
// services check no right.
#include "transport/services/ProxyServiceInvocable.h"

class TBaseXiSy;
class TNetBase;

class TProxiesServicesLocauxSy : public TListeProxiesServicesInvocables {
public:
    TProxiesServicesLocauxSy(TBaseXiSy& ABaseXiSy, TNetBase& ANetBase);
};
