#include "netbase/transfer/ServiceTransfertFlux.h"

#include "netbase/engine/ErreursNetBase.h"
#include "netbase/transfer/CommandesTransfertFlux.h"

TEXTE_TRADUISIBLE(ServiceTransfertFlux, SansInterlocuteur, u"Aucun interlocuteur pour le canal %d");
TEXTE_TRADUISIBLE(ServiceTransfertFlux, TailleBout, u"Transfert interrompu : %d octets reçus pour %d demandés");

namespace {

template <class Ordre>
Ref<Ordre> Preparer(TypeCanalTransfert ACanal) {
    Ref<IInterlocuteur> interlocuteur = GetInterlocuteurDeGenre(ACanal.Genre);
    if (!interlocuteur)
        throw EExceptionNet(CreerErreur(RS_SansInterlocuteur, ACanal.Genre));
    return Creer<Ordre>(interlocuteur);
}

// A closed link only answers an error.
void Executer(TOrdreReseau& AOrdre, TypeCanalTransfert ACanal) {
    Ref<IResultat> resultat = AOrdre.Executer(TComportementSynchrone, ACanal.Options);
    if (resultat && resultat->EstEchec())
        throw EExceptionNet(resultat);
}

}  // namespace

TypeTransfertOuvert TServiceTransfertFlux::DemanderInfosFlux(TypeCanalTransfert ACanal, const Ref<TInfosFlux>& AInfos) {
    auto ordre = Preparer<TCommandeDemanderInfosFlux>(ACanal);
    ordre->Infos = AInfos;
    Executer(*ordre, ACanal);
    return {ordre->NumeroTransfert, ordre->Taille, ordre->InfosReponse};
}

Octets TServiceTransfertFlux::DemanderFlux(TypeCanalTransfert ACanal, Cardinal ATransfert, Cardinal APosition,
                                           Cardinal ANombre) {
    auto ordre = Preparer<TCommandeDemanderFlux>(ACanal);
    ordre->NumeroTransfert = ATransfert;
    ordre->Position = APosition;
    ordre->Nombre = ANombre;
    Executer(*ordre, ACanal);
    if (ordre->Donnees.empty() || ordre->Donnees.size() > ANombre)
        throw EExceptionNet(CreerErreur(RS_TailleBout, ordre->Donnees.size(), ANombre));
    return std::move(ordre->Donnees);
}

Cardinal TServiceTransfertFlux::EnvoyerInfosFlux(TypeCanalTransfert ACanal, const Ref<TInfosFlux>& AInfos,
                                                 Int64 ATaille) {
    auto ordre = Preparer<TCommandeEnvoyerInfosFlux>(ACanal);
    ordre->Infos = AInfos;
    ordre->Taille = ATaille;
    Executer(*ordre, ACanal);
    return ordre->NumeroTransfert;
}

void TServiceTransfertFlux::EnvoyerFlux(TypeCanalTransfert ACanal, Cardinal ATransfert, Cardinal APosition,
                                        VueOctets ADonnees) {
    auto ordre = Preparer<TCommandeEnvoyerFlux>(ACanal);
    ordre->NumeroTransfert = ATransfert;
    ordre->Position = APosition;
    ordre->Donnees.assign(ADonnees.begin(), ADonnees.end());
    Executer(*ordre, ACanal);
}

void TServiceTransfertFlux::SignalerTransfertFluxTermine(TypeCanalTransfert ACanal, Cardinal ATransfert, bool ASucces) {
    auto ordre = Preparer<TCommandeSignalerTransfertFluxTermine>(ACanal);
    ordre->NumeroTransfert = ATransfert;
    ordre->Succes = ASucces;
    Executer(*ordre, ACanal);
}
