#include "web/session/TraitementsAppel.h"

#include "foundation/credentials/CryptageInternet.h"
#include "foundation/text/ChainesUtiles.h"
#include "http/core/response/ReponseHttp.h"
#include "http/core/server/OvConnexionHttp.h"
#include "http/journals/PageBlackListHttp.h"
#include "platform/text/Texte.h"
#include "web/access/TraitementsCAS.h"

namespace {

bool RefuserUnAutreSite(const TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) {
    const bool autreSite = AConnexion.VientDUnAutreSite();
    if (autreSite)
        AReponse.Forbidden();
    return autreSite;
}

}  // namespace

bool TTraitementRequeteAppelFonction::Verifier(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) {
    if (RefuserUnAutreSite(AConnexion, AReponse))
        return false;
    return TTraitementRequeteSy::Verifier(AConnexion, AReponse) && VerifierBlackList(AConnexion, AReponse);
}

bool TTraitementRequeteAppelFonction::VerifierBlackList(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) {
    if (!GetBlackListServeurHttp()->EnBlackList(AConnexion))
        return true;
    AConnexion.ComposerInformationsLog(0, u"0", {}, u"EnBlackListLog");
    AReponse.Corps = Objet_SessionErreur::RenvoyerErreur(HttpErreurRequete_BlackList);
    return false;
}

Chaine TTraitementRequeteAppelFonction::ComposerErreur(VueChaine ATitre, VueChaine AMessage) {
    return Objet_SessionErreur::RenvoyerErreur(ATitre, AMessage);
}

void TTraitementRequeteAppelFonction::ComposerReponse(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) {
    Objet_AnalyseRequeteXML& analyse = GetSessionsHttp()->AnalyseRequeteXML();
    if (GetBlackListServeurHttp()->NecessaireEnregistrerEvenementSurDisque())
        GetBlackListServeurHttp()->EnregistrementEvenementSurDisque(analyse.RenvoyerListeDesSessionsHTML());

    // Anybody may post that field: only the bridge is believed.
    const Chaine parametresCAS = EstLePontCAS(AConnexion) ? AConnexion.GetParametre("parametresCAS") : Chaine();
    TypeAppelFonction appel{
        .NomDeFonction = AConnexion.GetParametre("nomdefonction"),
        .Parametre = AConnexion.GetParametre("parametre"),
        .TypeCryptage = AConnexion.GetParametre("cryptage"),
        .NumeroOrdre = AConnexion.GetParametre("numeroordrecommunication"),
        .IDSaisieClientLeger = AConnexion.GetParametre("IDSaisie"),
        .NumeroSession = LireNumero(AConnexion.GetParametre("session")),
        .NumeroCas = LireNumero(parametresCAS),
    };
    AConnexion.ComposerInformationsLog(appel.NumeroSession, u"0", {}, appel.NomDeFonction);
    if (appel.NomDeFonction == u"PageCommune") {
        AReponse.Corps = FSessionPageCommune.RenvoyerPageCommune(appel.Parametre);
        return;
    }
    const std::string corps = analyse.Execute(AConnexion, appel);
    AConnexion.ComposerInformationsLog(appel.NumeroSession, appel.NumeroOrdre, {}, appel.NomDeFonction);
    if (Ref<IGestionParametresServeurHttp> reglages = GetGestionParametresServeurHttp();
        !parametresCAS.empty() && reglages->GetActiverEncryption()) {
        AReponse.Corps = TCryptageInternet::FluxCrypteString(DeUtf8(corps), reglages->GetCleDEncryption());
        return;
    }
    const VueOctets octets = OctetsDe(corps);
    AReponse.CorpsStream = std::make_unique<TFluxMemoire>(Octets(octets.begin(), octets.end()));
}

void TTraitementRequeteErreurSurPost::ComposerReponse(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) {
    if (!RefuserUnAutreSite(AConnexion, AReponse))
        AReponse.Corps = Objet_SessionErreur::RenvoyerErreur(HttpErreurRequete_PageExpiree_2);
}

void TTraitementRequeteConnexionsEnCours::ComposerReponse(TOvConnexionHttp&, TReponseHttp& AReponse) {
    AReponse.Corps =
        ComposerPageConnexionEnCours(GetSessionsHttp()->AnalyseRequeteXML().RenvoyerListeDesSessionsHTML());
}
