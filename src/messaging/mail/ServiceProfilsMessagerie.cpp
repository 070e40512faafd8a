#include "messaging/mail/ServiceProfilsMessagerie.h"

#include "transport/peers/I_GestionnaireInterlocuteurs.h"
#include "transport/services/DescriptionService.h"
#include "transport/services/ProxyServiceInvocable.h"

DECRIRE_SERVICE(IServiceProfilsMessagerie)

TArrayProfilMessagerie LireProfilsMessagerie() {
    Ref<IInterlocuteur> interlocuteur = GetInterlocuteurDeGenre(CanalUtilisateurs);
    Ref<IInterlocuteurReseau> pair = interlocuteur.Comme<IInterlocuteurReseau>();
    Ref<ICommuniquantReseau> lien = pair ? pair->GetCommuniquant() : nullptr;
    if (!lien || !lien->EstLogue())
        return {};
    try {
        return GetService<IServiceProfilsMessagerie>(interlocuteur->GetListeProxies())->RecupererListe();
    } catch (const Exception& e) {
        Consigner(e.Message());
        return {};
    }
}
