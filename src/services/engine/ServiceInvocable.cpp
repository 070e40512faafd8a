#include "services/engine/ServiceInvocable.h"

void TServiceInvocable::Recenser(const TGUID& AService, const Ref<IProxyServiceInvocable>& AProxy,
                                 Cardinal ATypesDeClient) {
    AProxy->SetGUID(AService);
    AProxy->SetImplementation(this);
    AProxy->SetTypesDeClient(ATypesDeClient);
    FListeProxies.SetProxy(AService, AProxy);
}
