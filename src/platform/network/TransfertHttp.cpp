#include "platform/network/TransfertHttp.h"

#include <curl/curl.h>

#include "platform/files/Fichiers.h"
#include "platform/text/Format.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(TransfertHttp, Echec, u"Échec de la requête http");
TEXTE_TRADUISIBLE(TransfertHttp, EchecPrecis, u"Échec de la requête http (0x%0:.8x) : %1:s");
TEXTE_TRADUISIBLE(TransfertHttp, Delai, u"Le serveur n'a pas répondu à temps.");
TEXTE_TRADUISIBLE(TransfertHttp, Url, u"L'URL est incorrecte.");
TEXTE_TRADUISIBLE(TransfertHttp, Serveur, u"Le nom du serveur est inconnu.");
TEXTE_TRADUISIBLE(TransfertHttp, Interruption, u"La requête a été interrompue.");
TEXTE_TRADUISIBLE(TransfertHttp, Connexion, u"La connexion au serveur est impossible.");
TEXTE_TRADUISIBLE(TransfertHttp, Coupure, u"La connexion avec le serveur a été perdue.");
TEXTE_TRADUISIBLE(TransfertHttp, Reponse, u"La réponse du serveur est incorrecte.");
TEXTE_TRADUISIBLE(TransfertHttp, Redirection, u"La redirection demandée par le serveur est refusée.");
TEXTE_TRADUISIBLE(TransfertHttp, Securite, u"Le certificat du serveur est refusé, ou la connexion sécurisée a échoué.");
TEXTE_TRADUISIBLE(TransfertHttp, Proxy, u"Auncun proxy n'a pu être localisé pour l'URL spécifiée.");
TEXTE_TRADUISIBLE(TransfertHttp, Cle,
                  u"Le contexte pour le certificat SSL client ne dispose pas d'une clé privée associée.");
TEXTE_TRADUISIBLE(TransfertHttp, Inconnue, u"Erreur non précisée.");

