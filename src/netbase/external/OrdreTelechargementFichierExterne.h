#pragma once
// Asks the data server for one piece of one external file. It is sent without waiting: the answer finds its way to the
// cache of the base that it names.
#include "objects/tables/documents/Type_GestionFichiersExternes.h"
#include "transport/orders/RequeteReseau.h"

class TOrdreTelechargementFichierExterne : public TRequeteReseau {
    CLASSE(TOrdreTelechargementFichierExterne, TRequeteReseau)
public:
    using TRequeteReseau::TRequeteReseau;

    // In both directions.
    Cardinal RangBase = 0;
    Cardinal IdentFichier = 0;
    Chaine GuidSession;  // of the download
    // The request.
    Int64 Position = 0;
    Int64 Nombre = 0;
    // The answer.
    Octets Bout;
    TypeCompteRenduActionFichierExterne CompteRendu = CRFEX_OK;

    Ref<IResultat> TraiterReponse() override;

    void EcrireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void LireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void EcrireReponse(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void LireReponse(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

protected:
    Ref<IResultat> Traiter() override;

private:
    void EcrireFichier(IFormatter& AFormatter) const;
    void LireFichier(IFormatter& AFormatter);
};
