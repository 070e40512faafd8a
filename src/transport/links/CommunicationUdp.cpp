/*
 * Finds servers by broadcast and keeps a list of those that answer. An answer enters by Recevoir,
 * which lists its sender through Accueillir, gathers its bytes and hands whole frames to the
 * handlers. A sign of presence leads to a request for the host record, with which TraiterEnvoiHost
 * fills the entry and makes it visible. While the search runs, entries leave through
 * SupprimerServeur, after silence, a notice of disconnection or for lack of room. Callbacks may
 * change the list, so entries are looked up again by address rather than held.
 */
#include "transport/links/CommunicationUdp.h"

#include "platform/network/Machine.h"
#include "transport/links/Champ.h"
#include "transport/links/TracesReseau.h"

namespace {

constexpr Cardinal PeriodeRechercheMs = 5'000;
// Four times the search period, so that one lost answer doesn't remove a server.
constexpr Cardinal InactiviteMs = 20'000;
constexpr Cardinal TailleDatagramme = 20'482;  // twice the longest host record
// With a frame of up to 20,482 bytes held for each, the buffers stay near 5 MB: 256 times 20,482
// is 5,243,392.
constexpr std::size_t MaxServeursPresents = 256;

namespace Recherche {
constexpr Champ<TypeGenreProcess> GenreProcess{0};
constexpr Champ<ChaineCourte<Byte, 10>> CodeProduit{1};
}  // namespace Recherche

}  // namespace

struct TCommunicationUdpClient::TServeurPresent : TypeServeurIP {
    TServeurPresent(TCommunicationUdpClient& ALien, const AdresseSocket& AAdresse)
        : TypeServeurIP{AAdresse, ALien.FProchainIdent++},
          TimerInactivite(ALien.FBoucle, [&ALien, AAdresse] { ALien.SupprimerServeur(AAdresse, true); }) {}

    Octets Recus;  // a frame may take several datagrams
    TMinuterie TimerInactivite;
};

TCommunicationUdpClient::TCommunicationUdpClient(TBoucle& ABoucle)
    : TCommunicationIp(ABoucle, TypeDefinitionProtocole::UDP),
      FTimerRecherche(ABoucle, [this] { RechercherDeNouveau(); }) {
    DeclarerOrdre(CM_SIGNALER_PRESENCE, [this](auto& AAdresse, auto&) {
        EnvoyerOrdre(InfosEchangeServeur(AAdresse), CM_DEMANDER_HOST);
        return true;
    });
    DeclarerOrdre(CM_DEMANDER_HOST, [this](auto& AAdresse, auto&) {
        RemplirEtEnvoyerHost(InfosEchangeServeur(AAdresse));
        return true;
    });
    DeclarerOrdre(CM_ENVOYER_HOST, std::bind_front(&TCommunicationUdpClient::TraiterEnvoiHost, this));
    DeclarerOrdre(CM_DECONNEXION, [this](auto& AAdresse, auto&) {
        SupprimerServeur(AAdresse, true);
        // False ends the loop in Recevoir: the entry is gone, and its unread bytes with it.
        return false;
    });
    for (const TypeCodeOrdre& refuse : {CM_ENVOYER_OrdreReseau, CM_REPONDRE_OrdreReseau})
        DeclarerOrdre(refuse, [](auto&, auto&) { return true; });
}

// Defined here, where TServeurPresent is complete: with the header alone, unique_ptr couldn't
// destroy it.
TCommunicationUdpClient::~TCommunicationUdpClient() = default;

bool TCommunicationUdpClient::ActiverCommunication() {
    TEtapeTracee etape(Formater(u"TCommunicationUdpClient(%x).ActiverCommunication", Repere(this)),
                       Formater(u"port serveur = \"%s\", adresse serveur = \"%s\"", PortServeur, AdresseServeur));
    Signaler(OnServeursPresentsModifies);
    OuvrirSocket();
    try {
        Rechercher();
    } catch (...) {
        // A failed first search closes the socket again, so that a failed activation leaves
        // neither a socket nor a running timer.
        FSocket.reset();
        throw;
    }
    FTimerRecherche.Demarrer(PeriodeRechercheMs, true);
    return true;
}