namespace {

constexpr long DelaiConnexion = 60, DelaiSilence = 90;  // seconds
constexpr long RedirectionsMax = 10;
constexpr Cardinal ErreurInterne = 12004;

struct Cause {
    CURLcode Curl;
    Cardinal Code;
    const TexteTraduisible& Texte;
};
constexpr Cause Causes[] = {
    {CURLE_OPERATION_TIMEDOUT, 12002, RS_Delai},
    {CURLE_URL_MALFORMAT, EExceptionWinhttp::UrlInvalide, RS_Url},
    {CURLE_COULDNT_RESOLVE_HOST, 12007, RS_Serveur},
    {CURLE_ABORTED_BY_CALLBACK, 12017, RS_Interruption},
    {CURLE_COULDNT_CONNECT, 12029, RS_Connexion},
    {CURLE_GOT_NOTHING, 12030, RS_Coupure},
    {CURLE_PARTIAL_FILE, 12030, RS_Coupure},
    {CURLE_SEND_ERROR, 12030, RS_Coupure},
    {CURLE_RECV_ERROR, 12030, RS_Coupure},
    {CURLE_WEIRD_SERVER_REPLY, 12152, RS_Reponse},
    {CURLE_FILESIZE_EXCEEDED, 12152, RS_Reponse},
    {CURLE_UNSUPPORTED_PROTOCOL, 12156, RS_Redirection},
    {CURLE_TOO_MANY_REDIRECTS, 12156, RS_Redirection},
    {CURLE_PEER_FAILED_VERIFICATION, 12175, RS_Securite},
    {CURLE_SSL_CONNECT_ERROR, 12175, RS_Securite},
    {CURLE_COULDNT_RESOLVE_PROXY, 12178, RS_Proxy},
    {CURLE_SSL_CERTPROBLEM, 12185, RS_Cle},
};

Chaine MessageErreur(Cardinal ACode) {
    if (!ACode)
        return RS_Echec;
    auto cause = std::find_if(std::begin(Causes), std::end(Causes), [&](const Cause& c) { return c.Code == ACode; });
    return RS_EchecPrecis.Formater(ACode, Chaine(cause == std::end(Causes) ? RS_Inconnue : cause->Texte));
}

void Exiger(CURLcode AResultat) {
    if (AResultat == CURLE_OK)
        return;
    auto cause =
        std::find_if(std::begin(Causes), std::end(Causes), [&](const Cause& c) { return c.Curl == AResultat; });
    throw EExceptionWinhttp(cause == std::end(Causes) ? ErreurInterne : cause->Code);
}

template <auto Liberer>
struct Liberateur {
    template <class T>
    void operator()(T* AObjet) const {
        Liberer(AObjet);
    }
};
using Echange = std::unique_ptr<CURL, Liberateur<curl_easy_cleanup>>;
using Attente = std::unique_ptr<CURLM, Liberateur<curl_multi_cleanup>>;
using Url = std::unique_ptr<CURLU, Liberateur<curl_url_cleanup>>;
using Lignes = std::unique_ptr<curl_slist, Liberateur<curl_slist_free_all>>;

void Ajouter(Lignes& ALignes, const std::string& ALigne) {
    ALignes.reset(curl_slist_append(ALignes.release(), ALigne.c_str()));
}

// Blanks and letters beyond ASCII, which people leave in paths; what is escaped already stays.
std::string Echapper(VueChaine AChemin) {
    std::string resultat;
    for (char c : EnUtf8(AChemin)) {
        if (Byte(c) > ' ' && Byte(c) < 0x7F)
            resultat += c;
        else
            resultat += '%' + EnUtf8(EnHexa(Byte(c), 2));
    }
    return resultat;
}

Url ComposerUrl(const DemandeHttp& ADemande) {
    Url url(curl_url());
    std::string chemin = Echapper(ADemande.Chemin.substr(0, ADemande.Chemin.find(u'#')));
    std::size_t requete = std::min(chemin.find('?'), chemin.size());
    std::pair<CURLUPart, std::string> parties[] = {
        {CURLUPART_SCHEME, ADemande.Https ? "https" : "http"},
        {CURLUPART_HOST, EnUtf8(ADemande.Serveur)},
        {CURLUPART_PORT, std::to_string(ADemande.Port)},
        {CURLUPART_PATH, chemin.substr(0, requete)},
        {CURLUPART_QUERY, requete < chemin.size() ? chemin.substr(requete + 1) : std::string()},
    };
    for (auto& [partie, texte] : parties) {
        if (!texte.empty() && curl_url_set(url.get(), partie, texte.c_str(), 0) != CURLUE_OK)
            throw EExceptionWinhttp(EExceptionWinhttp::UrlInvalide);
    }
    return url;
}

Lignes ComposerEntetes(const DemandeHttp& ADemande) {
    Lignes lignes;
    for (const char* propreACurl : {"Accept:", "Expect:"})  // without a value: not sent
        Ajouter(lignes, propreACurl);
    bool avecType = false;
    for (VueChaine reste = ADemande.Entetes; !reste.empty();) {
        std::size_t fin = std::min(reste.find_first_of(u"\r\n"), reste.size());
        std::string ligne = EnUtf8(reste.substr(0, fin));
        avecType = avecType || EgauxSansCasseAscii(std::string_view(ligne).substr(0, 13), "Content-Type:");
        if (!ligne.empty())
            Ajouter(lignes, ligne);
        reste.remove_prefix(std::min(fin + 1, reste.size()));
    }
    if (!avecType)
        Ajouter(lignes, "Content-Type:");
    return lignes;
}

// One exchange under way, as libcurl's callbacks see it.
struct Reception {
    const DemandeHttp& Demande;
    ReponseHttp Reponse = {};
    UInt64 Recus = 0;
    std::exception_ptr Erreur = {};  // no exception may cross libcurl

