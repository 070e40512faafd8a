#pragma once
// A whole transfer, in either direction: the description, the stream compressed as one and cut into pieces of 64 KiB, and
// the signal of the end, which the peer also gets after a failure. The loop turns during each order.
#include "foundation/messages/I_Progression.h"
#include "netbase/transfer/ServiceTransfertFlux.h"

struct TypeFluxRecu {
    Ref<TInfosFlux> InfosReponse;
    Octets Contenu;  // inflated
    Int64 OctetsRecus = 0;
};

struct IGestionnaireTransfertFluxClient : virtual IInterface {
    static constexpr TGUID Id = "3B98A4FF-5DF5-4E90-BC8B-1543CADDFECE"_guid;

    // Both raise unless all of it has arrived.
    virtual TypeFluxRecu Recevoir(const Ref<TInfosFlux>& AInfos, TypeCanalTransfert ACanal,
                                  const Ref<IProgression>& AProgression) = 0;
    virtual void Envoyer(const Ref<TInfosFlux>& AInfos, TypeCanalTransfert ACanal,
                         const Ref<IProgression>& AProgression, VueOctets AContenu) = 0;
};
ACCESSEUR_EXTENSION(GestionnaireTransfertFluxClient)

class TGestionnaireTransfertFluxClient : public Implemente<TObjetInterfacable, IGestionnaireTransfertFluxClient> {
public:
    TypeFluxRecu Recevoir(const Ref<TInfosFlux>& AInfos, TypeCanalTransfert ACanal,
                          const Ref<IProgression>& AProgression) override;
    void Envoyer(const Ref<TInfosFlux>& AInfos, TypeCanalTransfert ACanal, const Ref<IProgression>& AProgression,
                 VueOctets AContenu) override;
};
