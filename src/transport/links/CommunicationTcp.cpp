/*
 * Runs a client's TCP link from activation to its end. ActiverCommunication starts a connector,
 * ConnexionSocket turns its result into FPrise, and arriving bytes go through TraiterReception and
 * PrendreMessage to the handlers that the constructor declares. Ordinary frames leave through
 * EnvoyerTrame and large ones through EnvoyerOrdreAPart; both end in EnvoyerAuServeur. Handlers
 * may close the link or turn the loop, so FPrise is tested again after them, and FReprise resumes
 * a dispatch that was broken off.
 */
#include "transport/links/CommunicationTcp.h"

#include "platform/files/Fichiers.h"
#include "platform/system/TravailAPart.h"
#include "platform/text/Texte.h"
#include "transport/links/Champ.h"
#include "transport/links/TracesReseau.h"

namespace {

constexpr Cardinal PeriodeMaintienMs = 60'000;

// Older servers send the first two only.
namespace Idents {
constexpr Champ<Integer> Parent{0};
constexpr Champ<Integer> Connexion{4};
constexpr Champ<Integer> ConnexionServeur{8};
}  // namespace Idents

}  // namespace

TCommunicationTcpClient::TCommunicationTcpClient(TBoucle& ABoucle)
    : TCommunicationIp(ABoucle, TypeDefinitionProtocole::TCP),
      FTimerMaintien(ABoucle, [this] { EnvoyerOrdre(InfosEchangeServeur(), CM_MAINTIEN_CONNEXION); }),
      FReprise(ABoucle, [this] { TraiterReception(); }) {
    DeclarerOrdre(CM_ENVOYER_IDENT_CONNEXION, [this](auto&, auto& AMessage) {
        TraiterIdentConnexion(AMessage);
        return true;
    });
    DeclarerOrdre(CM_DEMANDER_HOST, [this](auto&, auto&) {
        RemplirEtEnvoyerHost(InfosEchangeServeur());
        return true;
    });
    // The callback's answer becomes the handler's: false breaks off the dispatch in
    // TraiterReception.
    DeclarerOrdre(CM_ENVOYER_HOST, [this](auto& AAdresse, auto& AMessage) {
        return Consulter(SurReceptionHostServeur, AMessage.InfosEchange.IdentConnexion, AAdresse,
                         ConvertirHostServeur(AMessage.Parametre));
    });
    DeclarerOrdre(CM_DECONNEXION, [this](auto&, auto& AMessage) {
        Signaler(OnDeconnexionApplicatif, AMessage.InfosEchange.IdentConnexion,
                 TypeEnvoiDeconnexion::Lire(AMessage.Parametre));
        // False only stops the current dispatch. FReprise is already armed and takes up the rest,
        // unless the link has been closed by then.
        return false;
    });
    for (const auto& sansEffet : {CM_REPONDRE_ORDRE_UTIL, CM_REPONDRE_TRAITEMENT_LONG, CM_TRAITEMENT_LONG_MODIFIE})
        DeclarerOrdre(sansEffet, [](auto&, auto&) { return true; });
}

bool TCommunicationTcpClient::ActiverCommunication() {
    TEtapeTracee etape(Formater(u"TCommunicationTcpClient(%x).ActiverCommunication", Repere(this)),
                       Formater(u"port serveur = \"%s\", adresse serveur = \"%s\"", PortServeur, AdresseServeur));
    // Cleared here and not in DesactiverCommunication, so the last connection's identifiers stay
    // readable after its end.
    FIdentConnexion = 0;
    FIdentConnexionServeur = 0;
    // A port that can't be converted is reported like a connector that can't start: an eeConnect
    // error and false, with nothing raised.
    try {
        FConnecteur.emplace(FBoucle, AdresseServeur, ConvertirPort(PortServeur, TypeDefinitionProtocole::TCP),
                            DelaiAcquittementMs, std::bind_front(&TCommunicationTcpClient::ConnexionSocket, this));
        return true;
    } catch (const std::exception&) {
        const Chaine cause = MessageExceptionCourante();
        TraceReseau().Tracer(cause, 1);
        Signaler(SurErreurSocket, eeConnect, cause);
        return false;
    }
}

