/*
 * Fills the list in two steps: the peer's root list tells the identifier of the base's own list,
 * then an invoker made for that identifier fetches its proxies into this object.
 */
#include "transport/services/ProxiesBaseCliente.h"

#include "transport/services/NetInvocateurService.h"

TEXTE_TRADUISIBLE(ProxiesBaseCliente, SansListe, u"La liste des services du serveur n'a pas pu être obtenue");

TProxiesBaseCliente::TProxiesBaseCliente(const Ref<IInterlocuteur>& AInterlocuteur, Cardinal ATypeDeClient,
                                         Cardinal ATypeDeBase) {
    const TListeProxiesServicesInvocables* racine = AInterlocuteur->GetListeProxies();
    if (!racine)
        throw Exception(RS_SansListe);
    TGUID identifiant = ::GetService<IServiceIdentifiantListeProxies>(racine)->GetIdentifiantReseau();

    Ref<IInvocateurService> invocateur = CreerInvocateurService(AInterlocuteur, identifiant, ATypeDeClient);
    RecupererProxiesDistants(*this, invocateur);
    // Comes after the fetch, whose calls thus go without the kind of base. The proxies' later
    // calls carry it; a kind other than these two gives 0.
    invocateur->SetOptions(ATypeDeBase == BaseProduit || ATypeDeBase == BaseUtilisateurs ? ATypeDeBase : 0);
}
