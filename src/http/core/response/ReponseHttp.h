#pragma once
// What a request is answered: a status, the values of some headers and a body, as text or as a stream.
//
// A new one says 200 "OK", in HTML, not to be cached.
#include "http/core/response/CorpsPartage.h"
#include "http/core/response/StatutsHttp.h"
#include "platform/files/Flux.h"

class TReponseHttp {
public:
    explicit TReponseHttp(bool AKeepAlive);

    Chaine Corps;
    std::unique_ptr<TFlux> CorpsStream;  // comes before the text
    CorpsPartage CorpsCommun;            // comes before both

    // The values of the headers: what is empty, or 0, isn't sent. Dates are local.
    std::string Location;
    std::string TypeMime = "text/html";
    std::string Charset = "UTF-8";
    std::string Boundary;
    std::string Pragma;
    std::string CacheControl;
    std::string Connexion;
    std::string ConnexionProxy;
    TDateTime LastModified;
    TDateTime Date;
    TDateTime Expires;
    std::string Authentification;
    std::string RetryAfter;
    std::string ContentSecurityPolicy;
    bool VarieSelonCompression = false;  // tells a shared cache not to give a compressed body to all

    Integer Statut = 200;
    std::string Description = "OK";

    TReponseHttp& NonCachable();
    TReponseHttp& NonCachableEtendu();
    TReponseHttp& Cachable(TDateTime AExpiration = {});

    // The page of an explained status replaces the body.
#define DECLARER_STATUT(Nom, ...) TReponseHttp& Nom();
    STATUTS_HTTP(DECLARER_STATUT)
#undef DECLARER_STATUT
    TReponseHttp& Unauthorized(std::string AMethode);
    TReponseHttp& InternalServerError(VueChaine AMessage);
    TReponseHttp& DefinirStatut(Integer ACode, std::string_view ARaison, VueChaine AExplicationHtml);

    // The steps of sending: the body as bytes, compressed or not, then the header that goes with it.
    void PreparerCorps();
    void StreamCompresse(std::string AFormat, Octets AOctets);
    void Compresser(std::string AFormat, ICompresseurHttp& ACompresseur);
    VueOctets OctetsAEnvoyer() const { return FAEnvoyer; }
    void ComposerEntete(std::string_view AVersion, std::string& AEntete) const;

private:
    std::string FFormatCompression;
    Octets FCompresses;
    VueOctets FAEnvoyer;
};
