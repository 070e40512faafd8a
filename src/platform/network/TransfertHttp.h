#pragma once
// One HTTP exchange from beginning to end, by libcurl.
//
// Redirections are followed, never from HTTPS back to HTTP. A server's certificate must be one that this machine trusts. An
// exchange fails when the connection takes a minute, or when nothing moves for a minute and a half. As with all that uses
// OpenSSL, the environment variable SSL_CERT_FILE names another file of trusted authorities.
#include <stop_token>

#include "platform/Erreurs.h"

// The code is the one by which those who look after the program know the failure; 0 says nothing.
class EExceptionWinhttp : public Exception {
public:
    explicit EExceptionWinhttp(Cardinal ACode);

    static constexpr Cardinal UrlInvalide = 12005;

    Cardinal Code() const { return FCode; }
    // The server had nothing of the request, for certain.
    bool RienEnvoye() const;

private:
    Cardinal FCode;
};

struct DemandeHttp {
    Chaine Methode = u"GET";
    bool Https = false;
    Chaine Serveur = {};
    Word Port = 80;
    Chaine Chemin = {};   // with the query
    Chaine Entetes = {};  // one a line
    VueOctets Corps = {};
    Octets CertificatClient = {};  // and its private key, in PEM
    bool Http10 = false;           // for an old server

    // A longer answer fails.
    UInt64 TailleMaximale = std::numeric_limits<UInt64>::max();
    // Gets the pieces of the answer instead of ReponseHttp::Corps, whatever its status: for one that goes to a file. What it
    // raises ends the exchange.
    std::function<void(VueOctets)> Recevoir = {};
    // Called at each step; ATotal is 0 as long as nobody knows it.
    std::function<void(UInt64 ARecus, UInt64 ATotal)> Progression = {};
    // Looked at once a second.
    std::stop_token Arret = {};
};

struct ReponseHttp {
    Chaine Statut;  // "200"
    Chaine TexteStatut;
    Chaine TypeMime;
    Octets Corps;
};

// Raises EExceptionWinhttp; any status is an answer. From any thread.
ReponseHttp TransfererHttp(const DemandeHttp& ADemande);
