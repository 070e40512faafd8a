/*
 * Builds a user base ready to be filled: the tables, the net base that stores and transmits them,
 * and the makers of their initial articles. Instancier makes the pair, and Publier links a net
 * base to the services of the peer. The makers are declared before any reading, since the initial
 * articles are asked for once a table has been read.
 */
#include "users/network/ImplInstanciateurBaseUTI.h"

#include "transport/peers/I_GestionnaireInterlocuteurs.h"
#include "transport/services/ProxiesBaseCliente.h"
#include "users/base/GestionnaireArticlesInitiauxUTI.h"
#include "users/network/NetBaseUtilisateurs.h"
#include "users/network/NetFormattersBaseUtilisateurs.h"

TListeNetFormatterClass TInstanciateurBaseUTI::CreerListeFormatters() {
    return TListeNetFormatterClassBaseUtilisateurs();
}

std::unique_ptr<TFichierNetBase> TInstanciateurBaseUTI::CreerFichierParametres(TNetBase& ANetBase) {
    return std::make_unique<TNetFichierParametresUtilisateurs>(ANetBase);
}

void TInstanciateurBaseUTIClient::Publier(TNetBase& ANetBase) {
    TInstanciateurBaseUTI::Publier(ANetBase);
    // Without a peer, or when the base runs locally, no remote proxies are set.
    Ref<IInterlocuteur> interlocuteur = GetInterlocuteur();
    if (interlocuteur && !ANetBase.ExecutionLocale())
        ANetBase.SetProxiesDistants(std::make_unique<TProxiesServicesDistantsClientUTI>(interlocuteur));
}

Ref<IInterlocuteur> TInstanciateurBaseUTIClient::GetInterlocuteur() const {
    return GetInterlocuteurDeGenre(CanalUtilisateurs);
}

TypeCoupleBaseXiNetBase TInstanciateurBaseUTISyClient::Instancier(Integer ANumero) {
    auto base = CreerUnique<TBaseXiUtilisateurs>(ANumero);
    base->DeclarerGestionnaireArticlesInitiaux(Table<TXiUtilisateur>,
                                               std::make_unique<TGestionnaireUtilisateursInitiaux>(*base));
    base->DeclarerGestionnaireArticlesInitiaux(Table<TXiGroupeUtilisateurs>,
                                               std::make_unique<TGestionnaireGroupesUtilisateursInitiauxSy>(*base));

    // The net base gets a bare pointer to the tables, so the two must stay together; the pair
    // returned owns both.
    auto netBase = CreerUnique<TNetBaseUtilisateurs>(TypeCreationNetBase{
        .Numero = ANumero, .EvenementsExternes = FEvenements, .Instanciateur = this, .BaseXi = base.get()});
    // With no other names in the list, EstNomProduitAccepte says yes to this one alone.
    netBase->SetVersionApplication(u"SYLVARO", 0, {});
    return {std::move(base), std::move(netBase)};
}
