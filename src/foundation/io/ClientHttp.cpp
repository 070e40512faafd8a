#include "foundation/io/ClientHttp.h"

#include <atomic>
#include <thread>

#include "platform/codecs/Base64.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"

TRequeteHttp::TRequeteHttp(const TClientHttp& AClientHttp, Chaine AMethode, Chaine AParamUrl, bool AHttps)
    : FAttente(AClientHttp.FAttente),
      FDemande{.Methode = std::move(AMethode),
               .Https = AHttps,
               .Serveur = AClientHttp.FServeur,
               .Port = AClientHttp.FPortIp,
               .Chemin = std::move(AParamUrl)} {}

void TRequeteHttp::Executer(VueOctets ACorps, VueChaine AEntetes) {
    FDemande.Corps = ACorps;
    FDemande.Entetes = AEntetes;
    if (FAttente)
        ExecuterEnAttendant();
    else
        FReponse = TransfererHttp(FDemande);
}

void TRequeteHttp::ExecuterEnAttendant() {
    std::atomic<bool> traitee = false;
    std::exception_ptr erreur;
    std::jthread transfert([&](std::stop_token AArret) {
        FDemande.Arret = std::move(AArret);
        try {
            FReponse = TransfererHttp(FDemande);
        } catch (...) {
            erreur = std::current_exception();
        }
        traitee = true;
        FAttente->Reveiller();
    });
    while (!traitee)
        FAttente->Attendre();  // what it raises ends the exchange
    transfert.join();
    if (erreur)
        std::rethrow_exception(erreur);
}

bool TypeUrlDecomposee::TrySetUrlComplete(VueChaine AUrl) {
    std::size_t finProtocole = AUrl.find(u"://");
    if (finProtocole == VueChaine::npos || finProtocole == 0)
        return false;
    bool https = EgauxSansCasseAscii(AUrl.substr(0, finProtocole), u"https");
    bool http = EgauxSansCasseAscii(AUrl.substr(0, finProtocole), u"http");

    VueChaine reste = AUrl.substr(finProtocole + 3);
    std::size_t finServeur = std::min(reste.find_first_of(u"/?#"), reste.size());
    std::size_t finChemin = std::min(reste.find_first_of(u"?#"), reste.size());
    VueChaine serveur = reste.substr(0, finServeur), utilisateur;
    if (std::size_t arobase = serveur.rfind(u'@'); arobase != VueChaine::npos) {
        utilisateur = serveur.substr(0, arobase);
        serveur.remove_prefix(arobase + 1);
    }
    std::optional<Integer> port = https ? 443 : http ? 80 : 0;
    std::size_t deuxPoints = serveur.rfind(u':');  // those of "[::1]" stand inside
    if (deuxPoints != VueChaine::npos && !serveur.ends_with(u']')) {
        port = LireInteger(serveur.substr(deuxPoints + 1));
        serveur = serveur.substr(0, deuxPoints);
    }
    if (serveur.empty() || serveur.find_first_of(u" \t\r\n") != VueChaine::npos || !port || *port < 0 || *port > 65'535)
        return false;

    std::size_t finIdentifiant = std::min(utilisateur.find(u':'), utilisateur.size());
    *this = {.Https = https || (Https && !http),
             .NomServeur = Chaine(serveur),
             .PortIp = Word(*port),
             .Identifiant = Chaine(utilisateur.substr(0, finIdentifiant)),
             .MotDePasse = Chaine(utilisateur.substr(std::min(finIdentifiant + 1, utilisateur.size()))),
             .ParamUrl = Chaine(reste.substr(finServeur, finChemin - finServeur)),
             .ExtraInfo = Chaine(reste.substr(finChemin))};
    return true;
}

void TypeUrlDecomposee::SetUrlComplete(VueChaine AUrl) {
    if (!TrySetUrlComplete(AUrl))
        throw EExceptionWinhttp(EExceptionWinhttp::UrlInvalide);
}

bool TypeUrlDecomposee::TryGetUrlComplete(Chaine& AUrl) const {
    AUrl.clear();
    if (NomServeur.empty() || (Identifiant.empty() && !MotDePasse.empty()))
        return false;
    AUrl = Https ? u"https://" : u"http://";
    if (!Identifiant.empty())
        AUrl += Identifiant + (MotDePasse.empty() ? Chaine() : u':' + MotDePasse) + u'@';
    AUrl += NomServeur;
    if (PortIp != (Https ? 443 : 80))
        AUrl += u':' + EntierEnTexte(PortIp);
    AUrl += ParamUrl + ExtraInfo;
    return true;
}

Chaine TypeUrlDecomposee::AutentificationBasique() const {
    if (Identifiant.empty())
        return {};
    return u"Authorization: Basic " + DeAscii(EnBase64(OctetsDe(EnAnsi(Identifiant + u':' + MotDePasse))));
}
