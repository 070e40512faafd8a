#include "http/core/response/ReponseHttp.h"

#include <charconv>

#include "foundation/text/EntitesSgml.h"
#include "http/core/response/CompresseurHttp.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"
#include "platform/time/Horloge.h"

namespace {

void AjouterNombre(std::string& AEntete, std::size_t ANombre) {
    char chiffres[20];
    AEntete.append(chiffres, std::to_chars(chiffres, chiffres + sizeof chiffres, ANombre).ptr);
}

// A value can't begin a header of its own.
void AjouterValeur(std::string& AEntete, std::string_view AValeur) {
    std::size_t debut = AEntete.size();
    AEntete += AValeur;
    std::replace_if(
        AEntete.begin() + std::ptrdiff_t(debut), AEntete.end(), [](char c) { return Byte(c) < ' '; }, ' ');
}

void AjouterLigne(std::string& AEntete, std::string_view ANom, std::string_view AValeur) {
    if (AValeur.empty())
        return;
    AEntete += ANom;
    AjouterValeur(AEntete, AValeur);
}

void AjouterDate(std::string& AEntete, std::string_view ANom, TDateTime ALocale) {
    if (ALocale == 0)
        return;
    TDateTime date = EnUtc(ALocale);
    int annee, mois, jour, heure, minute, seconde, ms;
    DecoderDate(date, annee, mois, jour);
    DecoderHeure(date, heure, minute, seconde, ms);
    char texte[64];
    int longueur =
        std::snprintf(texte, sizeof texte, "%.3s, %02d %.3s %04d %02d:%02d:%02d GMT",
                      &"MonTueWedThuFriSatSun"[3 * (JourDeLaSemaine(date) - 1)], jour,
                      &"JanFebMarAprMayJunJulAugSepOctNovDec"[3 * (mois - 1)], annee, heure, minute, seconde);
    AEntete.append(ANom).append(texte, std::size_t(longueur));
}

}  // namespace

TReponseHttp::TReponseHttp(bool AKeepAlive) : Connexion(AKeepAlive ? "Keep-Alive" : "Close") {
    NonCachable();
}

TReponseHttp& TReponseHttp::NonCachable() {
    Pragma = CacheControl = "no-cache";
    return *this;
}

TReponseHttp& TReponseHttp::NonCachableEtendu() {
    Pragma = "no-cache";
    CacheControl = "no-store, no-cache, must-revalidate";
    Date = Maintenant();
    Expires = EncoderDate(2001, 1, 1) + EncoderHeure(11, 11, 11, 11);
    return *this;
}

TReponseHttp& TReponseHttp::Cachable(TDateTime AExpiration) {
    Pragma.clear();
    CacheControl.clear();
    if (AExpiration != 0)
        Expires = AExpiration;
    return *this;
}

#define REALISER_STATUT(Nom, Code, Raison, Explication)      \
    TReponseHttp& TReponseHttp::Nom() {                      \
        return DefinirStatut(Code, Raison, u"" Explication); \
    }
STATUTS_HTTP(REALISER_STATUT)
#undef REALISER_STATUT

TReponseHttp& TReponseHttp::Unauthorized(std::string AMethode) {
    Authentification = std::move(AMethode);
    return DefinirStatut(401, "Unauthorized", u"The request requires user authentication.");
}

TReponseHttp& TReponseHttp::InternalServerError(VueChaine AMessage) {
    return DefinirStatut(500, "Internal Server Error",
                         u"The HTTP server encountered an unexpected condition which prevented it from fulfilling the "
                         u"request.<BR>" +
                             EchapperHtml(AMessage, true));
}

TReponseHttp& TReponseHttp::DefinirStatut(Integer ACode, std::string_view ARaison, VueChaine AExplicationHtml) {
    Statut = ACode;
    Description = ARaison;
    CorpsStream = nullptr;
    CorpsCommun = nullptr;
    FAEnvoyer = {};
    Charset.clear();
    bool sansCorps = ACode < 200 || ACode == 204 || ACode == 304;
    if (sansCorps)
        Corps.clear();
    if (!AExplicationHtml.empty()) {
        Chaine raison = DeAscii(ARaison);
        Corps = u"<HTML><HEAD><TITLE>" + raison + u"</TITLE></HEAD><BODY><H1>" + raison + u"</H1>";
        Corps.append(AExplicationHtml).append(u"<P></BODY></HTML>");
    }
    return *this;
}

