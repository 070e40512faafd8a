/*
 * Looks up the services that this program declares and passes the calls made on their stubs to the
 * proxies. Chercher walks the chain that the ServiceConnu objects form as they are built, so it
 * finds only the services whose object already exists.
 */
#include "transport/services/ServiceDeclare.h"

#include "transport/services/ProxyGeneriqueServiceInvocable.h"

const ServiceDeclare* ServiceDeclare::Chercher(const TGUID& AId) {
    for (const ServiceConnu* connu = ServiceConnu::Dernier; connu; connu = connu->Precedent) {
        if (connu->Service.Id == AId)
            return &connu->Service;
    }
    return nullptr;
}

const MethodeDeclaree* ServiceDeclare::MethodeDuSlot(Integer ASlot) const {
    auto methode = std::ranges::find(Methodes, ASlot, &MethodeDeclaree::Slot);
    return methode == Methodes.end() ? nullptr : &*methode;
}

TSoucheService::~TSoucheService() = default;

void* TSoucheService::QueryInterface(const TGUID& AGuid) {
    return FProxy.QueryInterface(AGuid);
}

Integer TSoucheService::_AddRef() {
    return FProxy._AddRef();
}

Integer TSoucheService::_Release() {
    return FProxy._Release();
}

// The span only borrows the list, which lives until the call returns.
void TSoucheService::Transmettre(Integer ASlot, std::initializer_list<const void*> AArguments) {
    FProxy.InvoquerMethode(ASlot, {AArguments.begin(), AArguments.size()});
}