void TCommunicationTcpClient::ConnexionSocket(TDescripteur ASocket, const AdresseSocket& APair, const Chaine& AEchec) {
    FConnecteur.reset();
    if (!ASocket.EstOuvert())
        return Echouer(eeConnect, AEchec);
    TEtapeTracee etape(u"TCommunicationTcpClient.ConnexionSocket");
    FAdresseDistante = APair;
    FPrise = std::make_unique<TPriseTcp>(FBoucle, std::move(ASocket), [this] { TraiterReception(); });
    RelancerMaintien();
    // FPrise is set by now, so the callback can send at once.
    Signaler(OnConnexion);
}

void TCommunicationTcpClient::DesactiverCommunication() {
    TEtapeTracee etape(Formater(u"TCommunicationTcpClient(%x).DesactiverCommunication", Repere(this)));
    FConnecteur.reset();
    FTimerMaintien.Arreter();
    FReprise.Arreter();
    // The socket object must outlive the link's use of it: its queue and its timer finish the
    // sending, and this call may come from within its own callback. It is kept until the next
    // abandoned one takes its place.
    if (FPrise) {
        FPrise->Abandonner();
        FPriseAbandonnee = std::move(FPrise);
    }
    FEtatChiffrement = {};
    FTraceConnexion.reset();
    Signaler(OnDeconnexion, FIdentConnexion);
}

void TCommunicationTcpClient::Echouer(TErrorEvent AErreur, const Chaine& ACause) {
    Signaler(SurErreurSocket, AErreur, ACause);
    Desactiver(MDA_Aucun, true);
}

TypeInfosEchange TCommunicationTcpClient::InfosEchangeServeur(Integer AIdentConnexion) const {
    return {AIdentConnexion ? AIdentConnexion : FIdentConnexion, GE_Unique};
}

void TCommunicationTcpClient::EnvoyerTrame(const TypeInfosEchange& AInfosEchange, Octets ATrame) {
    // Frames of another kind, or without a socket, are dropped silently.
    if (AInfosEchange.Genre == GE_Unique && FPrise)
        EnvoyerAuServeur(ChiffrerTrame(std::move(ATrame), FEtatChiffrement));
}

// The next connection has another socket: the last one is kept until then.
bool TCommunicationTcpClient::EnvoyerOrdreAPart(const TypeInfosEchange& AInfosEchange, const TypeCodeOrdre& ACode,
                                                const std::function<Octets()>& AParametre) {
    // The loop turns during ExecuterAPart, so the link may end or reconnect meanwhile. The pointer
    // serves for comparison and is never followed; the copied state spares the thread a member
    // that the loop may change.
    const TPriseTcp* prise = FPrise.get();
    const TypeEtatChiffrement chiffrement = FEtatChiffrement;
    Octets trame;
    ExecuterAPart(FBoucle, [&] {
        trame = ConstruireTrame(AInfosEchange, ACode.OrdreID, AParametre());
        trame = ChiffrerTrame(std::move(trame), chiffrement);  // the payload is gone by then
    });
    // Without a socket at the start the answer is false too, even if one has come since.
    if (!prise || prise != FPrise.get())
        return false;
    EnvoyerAuServeur(std::move(trame));
    return true;
}

void TCommunicationTcpClient::EnvoyerAuServeur(Octets ATrame) {
    // The owner is handed over with the view, so the bytes can outlast this call while they wait.
    auto trame = std::make_shared<const Octets>(std::move(ATrame));
    FPrise->Connexion().Envoyer({}, *trame, trame);
    RelancerMaintien();
    // At most the size of one largest frame may stay queued; a peer that doesn't read would
    // otherwise make the queue grow without limit. FPrise may be empty on return.
    if (FPrise->Connexion().OctetsEnAttente() > TailleMaximaleTrame)
        Echouer(eeSend, {});
}

void TCommunicationTcpClient::RelancerMaintien() {
    if (MaintienConnexion)
        FTimerMaintien.Demarrer(PeriodeMaintienMs);
}