void TReponseHttp::PreparerCorps() {
    if (CorpsCommun) {
        FAEnvoyer = CorpsCommun->Contenu();
        return;
    }
    if (!CorpsStream) {
        Charset = "UTF-8";
        CorpsStream = std::make_unique<TFluxMemoire>(EnOctetsUtf8(Corps));
    }
    auto* fichier = dynamic_cast<TFluxFichier*>(CorpsStream.get());
    if (fichier && fichier->Taille() > Int64(TGestionnaireCompresseursHttp::TailleMaximale)) {
        FAEnvoyer = fichier->Projeter();  // nobody reads it before the socket
        return;
    }
    auto* memoire = dynamic_cast<TFluxMemoire*>(CorpsStream.get());
    if (!memoire) {
        CorpsStream->DefinirPosition(0);
        auto copie = std::make_unique<TFluxMemoire>(Octets(std::size_t(CorpsStream->Taille())));
        CorpsStream->LireTout(copie->Contenu().data(), copie->Contenu().size());
        memoire = copie.get();
        CorpsStream = std::move(copie);
    }
    FAEnvoyer = memoire->Contenu();
}

void TReponseHttp::StreamCompresse(std::string AFormat, Octets AOctets) {
    FFormatCompression = std::move(AFormat);
    FCompresses = std::move(AOctets);
    FAEnvoyer = FCompresses;
}

void TReponseHttp::Compresser(std::string AFormat, ICompresseurHttp& ACompresseur) {
    if (!CorpsCommun)
        return StreamCompresse(std::move(AFormat), ACompresseur.Compresser(FAEnvoyer));
    FFormatCompression = std::move(AFormat);
    FAEnvoyer = CorpsCommun->Compresse(ACompresseur);
}

void TReponseHttp::ComposerEntete(std::string_view AVersion, std::string& AEntete) const {
    AEntete = AVersion;
    AEntete += ' ';
    AjouterNombre(AEntete, std::size_t(Statut));
    AEntete += ' ';
    AjouterValeur(AEntete, Description);
    AjouterLigne(AEntete, "\r\nLocation: ", Location);
    if (!Corps.empty() || !FAEnvoyer.empty()) {
        AEntete += "\r\nContent-Type: ";
        AjouterValeur(AEntete, TypeMime);
        AjouterLigne(AEntete, "; charset=", Charset);
        AjouterLigne(AEntete, "; boundary=", Boundary);
    }
    AEntete += "\r\nContent-Length: ";
    AjouterNombre(AEntete, FAEnvoyer.size());
    AjouterLigne(AEntete, "\r\nPragma: ", Pragma);
    AjouterLigne(AEntete, "\r\nCache-Control: ", CacheControl);
    AjouterLigne(AEntete, "\r\nConnection: ", Connexion);
    AjouterLigne(AEntete, "\r\nProxy-Connection: ", ConnexionProxy);
    AjouterLigne(AEntete, "\r\nContent-Encoding: ", FFormatCompression);
    AjouterDate(AEntete, "\r\nLast-Modified: ", LastModified);
    AjouterDate(AEntete, "\r\nDate: ", Date);
    AjouterDate(AEntete, "\r\nExpires: ", Expires);
    AjouterLigne(AEntete, "\r\nWWW-Authenticate: ", Authentification);
    AjouterLigne(AEntete, "\r\nRetry-After: ", RetryAfter);
    AjouterLigne(AEntete, "\r\nContent-Security-Policy: ", ContentSecurityPolicy);
    if (VarieSelonCompression)
        AEntete += "\r\nVary: Accept-Encoding";
    AEntete += "\r\n\r\n";
}
