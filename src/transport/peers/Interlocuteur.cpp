/*
 * Finds the lists of services that a peer can reach: its own one, and those recorded by network
 * identifier.
 */
#include "transport/peers/Interlocuteur.h"

#include "transport/services/ProxyServiceInvocable.h"

TEXTE_TRADUISIBLE(Interlocuteur, ListeNonRecensee, u"Liste proxies non recensée %s");
TEXTE_TRADUISIBLE(Interlocuteur, ListeDejaRecensee, u"Liste proxies déjà recensée %s");

TInterlocuteur::TInterlocuteur(Integer AGenre, TComportementCS AComportement)
    : FGenre(AGenre), FComportement(AComportement) {}

// Defined here, where the list's class is complete: the header only declares it, and unique_ptr
// needs the whole class to delete it.
TInterlocuteur::~TInterlocuteur() = default;

TListeProxiesServicesInvocables& TInterlocuteur::GetListeProxiesReseau(const TGUID& AIdentifiant) {
    if (AIdentifiant == TGUID() && FListeProxies)
        return *FListeProxies;
    // The null identifier comes here too when the peer has no own list, and raises unless a list
    // is recorded under it.
    auto liste = FListesProxiesReseau.find(AIdentifiant);
    if (liste == FListesProxiesReseau.end())
        throw Exception(RS_ListeNonRecensee.Formater(GuidEnTexte(AIdentifiant)));
    return *liste->second;
}

void TInterlocuteur::AjouterListeProxies(TListeProxiesServicesInvocables* AListe) {
    if (AListe && !FListesProxiesReseau.emplace(AListe->IdentifiantReseau, AListe).second)
        throw EListError(RS_ListeDejaRecensee.Formater(GuidEnTexte(AListe->IdentifiantReseau)));
}

void TInterlocuteur::RetirerListeProxies(TListeProxiesServicesInvocables* AListe) {
    // Removal goes by identifier, not by pointer, so a list must keep its identifier while it is
    // recorded.
    if (AListe)
        FListesProxiesReseau.erase(AListe->IdentifiantReseau);
}
