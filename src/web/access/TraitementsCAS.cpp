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
    if (!parametres->GetActiverLAccesENT())
        return gestionnaire->ReponseCASNonActive();
    if (!EstLePontCAS(AConnexion))
        return gestionnaire->ReponseIPNonAutorisee();
    if (!parametres->GetActiverEncryption())
        return {};
    Chaine requete = DecrypterPourCAS(AConnexion.GetParametre("ParametresCAS")).value_or(Chaine());
    if (requete.empty())
        return gestionnaire->ReponseEchecCryptage();
    return gestionnaire->TraiterRequete(requete, AConnexion.AdresseClient());
}

}  // namespace

bool EstLePontCAS(const TOvConnexionHttp& AConnexion) {
    Ref<IGestionParametresServeurHttp> parametres = GetGestionParametresServeurHttp();
    return parametres->GetActiverLAccesENT() &&
           std::ranges::count(parametres->GetIPAutorisees(), AConnexion.AdresseClient()) > 0;
}

void TTraitementRequeteInitCAS::ComposerReponse(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) {
    const Chaine requete = AConnexion.GetParametre("ParametresCAS");
    if (EstUneInitialisation(requete))
        AReponse.Corps = GetGestionnaireCAS()->TraiterRequete(requete, AConnexion.AdresseClient());
}

void TTraitementRequeteProxyCAS::ComposerReponse(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) {
    AReponse.Corps = RepondreAuPont(AConnexion);
}
