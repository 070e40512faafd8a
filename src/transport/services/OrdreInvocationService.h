#pragma once
// One call of a service: the list, the service and the slot, with the bytes of the parameters both ways.
#include "transport/orders/RequeteReseau.h"

class TOrdreInvocationService : public TRequeteReseau {
    CLASSE(TOrdreInvocationService, TRequeteReseau)
public:
    using TRequeteReseau::TRequeteReseau;

    void EcrireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void LireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void EcrireReponse(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void LireReponse(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

    TGUID IdentifiantReseau;  // of the list; null for the peer's own
    TGUID GUIDService;
    Integer IndiceMethode = 0;
    Octets Requete;
    Octets DonneesAnnexes;

    Octets Reponse;

protected:
    Ref<IResultat> Traiter() override;
};