void TCommunicationUdpClient::OuvrirSocket() {
    AdresseSocket locale{TIPAddress::Parse(AdresseLocale).value_or(TIPAddress::Any()),
                         ConvertirPort(PortLocal, TypeDefinitionProtocole::UDP)};
    try {
        FSocket.emplace(FBoucle, locale, TailleDatagramme, std::bind_front(&TCommunicationUdpClient::Recevoir, this));
    } catch (const EOSError& e) {
        if (e.Code() == EADDRINUSE)
            throw EActivationImpossible(TypeDefinitionProtocole::UDP, locale.Port);
        throw EErreurReseau(e.Code(), AdresseLocale);
    }
}

void TCommunicationUdpClient::DesactiverCommunication() {
    TEtapeTracee etape(Formater(u"TCommunicationUdpClient(%x).DesactiverCommunication", Repere(this)));
    FTimerRecherche.Arreter();
    FSocket.reset();
    // The list is emptied before the callbacks run: they see no servers, and SupprimerServeur
    // called from one finds nothing to remove. The entries themselves live until the loop ends.
    for (const auto& serveur : std::exchange(FServeursPresents, {}))
        Signaler(OnInterlocuteurSupprime, serveur->IdentConnexion);
    Signaler(OnServeursPresentsModifies);
}

void TCommunicationUdpClient::Rechercher() {
    Octets recherche;
    Recherche::GenreProcess.Ecrire(recherche, GenreProcess);
    Recherche::CodeProduit.Ecrire(recherche, CodeProduit);
    EnvoyerOrdre({0, GE_Diffusion}, CM_RECHERCHER_PRESENCE, recherche);
}

void TCommunicationUdpClient::RechercherDeNouveau() {
    // The timer calls this, so there is no caller to raise to. The error goes to the callback, and
    // the next period tries again.
    try {
        Rechercher();
    } catch (const EExceptionReseau& e) {
        Signaler(SurErreurRecherche, e);
    }
}

void TCommunicationUdpClient::EnvoyerTrame(const TypeInfosEchange& AInfosEchange, Octets ATrame) {
    if (!FSocket)
        return;
    if (AInfosEchange.Genre == GE_Diffusion)
        return EnvoyerA({AdresseDiffusion, ConvertirPort(PortServeur, TypeDefinitionProtocole::UDP)}, ATrame);
    for (const auto& serveur : FServeursPresents) {
        if (AInfosEchange.Genre == GE_TousConnectes ||
            AInfosEchange == TypeInfosEchange{serveur->IdentConnexion, GE_Unique})
            EnvoyerA(serveur->Adresse, ATrame);
    }
}

void TCommunicationUdpClient::EnvoyerA(const AdresseSocket& ADestination, VueOctets ATrame) {
    try {
        FSocket->Envoyer(ADestination, ATrame);
    } catch (const EOSError& e) {
        throw EErreurReseau(e.Code(), ADestination.Adresse.ToString());
    }
}

void TCommunicationUdpClient::Recevoir(const AdresseSocket& AEmetteur, VueOctets ADatagramme) {
    // Echoes are sorted out before Accueillir, or our own broadcast would take a place in the
    // list.
    if (ADatagramme.empty() || EstEcho(AEmetteur))
        return;
    TServeurPresent* serveur = Accueillir(AEmetteur);
    if (!serveur)
        return;
    // Any datagram restarts the delay, even one that completes no frame. Once a handler has run,
    // serveur may be gone and must not be used.
    serveur->TimerInactivite.Demarrer(InactiviteMs);
    serveur->Recus.insert(serveur->Recus.end(), ADatagramme.begin(), ADatagramme.end());
    while (std::optional<TypeMessage> message = PrendreMessage(AEmetteur)) {
        // If a handler breaks off while the sender stays listed, the bytes left wait for its next
        // datagram.
        if (!TraiterOrdreReseau(AEmetteur, *message))
            return;
    }
}

bool TCommunicationUdpClient::EstEcho(const AdresseSocket& AEmetteur) const {
    // Our own broadcast carries our own port. A program on this machine that uses another port is
    // no echo and passes.
    if (AEmetteur.Port != FSocket->Port())
        return false;
    TableauChaine adresses = AdressesIPMachine();
    return AEmetteur.Adresse.IsLoopback() || std::ranges::count(adresses, AEmetteur.Adresse.ToString()) > 0;
}

TCommunicationUdpClient::TServeurPresent* TCommunicationUdpClient::Chercher(const AdresseSocket& AAdresse) const {
    auto serveur = std::find_if(FServeursPresents.begin(), FServeursPresents.end(),
                                [&](auto& s) { return s->Adresse == AAdresse; });
    return serveur == FServeursPresents.end() ? nullptr : serveur->get();
}

