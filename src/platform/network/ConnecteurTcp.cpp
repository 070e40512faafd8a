#include "platform/network/ConnecteurTcp.h"

#include <netdb.h>
#include <netinet/in.h>
#include <netinet/tcp.h>
#include <sys/socket.h>

#include <thread>

#include "platform/Erreurs.h"
#include "platform/text/Format.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(ConnecteurTcp, NomInconnu, u"Aucune machine ne porte ce nom");
TEXTE_TRADUISIBLE(ConnecteurTcp, SansServeurDeNoms, u"Aucun serveur de noms ne répond");

namespace {

struct TypeReponseNom {
    int Erreur;  // of getaddrinfo
    Cardinal Adresse;
};

// The system's look-up blocks and can't be cancelled: its thread shares nothing with the loop but this socket.
void ChercherNom(const std::string& ANom, TDescripteur AReponse) {
    addrinfo voulu = {.ai_family = AF_INET, .ai_socktype = SOCK_STREAM};
    addrinfo* trouves = nullptr;
    TypeReponseNom reponse = {getaddrinfo(ANom.c_str(), nullptr, &voulu, &trouves), 0};
    if (reponse.Erreur == 0) {
        reponse.Adresse = reinterpret_cast<sockaddr_in*>(trouves->ai_addr)->sin_addr.s_addr;
        freeaddrinfo(trouves);
    }
    send(AReponse.Numero(), &reponse, sizeof reponse, MSG_NOSIGNAL);
}

}  // namespace

TConnecteurTcp::TConnecteurTcp(TBoucle& ABoucle, VueChaine AHote, Word APort, Cardinal ADelaiAcquittementMs,
                               TypeFin AFin)
    : FBoucle(ABoucle),
      FPair{{}, APort},
      FFin(std::move(AFin)),
      FSocket(socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0)),
      FEchec(ABoucle, [this] { Terminer(MessageSysteme(FErreurImmediate)); }) {
    if (!FSocket.EstOuvert())
        throw EOSError(u"socket", errno);
    int un = 1;
    setsockopt(FSocket.Numero(), IPPROTO_TCP, TCP_NODELAY, &un, sizeof un);
    setsockopt(FSocket.Numero(), IPPROTO_TCP, TCP_USER_TIMEOUT, &ADelaiAcquittementMs, sizeof ADelaiAcquittementMs);
    if (std::optional<TIPAddress> adresse = TIPAddress::Parse(AHote))
        Connecter(*adresse);
    else
        Chercher(AHote);
}

void TConnecteurTcp::Chercher(VueChaine ANom) {
    int bouts[2];
    if (socketpair(AF_UNIX, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0, bouts) < 0)
        throw EOSError(u"socketpair", errno);
    FRecherche = TDescripteur(bouts[0]);
    std::thread(ChercherNom, EnUtf8(ANom), TDescripteur(bouts[1])).detach();
    FSurveillance.emplace(FBoucle, FRecherche.Numero(), [this](bool, bool) { SurNomTrouve(); });
    FSurveillance->Attendre(true, false);
}

void TConnecteurTcp::SurNomTrouve() {
    FSurveillance.reset();
    TypeReponseNom reponse = {EAI_AGAIN, 0};
    recv(FRecherche.Numero(), &reponse, sizeof reponse, 0);
    if (reponse.Erreur == 0)
        Connecter(TIPAddress(reponse.Adresse));
    else
        Terminer(reponse.Erreur == EAI_AGAIN || reponse.Erreur == EAI_FAIL ? RS_SansServeurDeNoms : RS_NomInconnu);
}

void TConnecteurTcp::Connecter(const TIPAddress& AAdresse) {
    FPair.Adresse = AAdresse;
    sockaddr_in adresse = FPair.ToSockAddr();
    if (connect(FSocket.Numero(), reinterpret_cast<sockaddr*>(&adresse), sizeof adresse) < 0 && errno != EINPROGRESS) {
        FErreurImmediate = errno;
        return FEchec.Demarrer(0);
    }
    FSurveillance.emplace(FBoucle, FSocket.Numero(), [this](bool, bool) {
        const int erreur = CodeErreur();
        Terminer(erreur ? MessageSysteme(erreur) : Chaine());
    });
    FSurveillance->Attendre(false, true);
}

// Who keeps calling a closed port of this machine is one day given that very port, and reaches itself.
int TConnecteurTcp::CodeErreur() const {
    int erreur = 0;
    socklen_t taille = sizeof erreur;
    getsockopt(FSocket.Numero(), SOL_SOCKET, SO_ERROR, &erreur, &taille);
    return erreur == 0 && AdresseLocaleDe(FSocket.Numero()) == FPair ? ECONNREFUSED : erreur;
}

void TConnecteurTcp::Terminer(const Chaine& AEchec) {
    FSurveillance.reset();
    if (!AEchec.empty())
        FSocket.Fermer();
    std::exchange(FFin, nullptr)(std::move(FSocket), AdresseSocket(FPair), AEchec);
}
