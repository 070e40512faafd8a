#pragma once
// A call may carry whole files. To write, deflate and encrypt them takes seconds: all that happens on a thread, and the loop
// turns meanwhile, as it does until the answer comes.
//
// The loop may change any table by then, so the parameters of such a service read none. Its unit says so in one line:
//
//     static const ServiceAPart SaisieHttpAPart(IServiceSaisieHttp::Id);
#include "foundation/objects/Interface.h"

struct ServiceAPart {
    explicit ServiceAPart(const TGUID& AService) : Service(AService), Precedent(std::exchange(Dernier, this)) {}

    static bool Contient(const TGUID& AService) {
        const ServiceAPart* connu = Dernier;
        while (connu && connu->Service != AService)
            connu = connu->Precedent;
        return connu;
    }

    const TGUID Service;
    const ServiceAPart* Precedent;
    static inline const ServiceAPart* Dernier = nullptr;
};

// An invoker that can do it. ARequete gives the bytes of the request, once, on the thread.
struct IInvocateurAPart : virtual IInterface {
    static constexpr TGUID Id = "7A1C9E52-3D84-4F06-B2E7-58C0D4916AF3"_guid;

    virtual Octets InvoquerAPart(const TGUID& AService, Integer AIndiceMethode, std::function<Octets()> ARequete,
                                 Cardinal AOptions) = 0;
};