    // False ends the exchange.
    bool Proteger(const std::function<void()>& AOperation) {
        try {
            AOperation();
            return true;
        } catch (...) {
            Erreur = std::current_exception();
            return false;
        }
    }
};

std::size_t RecevoirCorps(char* ADonnees, std::size_t, std::size_t ATaille, void* AReception) {
    auto& reception = *static_cast<Reception*>(AReception);
    bool recu = reception.Proteger([&] {
        VueOctets octets = OctetsDe(std::string_view(ADonnees, ATaille));
        reception.Recus += ATaille;
        Exiger(reception.Recus > reception.Demande.TailleMaximale ? CURLE_FILESIZE_EXCEEDED : CURLE_OK);
        if (reception.Demande.Recevoir)
            reception.Demande.Recevoir(octets);
        else
            reception.Reponse.Corps.insert(reception.Reponse.Corps.end(), octets.begin(), octets.end());
    });
    return recu ? ATaille : 0;
}

// Only the first line, as "HTTP/1.1 404 Not Found"; each redirection has its own.
std::size_t RecevoirEntete(char* ADonnees, std::size_t, std::size_t ATaille, void* AReception) {
    std::string_view ligne(ADonnees, ATaille);
    if (ligne.starts_with("HTTP/")) {
        std::size_t texte = ligne.find(' ', ligne.find(' ') + 1);
        Chaine statut = texte == ligne.npos ? Chaine() : DeAnsi(ligne.substr(texte));
        static_cast<Reception*>(AReception)->Reponse.TexteStatut = SansBlancs(statut);
    }
    return ATaille;
}

int SuivreProgression(void* AReception, curl_off_t ATotal, curl_off_t ARecus, curl_off_t, curl_off_t) {
    auto& reception = *static_cast<Reception*>(AReception);
    const DemandeHttp& demande = reception.Demande;
    bool suivie =
        !demande.Progression || reception.Proteger([&] { demande.Progression(UInt64(ARecus), UInt64(ATotal)); });
    return !suivie || demande.Arret.stop_requested();
}

void DefinirMethode(CURL* AEchange, const DemandeHttp& ADemande) {
    std::string methode = EnUtf8(ADemande.Methode);
    if (methode == "HEAD") {
        curl_easy_setopt(AEchange, CURLOPT_NOBODY, 1L);
        return;
    }
    if (methode != "GET" || !ADemande.Corps.empty()) {
        curl_easy_setopt(AEchange, CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(ADemande.Corps.size()));
        curl_easy_setopt(AEchange, CURLOPT_POSTFIELDS, ADemande.Corps.empty() ? "" : TexteDe(ADemande.Corps).data());
        if (methode != "POST")
            curl_easy_setopt(AEchange, CURLOPT_CUSTOMREQUEST, methode.c_str());
    }
}

// Whoever asks it to stop wakes it up: by itself libcurl looks once in a second.
CURLcode Executer(CURL* AEchange, const std::stop_token& AArret) {
    constexpr int attenteMaxMs = 1000;
    Attente attente(curl_multi_init());
    std::stop_callback reveiller(AArret, [&] { curl_multi_wakeup(attente.get()); });
    curl_multi_add_handle(attente.get(), AEchange);
    CURLcode resultat = CURLE_ABORTED_BY_CALLBACK;
    for (int enCours = 1, restants = 0; enCours && !AArret.stop_requested();) {
        curl_multi_perform(attente.get(), &enCours);
        if (enCours)
            curl_multi_poll(attente.get(), nullptr, 0, attenteMaxMs, nullptr);
        else if (const CURLMsg* fin = curl_multi_info_read(attente.get(), &restants))
            resultat = fin->data.result;
    }
    curl_multi_remove_handle(attente.get(), AEchange);
    return resultat;
}

void PresenterCertificat(CURL* AEchange, const Octets& APem) {
    if (APem.empty())
        return;
    curl_blob pem = {const_cast<Byte*>(APem.data()), APem.size(), CURL_BLOB_COPY};
    curl_easy_setopt(AEchange, CURLOPT_SSLCERT_BLOB, &pem);
    curl_easy_setopt(AEchange, CURLOPT_SSLKEY_BLOB, &pem);
}

}  // namespace

