#pragma once
// The context in which commands and calls are read for a base: it finds the base's data items by their names, and
// behind them "NetBase" and "BaseXi". It doesn't outlive the base's publication.
#include "transport/services/ContexteSerialisation.h"

class TNetBase;

class TContexteSerialisationNetBase : public TContexteSerialisation {
public:
    explicit TContexteSerialisationNetBase(TNetBase& ANetBase) : FNetBase(ANetBase) {}

    TObjet& GetObjet(VueChaine ANom) const override;

protected:
    void ApresConstruction() override;

private:
    TNetBase& FNetBase;
};
