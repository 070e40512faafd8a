#include "netbase/lifecycle/ContexteSerialisationNetBase.h"

#include "netbase/engine/NetBase.h"

void TContexteSerialisationNetBase::ApresConstruction() {
    SetObjet(u"NetBase", &FNetBase);
    SetObjet(u"BaseXi", &FNetBase.BaseXi());
}

TObjet& TContexteSerialisationNetBase::GetObjet(VueChaine ANom) const {
    if (TCustomNetDonnee* donnee = FNetBase.GetNetDonneeParNom(ANom))
        return *donnee;
    return TContexteSerialisation::GetObjet(ANom);
}
