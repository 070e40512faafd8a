#pragma once
// Each step of a transfer as one synchronous order. They all raise when the peer refuses, or can't be reached.
#include "foundation/objects/DictionnaireExtensions.h"
#include "netbase/transfer/InfosFlux.h"
#include "transport/peers/I_GestionnaireInterlocuteurs.h"

// The peer, by the kind of its channel, and the options that travel with each order.
struct TypeCanalTransfert {
    Integer Genre = CanalDonnees;
    Integer Options = 0;
};

struct TypeTransfertOuvert {
    Cardinal Numero = 0;
    Int64 Taille = 0;  // as the stream travels
    Ref<TInfosFlux> InfosReponse;
};

struct IServiceTransfertFlux : virtual IInterface {
    static constexpr TGUID Id = "A4CA3E85-9D58-4B25-A956-5C212539F40F"_guid;

    virtual TypeTransfertOuvert DemanderInfosFlux(TypeCanalTransfert ACanal, const Ref<TInfosFlux>& AInfos) = 0;
    // Answers at least one byte, and at most those asked for.
    virtual Octets DemanderFlux(TypeCanalTransfert ACanal, Cardinal ATransfert, Cardinal APosition,
                                Cardinal ANombre) = 0;
    // Answers the number of the transfer.
    virtual Cardinal EnvoyerInfosFlux(TypeCanalTransfert ACanal, const Ref<TInfosFlux>& AInfos, Int64 ATaille) = 0;
    virtual void EnvoyerFlux(TypeCanalTransfert ACanal, Cardinal ATransfert, Cardinal APosition,
                             VueOctets ADonnees) = 0;
    virtual void SignalerTransfertFluxTermine(TypeCanalTransfert ACanal, Cardinal ATransfert, bool ASucces) = 0;
};
ACCESSEUR_EXTENSION(ServiceTransfertFlux)

class TServiceTransfertFlux : public Implemente<TObjetInterfacable, IServiceTransfertFlux> {
public:
    TypeTransfertOuvert DemanderInfosFlux(TypeCanalTransfert ACanal, const Ref<TInfosFlux>& AInfos) override;
    Octets DemanderFlux(TypeCanalTransfert ACanal, Cardinal ATransfert, Cardinal APosition, Cardinal ANombre) override;
    Cardinal EnvoyerInfosFlux(TypeCanalTransfert ACanal, const Ref<TInfosFlux>& AInfos, Int64 ATaille) override;
    void EnvoyerFlux(TypeCanalTransfert ACanal, Cardinal ATransfert, Cardinal APosition, VueOctets ADonnees) override;
    void SignalerTransfertFluxTermine(TypeCanalTransfert ACanal, Cardinal ATransfert, bool ASucces) override;
};
