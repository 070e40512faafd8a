/*
 * Lets a request without given behaviour run in place when its base is local, and moves byte
 * arrays as a count followed by the bytes.
 */
#include "transport/orders/RequeteReseau.h"

REALISER_CLASSE_ABSTRAITE(TRequeteReseau)

Ref<IResultat> TRequeteReseau::Executer(TComportementCS AComportement, Integer AOptions) {
    // A given behaviour is kept. Without base, or with a remote one, SansComportement goes on and
    // the peer decides.
    if (AComportement == SansComportement) {
        Ref<IBaseDeDonnees> base = GetBaseDeDonnees();
        if (base && base->ExecutionLocale())
            AComportement = TComportementLocal;
    }
    return TOrdreReseau::Executer(AComportement, AOptions);
}

void TRequeteReseau::EcrireOctets(IFormatter& AFormatter, VueOctets AOctets) {
    AFormatter.WriteInteger(Integer(AOctets.size()));
    if (!AOctets.empty())
        AFormatter.WriteBuffer(AOctets.data(), Integer(AOctets.size()));
}

void TRequeteReseau::LireOctets(IFormatter& AFormatter, Octets& AOctets) {
    AOctets.resize(std::size_t(LireNombre(AFormatter)));
    if (!AOctets.empty())
        AFormatter.ReadBuffer(AOctets.data(), Integer(AOctets.size()));
}