// The oldest makes room: were newcomers refused, whoever fills the list would hide the controller.
TCommunicationUdpClient::TServeurPresent* TCommunicationUdpClient::Accueillir(const AdresseSocket& AAdresse) {
    // Only unknown senders are submitted to the callback; one that was refused is submitted again
    // with its next datagram.
    if (!Chercher(AAdresse) && Consulter(OnAccepterInterlocuteur, AAdresse)) {
        if (FServeursPresents.size() == MaxServeursPresents)
            SupprimerServeur(FServeursPresents.front()->Adresse, false);
        FServeursPresents.push_back(std::make_unique<TServeurPresent>(*this, AAdresse));
        Signaler(OnServeursPresentsModifies);
    }
    // Looked up again, since the callback may have removed the new entry.
    return Chercher(AAdresse);
}

// The sender is looked up each time: a handler may have forgotten it.
std::optional<TypeMessage> TCommunicationUdpClient::PrendreMessage(const AdresseSocket& AEmetteur) {
    TServeurPresent* serveur = Chercher(AEmetteur);
    if (!serveur)
        return std::nullopt;
    Octets& recus = serveur->Recus;
    VueOctets reste = recus;
    try {
        std::optional<TypeMessage> message = DecoderTrame(reste, {}, TailleDatagramme);
        // reste is the tail of recus, so what lies before it has been decoded: of 500 bytes with
        // 108 left, the first 392 go.
        recus.erase(recus.begin(), recus.end() - std::ssize(reste));
        return message;
    } catch (const EMauvaisFormat& e) {
        // After malformed input the start of the next frame is unknown, so everything is dropped.
        // This comes before the report, whose handlers may remove the entry and recus with it.
        recus.clear();
        SignalerMauvaisFormat(AEmetteur, e.Message());
        return std::nullopt;
    }
}

TypeInfosEchange TCommunicationUdpClient::InfosEchangeServeur(const AdresseSocket& AAdresse) const {
    // The address must be listed. It is for the handlers, as PrendreMessage has just found it.
    return {Chercher(AAdresse)->IdentConnexion, GE_Unique};
}

bool TCommunicationUdpClient::TraiterEnvoiHost(const AdresseSocket& AAdresse, const TypeMessage& AMessage) {
    TypeEnvoiHostServeur host = ConvertirHostServeur(AMessage.Parametre);
    TypeServeurIP& serveur = *Chercher(AAdresse);
    serveur.Visible = true;
    serveur.PortTCPEcoute = host.PortTCP;
    serveur.Host = host.Host.Texte();
    serveur.Fichier = host.NomFichier;
    serveur.IdentifiantBase = host.IdentifiantBase;
    serveur.VersionBase = host.VersionBase;
    // The callback may remove the entry, so serveur isn't touched after it.
    bool continuer = Consulter(SurReceptionHostServeur, serveur.IdentConnexion, AAdresse, host);
    Signaler(OnServeursPresentsModifies);
    return continuer;
}

std::vector<TypeServeurIP> TCommunicationUdpClient::ServeursPresents() const {
    std::vector<TypeServeurIP> serveurs;
    for (const auto& serveur : FServeursPresents)
        serveurs.push_back(*serveur);
    // Entries without a host record have no file name, so the stable sort leaves them last, in
    // order of arrival. One without a record, then Beta, then alpha come out as alpha, Beta and
    // the one without.
    std::stable_sort(serveurs.begin(), serveurs.end(), [](auto& a, auto& b) {
        return a.Visible != b.Visible ? a.Visible : ComparerSansCasse(a.Fichier.Texte(), b.Fichier.Texte()) < 0;
    });
    return serveurs;
}

void TCommunicationUdpClient::SupprimerServeur(const AdresseSocket& AAdresse, bool ANotifier) {
    TServeurPresent* serveur = Chercher(AAdresse);
    if (!serveur)
        return;
    // AAdresse may belong to the entry itself, as when Accueillir passes the oldest one's. So the
    // identifier is copied first and the entry is matched by pointer: comparing addresses could
    // read freed memory once the erasure has begun.
    Integer ident = serveur->IdentConnexion;
    std::erase_if(FServeursPresents, [serveur](auto& s) { return s.get() == serveur; });
    Signaler(OnInterlocuteurSupprime, ident);
    if (ANotifier)
        Signaler(OnServeursPresentsModifies);
}
