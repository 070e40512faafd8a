#pragma once
// A client for small exchanges with web servers, and the parts of a URL.
//
//     TypeUrlDecomposee url;
//     url.SetUrlComplete(AAdresse);
//     TClientHttp client(nullptr, url.NomServeur, url.PortIp);
//     TRequeteHttp requete(client, u"GET", url.ParamUrl + url.ExtraInfo, url.Https);
//     requete.Executer({}, url.AutentificationBasique());
//     if (requete.StatutReponse() == u"200") …
#include "foundation/lifecycle/I_AttenteRetourAsynchrone.h"
#include "platform/network/TransfertHttp.h"

// One server and port.
class TClientHttp {
public:
    // Given a wait, the requests let the main thread go on with everything else; without one they block their thread.
    TClientHttp(Ref<IAttenteRetourAsynchrone> AAttente, Chaine AServeur, Word APortIp)
        : FAttente(std::move(AAttente)), FServeur(std::move(AServeur)), FPortIp(APortIp) {}

private:
    friend class TRequeteHttp;
    Ref<IAttenteRetourAsynchrone> FAttente;
    Chaine FServeur;
    Word FPortIp;
};

// One request, to be executed once.
class TRequeteHttp {
public:
    TRequeteHttp(const TClientHttp& AClientHttp, Chaine AMethode, Chaine AParamUrl, bool AHttps);

    // The certificate and its private key, in PEM.
    void AjouterCertificatClient(Octets ACertificat) { FDemande.CertificatClient = std::move(ACertificat); }

    // Returns with the whole answer, whatever its status. Raises EExceptionWinhttp, and what the wait raises.
    void Executer(VueOctets ACorps = {}, VueChaine AEntetes = {});

    const Octets& Reponse() const { return FReponse.Corps; }
    const Chaine& StatutReponse() const { return FReponse.Statut; }  // "200"
    const Chaine& StrStatutReponse() const { return FReponse.TexteStatut; }
    const Chaine& TypeMimeReponse() const { return FReponse.TypeMime; }

private:
    void ExecuterEnAttendant();

    Ref<IAttenteRetourAsynchrone> FAttente;
    DemandeHttp FDemande;
    ReponseHttp FReponse;
};

struct TypeUrlDecomposee {
    bool Https = false;
    Chaine NomServeur = {};
    Word PortIp = 0;
    Chaine Identifiant = {};
    Chaine MotDePasse = {};
    Chaine ParamUrl = {};   // the path
    Chaine ExtraInfo = {};  // what follows it, from "?" or "#" on

    // Nothing is decoded. False, changing nothing, when the text is no URL; the second raises EExceptionWinhttp.
    bool TrySetUrlComplete(VueChaine AUrl);
    void SetUrlComplete(VueChaine AUrl);

    bool TryGetUrlComplete(Chaine& AUrl) const;

    // A header line, empty without a user.
    Chaine AutentificationBasique() const;
};
