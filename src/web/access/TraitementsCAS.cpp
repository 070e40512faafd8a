#include "web/access/TraitementsCAS.h"

#include "http/core/response/ReponseHttp.h"
#include "http/core/server/OvConnexionHttp.h"
#include "http/settings/ParametresServeurHttp.h"
#include "web/access/GestionnaireCAS.h"

namespace {

bool EstUneInitialisation(VueChaine ARequete) {
    try {
        return TXmlUtilitaireDonnee(ARequete).GetRacine().EstNomme(RequeteInitialisationCAS);
    } catch (const EErreurXml&) {
        return false;
    }
}

Chaine RepondreAuPont(const TOvConnexionHttp& AConnexion) {
    Ref<IGestionParametresServeurHttp> parametres = GetGestionParametresServeurHttp();
    Ref<IGestionnaireCAS> gestionnaire = GetGestionnaireCAS();
    const Chaine adresse = AConnexion.AdresseClient();
    if (!parametres->GetActiverLAccesENT())
        return gestionnaire->ReponseCASNonActive();
    if (std::ranges::count(parametres->GetIPAutorisees(), adresse) == 0)
        return gestionnaire->ReponseIPNonAutorisee();
    if (!parametres->GetActiverEncryption())
        return {};
    Chaine requete = DecrypterPourCAS(AConnexion.GetParametre("ParametresCAS")).value_or(Chaine());
    return requete.empty() ? gestionnaire->ReponseEchecCryptage() : gestionnaire->TraiterRequete(requete, adresse);
}

}  // namespace

void TTraitementRequeteInitCAS::ComposerReponse(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) {
    const Chaine requete = AConnexion.GetParametre("ParametresCAS");
    if (EstUneInitialisation(requete))
        AReponse.Corps = GetGestionnaireCAS()->TraiterRequete(requete, AConnexion.AdresseClient());
}

void TTraitementRequeteProxyCAS::ComposerReponse(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) {
    AReponse.Corps = RepondreAuPont(AConnexion);
}
