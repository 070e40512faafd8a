#include "platform/network/ConnexionTcp.h"

#include <linux/sockios.h>
#include <sys/ioctl.h>
#include <sys/socket.h>
#include <sys/uio.h>

#include "platform/network/AdresseSocket.h"
#include "platform/time/Horloge.h"

namespace {

constexpr std::size_t TailleLecture = 65'536;
constexpr std::size_t MorceauxParEnvoi = 64;

iovec EnIovec(VueOctets AOctets) {
    return {const_cast<Byte*>(AOctets.data()), AOctets.size()};
}

// How many bytes the socket took; nothing when the connection is lost.
std::optional<std::size_t> Ecrire(int ASocket, std::span<iovec> AMorceaux) {
    msghdr message = {};
    message.msg_iov = AMorceaux.data();
    message.msg_iovlen = AMorceaux.size();
    ssize_t ecrits = sendmsg(ASocket, &message, MSG_NOSIGNAL);
    if (ecrits >= 0)
        return std::size_t(ecrits);
    return errno == EAGAIN || errno == EINTR ? std::optional<std::size_t>(0) : std::nullopt;
}

}  // namespace

TConnexionTcp::TConnexionTcp(TBoucle& ABoucle, TDescripteur ASocket, IObservateur& AObservateur)
    : FSocket(std::move(ASocket)),
      FObservateur(AObservateur),
      FSurveillance(ABoucle, FSocket.Numero(),
                    [this](bool ALisible, bool AInscriptible) { SurPret(ALisible, AInscriptible); }),
      FDernierEchange(TicsMillisecondes()) {
    Surveiller();
}

void TConnexionTcp::Consommer(std::size_t ANombre) {
    FConsommes += ANombre;
    if (FConsommes < FRecus.size())
        return;
    FRecus.clear();
    FConsommes = 0;
    if (FRecus.capacity() > TailleLecture)
        FRecus = Octets();
}

void TConnexionTcp::ReprendreReception() {
    FReceptionVoulue = true;
    if (!FReceptionSurveillee && !FFinRecue && EstOuverte()) {
        FReceptionSurveillee = true;
        Surveiller();
    }
}

void TConnexionTcp::Envoyer(VueOctets AOctets, VueOctets ASuite, std::shared_ptr<const void> AProprietaire) {
    std::size_t ecrits = 0;
    if (FEnAttente.empty()) {
        iovec morceaux[] = {EnIovec(AOctets), EnIovec(ASuite)};
        std::optional<std::size_t> pris = Ecrire(FSocket.Numero(), morceaux);
        if (!pris) {
            NoterPanne(Panne::Envoi, errno);
            // Nothing may follow the bytes that are lost: the loop will find the connection ended.
            shutdown(FSocket.Numero(), SHUT_RDWR);
            return;
        }
        FDernierEchange = TicsMillisecondes();
        ecrits = *pris;
    }
    if (ecrits == AOctets.size() + ASuite.size())
        return;
    std::size_t premiers = std::min(ecrits, AOctets.size());
    Garder(AOctets.subspan(premiers), nullptr);
    Garder(ASuite.subspan(ecrits - premiers), std::move(AProprietaire));
    Surveiller();
}

void TConnexionTcp::Garder(VueOctets AOctets, std::shared_ptr<const void> AProprietaire) {
    if (AOctets.empty())
        return;
    if (!AProprietaire) {
        auto copie = std::make_shared<Octets>(AOctets.begin(), AOctets.end());
        AOctets = *copie;
        AProprietaire = std::move(copie);
    }
    FEnAttente.push_back({AOctets, std::move(AProprietaire)});
}

std::size_t TConnexionTcp::OctetsEnAttente() const {
    std::size_t total = 0;
    for (const Morceau& morceau : FEnAttente)
        total += morceau.Reste.size();
    return total;
}

bool TConnexionTcp::ResteALire() const {
    int nombre = 0;
    return !Recus().empty() || (ioctl(FSocket.Numero(), FIONREAD, &nombre) == 0 && nombre > 0);
}

void TConnexionTcp::TerminerEnvoi() {
    shutdown(FSocket.Numero(), SHUT_WR);
}

void TConnexionTcp::Fermer() {
    FEnAttente.clear();
    FReceptionSurveillee = false;
    Surveiller();
    FSocket.Fermer();
}

UInt64 TConnexionTcp::DernierEchange() {
    int nonAcquittes = 0;
    if (!FEnAttente.empty() && ioctl(FSocket.Numero(), SIOCOUTQ, &nonAcquittes) == 0 &&
        nonAcquittes != std::exchange(FNonAcquittes, nonAcquittes))
        FDernierEchange = TicsMillisecondes();
    return FDernierEchange;
}

TIPAddress TConnexionTcp::AdresseLocale() const {
    return AdresseLocaleDe(FSocket.Numero()).Adresse;
}

// The observer is told once and last: it may destroy the connection. What else is ready shows at the next turn.
void TConnexionTcp::SurPret(bool ALisible, bool AInscriptible) {
    if (AInscriptible)
        return EnvoyerAttente();
    if (ALisible && FReceptionVoulue)
        return Lire();
    FReceptionSurveillee = false;
    Surveiller();
}

void TConnexionTcp::Lire() {
    // Not on the stack: what the observer does may turn the loop, and lead here again and again.
    static thread_local Byte tampon[TailleLecture];
    ssize_t lus = recv(FSocket.Numero(), tampon, sizeof tampon, 0);
    if (lus > 0) {
        FDernierEchange = TicsMillisecondes();
        FRecus.erase(FRecus.begin(), FRecus.begin() + std::ptrdiff_t(std::exchange(FConsommes, 0)));
        FRecus.insert(FRecus.end(), tampon, tampon + lus);
        FObservateur.SurReception();
    } else if (lus == 0 || (errno != EAGAIN && errno != EINTR)) {
        if (lus < 0)
            NoterPanne(Panne::Lecture, errno);
        SignalerFin();
    }
}

void TConnexionTcp::EnvoyerAttente() {
    iovec morceaux[MorceauxParEnvoi];
    std::size_t nombre = std::min(FEnAttente.size(), MorceauxParEnvoi);
    for (std::size_t i = 0; i < nombre; ++i)
        morceaux[i] = EnIovec(FEnAttente[i].Reste);
    std::optional<std::size_t> pris = Ecrire(FSocket.Numero(), std::span(morceaux, nombre));
    if (!pris) {
        NoterPanne(Panne::Envoi, errno);
        FEnAttente.clear();
        return SignalerFin();
    }
    FDernierEchange = TicsMillisecondes();
    auto reste = FEnAttente.begin();
    for (; reste != FEnAttente.end() && *pris >= reste->Reste.size(); ++reste)
        *pris -= reste->Reste.size();
    if (reste != FEnAttente.end())
        reste->Reste = reste->Reste.subspan(*pris);
    FEnAttente.erase(FEnAttente.begin(), reste);
    Surveiller();
    if (FEnAttente.empty())
        FObservateur.SurEnvoi();
}

void TConnexionTcp::NoterPanne(Panne APanne, int ACode) {
    if (FPanne != Panne::Aucune)
        return;
    FPanne = APanne;
    FCodePanne = ACode;
}

void TConnexionTcp::SignalerFin() {
    FFinRecue = true;
    FReceptionSurveillee = false;
    Surveiller();
    FObservateur.SurFin();
}