EExceptionWinhttp::EExceptionWinhttp(Cardinal ACode) : Exception(MessageErreur(ACode)), FCode(ACode) {}

bool EExceptionWinhttp::RienEnvoye() const {
    constexpr Cardinal avantLaConnexion[] = {UrlInvalide, 12007, 12029, 12178};
    return std::ranges::find(avantLaConnexion, FCode) != std::end(avantLaConnexion);
}

ReponseHttp TransfererHttp(const DemandeHttp& ADemande) {
    Url url = ComposerUrl(ADemande);
    Lignes entetes = ComposerEntetes(ADemande);
    std::string agent = EnUtf8(NomDeFichier(CheminExecutable()));
    Reception reception = {ADemande};

    Echange echange(curl_easy_init());
    auto regler = [&](CURLoption AOption, auto AValeur) { curl_easy_setopt(echange.get(), AOption, AValeur); };
    regler(CURLOPT_CURLU, url.get());
    regler(CURLOPT_HTTPHEADER, entetes.get());
    regler(CURLOPT_USERAGENT, agent.c_str());
    regler(CURLOPT_HTTP_VERSION, long(ADemande.Http10 ? CURL_HTTP_VERSION_1_0 : CURL_HTTP_VERSION_1_1));
    regler(CURLOPT_SSL_VERIFYPEER, 1L);
    regler(CURLOPT_SSL_VERIFYHOST, 2L);
    regler(CURLOPT_FOLLOWLOCATION, 1L);
    regler(CURLOPT_MAXREDIRS, RedirectionsMax);
    regler(CURLOPT_REDIR_PROTOCOLS_STR, ADemande.Https ? "https" : "http,https");
    regler(CURLOPT_CONNECTTIMEOUT, DelaiConnexion);
    regler(CURLOPT_LOW_SPEED_LIMIT, 1L);
    regler(CURLOPT_LOW_SPEED_TIME, DelaiSilence);
    regler(CURLOPT_NOSIGNAL, 1L);    // other threads run
    regler(CURLOPT_QUICK_EXIT, 1L);  // an exchange that is given up doesn't wait for a mute name server
    if (const char* autorites = std::getenv("SSL_CERT_FILE"); autorites && *autorites)
        regler(CURLOPT_CAINFO, autorites);
    regler(CURLOPT_WRITEFUNCTION, RecevoirCorps);
    regler(CURLOPT_WRITEDATA, &reception);
    regler(CURLOPT_HEADERFUNCTION, RecevoirEntete);
    regler(CURLOPT_HEADERDATA, &reception);
    regler(CURLOPT_NOPROGRESS, 0L);
    regler(CURLOPT_XFERINFOFUNCTION, SuivreProgression);
    regler(CURLOPT_XFERINFODATA, &reception);
    DefinirMethode(echange.get(), ADemande);
    PresenterCertificat(echange.get(), ADemande.CertificatClient);
    CURLcode resultat = Executer(echange.get(), ADemande.Arret);
    if (reception.Erreur)
        std::rethrow_exception(reception.Erreur);
    Exiger(resultat);

    long statut = 0;
    const char* type = nullptr;
    curl_easy_getinfo(echange.get(), CURLINFO_RESPONSE_CODE, &statut);
    curl_easy_getinfo(echange.get(), CURLINFO_CONTENT_TYPE, &type);
    reception.Reponse.Statut = EntierEnTexte(statut);
    reception.Reponse.TypeMime = DeAnsi(type ? type : "");
    return std::move(reception.Reponse);
}
