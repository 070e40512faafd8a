#include "netbase/transfer/CommandesTransfertFlux.h"

#include "transport/orders/RequeteReseau.h"

TEXTE_TRADUISIBLE(CommandesTransfertFlux, SansGestionnaire,
                  u"Erreur interne : Pas de gestionnaire de transfert de flux");

REALISER_CLASSE(TCommandeDemanderInfosFlux)
REALISER_CLASSE(TCommandeDemanderFlux)
REALISER_CLASSE(TCommandeEnvoyerInfosFlux)
REALISER_CLASSE(TCommandeEnvoyerFlux)
REALISER_CLASSE(TCommandeSignalerTransfertFluxTermine)

namespace {

Ref<IGestionnaireTransfertFlux> Gestionnaire() {
    Ref<IGestionnaireTransfertFlux> gestionnaire = GetGestionnaireTransfertFlux();
    if (!gestionnaire)
        throw Exception(RS_SansGestionnaire);
    return gestionnaire;
}

// Empty for none, and for an object that is no description.
Ref<TInfosFlux> LireInfosFlux(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    Ref<IInterface> objet;
    AFormatter.ReadInterface(objet, AFormat);
    return dynamic_cast<TInfosFlux*>(objet.Get());
}

}  // namespace

void TCommandeDemanderInfosFlux::EcrireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeReseau::EcrireRequete(AFormatter, AFormat);
    AFormatter.WriteInterface(Infos, AFormat);
}

void TCommandeDemanderInfosFlux::LireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeReseau::LireRequete(AFormatter, AFormat);
    Infos = LireInfosFlux(AFormatter, AFormat);
}

void TCommandeDemanderInfosFlux::EcrireReponse(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeReseau::EcrireReponse(AFormatter, AFormat);
    AFormatter.WriteCardinal(NumeroTransfert);
    AFormatter.WriteInt64(Taille);
    AFormatter.WriteInterface(InfosReponse, AFormat);
}

void TCommandeDemanderInfosFlux::LireReponse(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeReseau::LireReponse(AFormatter, AFormat);
    AFormatter.ReadCardinal(NumeroTransfert);
    AFormatter.ReadInt64(Taille);
    InfosReponse = LireInfosFlux(AFormatter, AFormat);
}

Ref<IResultat> TCommandeDemanderInfosFlux::Traiter() {
    NumeroTransfert = Gestionnaire()->DemanderInfosFlux(IdentConnexionEmetteur(), Infos, Taille, InfosReponse);
    return nullptr;
}

void TCommandeDemanderFlux::EcrireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeReseau::EcrireRequete(AFormatter, AFormat);
    AFormatter.WriteCardinal(NumeroTransfert);
    AFormatter.WriteCardinal(Position);
    AFormatter.WriteCardinal(Nombre);
}

void TCommandeDemanderFlux::LireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeReseau::LireRequete(AFormatter, AFormat);
    AFormatter.ReadCardinal(NumeroTransfert);
    AFormatter.ReadCardinal(Position);
    AFormatter.ReadCardinal(Nombre);
}

void TCommandeDemanderFlux::EcrireReponse(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeReseau::EcrireReponse(AFormatter, AFormat);
    TRequeteReseau::EcrireOctets(AFormatter, Donnees);
}

void TCommandeDemanderFlux::LireReponse(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeReseau::LireReponse(AFormatter, AFormat);
    TRequeteReseau::LireOctets(AFormatter, Donnees);
}

Ref<IResultat> TCommandeDemanderFlux::Traiter() {
    Donnees = Gestionnaire()->DemanderFlux(NumeroTransfert, Position, Nombre);
    return nullptr;
}

void TCommandeEnvoyerInfosFlux::EcrireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeReseau::EcrireRequete(AFormatter, AFormat);
    AFormatter.WriteInterface(Infos, AFormat);
    AFormatter.WriteInt64(Taille);
}

void TCommandeEnvoyerInfosFlux::LireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeReseau::LireRequete(AFormatter, AFormat);
    Infos = LireInfosFlux(AFormatter, AFormat);
    AFormatter.ReadInt64(Taille);
}

void TCommandeEnvoyerInfosFlux::EcrireReponse(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeReseau::EcrireReponse(AFormatter, AFormat);
    AFormatter.WriteCardinal(NumeroTransfert);
}

void TCommandeEnvoyerInfosFlux::LireReponse(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeReseau::LireReponse(AFormatter, AFormat);
    AFormatter.ReadCardinal(NumeroTransfert);
}

Ref<IResultat> TCommandeEnvoyerInfosFlux::Traiter() {
    NumeroTransfert = Gestionnaire()->EnvoyerInfosFlux(IdentConnexionEmetteur(), Infos, Taille);
    return nullptr;
}

void TCommandeEnvoyerFlux::EcrireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeReseau::EcrireRequete(AFormatter, AFormat);
    AFormatter.WriteCardinal(NumeroTransfert);
    AFormatter.WriteCardinal(Position);
    TRequeteReseau::EcrireOctets(AFormatter, Donnees);
}

void TCommandeEnvoyerFlux::LireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeReseau::LireRequete(AFormatter, AFormat);
    AFormatter.ReadCardinal(NumeroTransfert);
    AFormatter.ReadCardinal(Position);
    TRequeteReseau::LireOctets(AFormatter, Donnees);
}

Ref<IResultat> TCommandeEnvoyerFlux::Traiter() {
    Gestionnaire()->EnvoyerFlux(NumeroTransfert, Position, Donnees);
    return nullptr;
}

void TCommandeSignalerTransfertFluxTermine::EcrireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeReseau::EcrireRequete(AFormatter, AFormat);
    AFormatter.WriteCardinal(NumeroTransfert);
    AFormatter.WriteBool(Succes);
}

void TCommandeSignalerTransfertFluxTermine::LireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeReseau::LireRequete(AFormatter, AFormat);
    AFormatter.ReadCardinal(NumeroTransfert);
    AFormatter.ReadBool(Succes);
}

Ref<IResultat> TCommandeSignalerTransfertFluxTermine::Traiter() {
    Gestionnaire()->SignalerTransfertFluxTermine(NumeroTransfert, Succes);
    return nullptr;
}