// What arrived before the end of the connection is handled before that end.
void TCommunicationTcpClient::TraiterReception() {
    if (FRetenues)
        return;
    while (std::optional<TypeMessage> message = PrendreMessage()) {
        // Armed before the handler runs: if it turns the loop, raises or returns false, the frames
        // behind this one are still handled on a later turn. The handler gets a copy of the
        // address, as a reconnection would overwrite FAdresseDistante.
        FReprise.Demarrer(0);
        if (!TraiterOrdreReseau(AdresseSocket(FAdresseDistante), *message))
            return;
    }
    // No whole frame is left. A malformed one has closed the link by now, hence the test of
    // FPrise.
    FReprise.Arreter();
    if (FPrise && FPrise->FinRecue())
        TraiterFin();
}

TCommunicationTcpClient::TRetenue::TRetenue(TCommunicationTcpClient& ACommunication) : FCommunication(ACommunication) {
    ++FCommunication.FRetenues;
}

// Whoever waits now would wait for what has come meanwhile.
TCommunicationTcpClient::TRetenue::~TRetenue() {
    // Holds can nest, and the last to go wakes the dispatch. It does so through the timer, so that
    // no handler runs inside this destructor.
    if (--FCommunication.FRetenues == 0)
        FCommunication.FReprise.Demarrer(0);
}

std::optional<TypeMessage> TCommunicationTcpClient::PrendreMessage() {
    if (!FPrise)
        return std::nullopt;
    TConnexionTcp& connexion = FPrise->Connexion();
    VueOctets reste = connexion.Recus();
    try {
        std::optional<TypeMessage> message = DecoderTrame(reste, FEtatChiffrement);
        // DecoderTrame moves the start of reste past what it has read: with 300 bytes received and
        // 180 left, 120 are consumed.
        connexion.Consommer(connexion.Recus().size() - reste.size());
        return message;
    } catch (const EMauvaisFormat& e) {
        SignalerMauvaisFormat(FAdresseDistante, e.Message());
    } catch (const std::bad_alloc&) {
        Echouer(eeReceive, MessageSysteme(ENOMEM));
    }
    return std::nullopt;
}

void TCommunicationTcpClient::TraiterFin() {
    TConnexionTcp::Panne panne = FPrise->Connexion().PanneRencontree();
    if (panne == TConnexionTcp::Panne::Aucune)
        Desactiver(MDA_Aucun, true);
    else
        Echouer(panne == TConnexionTcp::Panne::Envoi ? eeSend : eeReceive,
                MessageSysteme(FPrise->Connexion().CodePanne()));
}

void TCommunicationTcpClient::SignalerMauvaisFormat(const AdresseSocket& AAdresse, const Chaine& ARaison) {
    Desactiver(MDA_Aucun, true);
    TCommunicationIp::SignalerMauvaisFormat(AAdresse, ARaison);
}

void TCommunicationTcpClient::TraiterIdentConnexion(const TypeMessage& AMessage) {
    VueOctets idents = AMessage.Parametre;
    Integer parent = Idents::Parent.Lire(idents);
    Integer connexion = Idents::Connexion.Lire(idents);
    if (parent == 0) {
        // A record of full size has a field for the server's identifier; in a shorter one the
        // connection's stands for both.
        bool complet = idents.size() == CM_ENVOYER_IDENT_CONNEXION.TailleMax;
        FIdentConnexionServeur = complet ? Idents::ConnexionServeur.Lire(idents) : connexion;
        // An identifier already held ends it here: no new trace, no event and no second host
        // record.
        if (connexion == FIdentConnexion)
            return;
        FIdentConnexion = AMessage.InfosEchange.IdentConnexion;
    }
    // Each newly identified connection moves the trace to its own file: identifier 12 gives a name
    // that ends in .DebugME_12.traces.
    FTraceConnexion.emplace(u"DebugME", CheminExecutable() + Formater(u".DebugME_%d.traces", connexion), true, true);
    FTraceConnexion->ActiverSelonRegistre();
    Signaler(OnIdentConnexion, parent, connexion);
    if (parent == 0)
        RemplirEtEnvoyerHost(InfosEchangeServeur());
}
