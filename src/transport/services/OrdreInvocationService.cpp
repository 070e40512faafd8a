/*
 * Carries a call from one peer to the other and its answer back. The caller writes the request;
 * the receiver reads it, and Traiter has the chosen list run the method on the raw bytes, then
 * leaves the answer in Reponse to be written back. No field is tagged here, so each Lire method
 * must read exactly what its Ecrire twin writes, in the same order and after the inherited part.
 */
#include "transport/services/OrdreInvocationService.h"

#include "transport/services/ProxyServiceInvocable.h"

REALISER_CLASSE(TOrdreInvocationService)

Ref<IResultat> TOrdreInvocationService::Traiter() {
    const TListeProxiesServicesInvocables& liste = Interlocuteur()->GetListeProxiesReseau(IdentifiantReseau);
    Reponse =
        liste.InvoquerViaProxy(GUIDService, IndiceMethode, Interlocuteur()->GetContexte(), Requete, DonneesAnnexes);
    // Nothing to report apart from the answer, which travels in Reponse.
    return nullptr;
}

void TOrdreInvocationService::EcrireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TRequeteReseau::EcrireRequete(AFormatter, AFormat);
    AFormatter.WriteGUID(IdentifiantReseau);
    AFormatter.WriteGUID(GUIDService);
    AFormatter.WriteInteger(IndiceMethode);
    EcrireOctets(AFormatter, Requete);
    // Written even when empty, because the reader always expects it.
    EcrireOctets(AFormatter, DonneesAnnexes);
}

void TOrdreInvocationService::LireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TRequeteReseau::LireRequete(AFormatter, AFormat);
    AFormatter.ReadGUID(IdentifiantReseau);
    AFormatter.ReadGUID(GUIDService);
    AFormatter.ReadInteger(IndiceMethode);
    LireOctets(AFormatter, Requete);
    LireOctets(AFormatter, DonneesAnnexes);
}

void TOrdreInvocationService::EcrireReponse(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TRequeteReseau::EcrireReponse(AFormatter, AFormat);
    EcrireOctets(AFormatter, Reponse);
}

void TOrdreInvocationService::LireReponse(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TRequeteReseau::LireReponse(AFormatter, AFormat);
    LireOctets(AFormatter, Reponse);
}
