#pragma once
// One HTTP exchange from beginning to end, by libcurl.
//
// Redirections are followed, never from HTTPS back to HTTP. A server's certificate must be one that this machine trusts. An
// exchange fails when the connection takes a minute, or when nothing moves for a minute and a half.
#include "platform/Erreurs.h"

// The code is the one by which those who look after the program know the failure; 0 says nothing.
class EExceptionWinhttp : public Exception {
public:
    explicit EExceptionWinhttp(Cardinal ACode);

    static constexpr Cardinal UrlInvalide = 12005;

    Cardinal Code() const { return FCode; }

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
};

struct ReponseHttp {
    Chaine Statut;  // "200"
    Chaine TexteStatut;
    Chaine TypeMime;
    Octets Corps;
};

// Raises EExceptionWinhttp; any status is an answer. The exchange ends when AInterrompre, asked once a second, answers true.
ReponseHttp TransfererHttp(const DemandeHttp& ADemande, const std::function<bool()>& AInterrompre = {});
