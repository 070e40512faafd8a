#pragma once
// The five orders by which a long stream travels in pieces. This program sends them, and waits for each answer; the peer
// that holds the stream executes them with a manager of its own.
#include "foundation/objects/DictionnaireExtensions.h"
#include "netbase/transfer/InfosFlux.h"
#include "transport/orders/CommandeReseau.h"

struct IGestionnaireTransfertFlux : virtual IInterface {
    static constexpr TGUID Id = "FDBEB8D4-81BA-421D-B91F-C1B9A3273B45"_guid;

    // The two that open a transfer answer its number.
    virtual Cardinal DemanderInfosFlux(Integer AIdentConnexion, const Ref<TInfosFlux>& AInfos, Int64& ATaille,
                                       Ref<TInfosFlux>& AInfosReponse) = 0;
    virtual Octets DemanderFlux(Cardinal ATransfert, Cardinal APosition, Cardinal ANombre) = 0;
    virtual Cardinal EnvoyerInfosFlux(Integer AIdentConnexion, const Ref<TInfosFlux>& AInfos, Int64 ATaille) = 0;
    virtual void EnvoyerFlux(Cardinal ATransfert, Cardinal APosition, VueOctets ADonnees) = 0;
    virtual void SignalerTransfertFluxTermine(Cardinal ATransfert, bool ASucces) = 0;
};
ACCESSEUR_EXTENSION(GestionnaireTransfertFlux)

// Opens a transfer from the peer.
class TCommandeDemanderInfosFlux : public TCommandeReseau {
    CLASSE(TCommandeDemanderInfosFlux, TCommandeReseau)
public:
    using TCommandeReseau::TCommandeReseau;

    Ref<TInfosFlux> Infos;
    // The answer.
    Cardinal NumeroTransfert = 0;
    Int64 Taille = 0;
    Ref<TInfosFlux> InfosReponse;

    void EcrireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void LireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void EcrireReponse(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void LireReponse(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

protected:
    Ref<IResultat> Traiter() override;
};

// Asks for a piece.
class TCommandeDemanderFlux : public TCommandeReseau {
    CLASSE(TCommandeDemanderFlux, TCommandeReseau)
public:
    using TCommandeReseau::TCommandeReseau;

    Cardinal NumeroTransfert = 0;
    Cardinal Position = 0;
    Cardinal Nombre = 0;
    // The answer.
    Octets Donnees;

    void EcrireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void LireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void EcrireReponse(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void LireReponse(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

protected:
    Ref<IResultat> Traiter() override;
};

// Opens a transfer to the peer.
class TCommandeEnvoyerInfosFlux : public TCommandeReseau {
    CLASSE(TCommandeEnvoyerInfosFlux, TCommandeReseau)
public:
    using TCommandeReseau::TCommandeReseau;

    Ref<TInfosFlux> Infos;
    Int64 Taille = 0;
    // The answer.
    Cardinal NumeroTransfert = 0;

    void EcrireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void LireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void EcrireReponse(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void LireReponse(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

protected:
    Ref<IResultat> Traiter() override;
};

// Sends a piece.
class TCommandeEnvoyerFlux : public TCommandeReseau {
    CLASSE(TCommandeEnvoyerFlux, TCommandeReseau)
public:
    using TCommandeReseau::TCommandeReseau;

    Cardinal NumeroTransfert = 0;
    Cardinal Position = 0;
    Octets Donnees;

    void EcrireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void LireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

protected:
    Ref<IResultat> Traiter() override;
};

// Ends a transfer of either kind.
class TCommandeSignalerTransfertFluxTermine : public TCommandeReseau {
    CLASSE(TCommandeSignalerTransfertFluxTermine, TCommandeReseau)
public:
    using TCommandeReseau::TCommandeReseau;

    Cardinal NumeroTransfert = 0;
    bool Succes = false;

    void EcrireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void LireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

protected:
    Ref<IResultat> Traiter() override;
};
