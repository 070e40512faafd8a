#pragma once
// The connection of a client to one server. It is active from the moment it is asked for; it then connects, gets its
// identifiers from the server and answers with the host record. Every activation starts anew, with plain frames.
//
// Whatever ends it, malformed input, an error or our own wish, OnDeconnexion is called once.
#include "foundation/tracing/TraceSimple.h"
#include "platform/network/ConnecteurTcp.h"
#include "transport/links/CommunicationIp.h"
#include "transport/links/PriseTcp.h"

class TCommunicationTcpClient : public TCommunicationIp {
public:
    explicit TCommunicationTcpClient(TBoucle& ABoucle);

    // Whether an empty message follows each minute in which nothing was sent.
    bool MaintienConnexion = false;
    // How long bytes may stay unacknowledged; 0 leaves it to the system.
    Cardinal DelaiAcquittementMs = 0;
    // As long as one lives, no message is handled: those that come behind another one wait, though the loop turns. So it must
    // wait for no answer.
    class TRetenue {
    public:
        explicit TRetenue(TCommunicationTcpClient& ACommunication);
        ~TRetenue();
        TRetenue(const TRetenue&) = delete;

    private:
        TCommunicationTcpClient& FCommunication;
    };

    std::function<void()> OnConnexion;
    // The first is 0 for a main connection.
    std::function<void(Integer AIdentParent, Integer AIdentConnexion)> OnIdentConnexion;
    std::function<void(Integer AIdentConnexion)> OnDeconnexion;
    // Before the link closes for it.
    std::function<void(TErrorEvent AErreur, const Chaine& ACause)> SurErreurSocket;
    // The server's notice, on which the owner closes the link.
    std::function<void(Integer AIdentConnexion, const TypeEnvoiDeconnexion& ANotice)> OnDeconnexionApplicatif;

    bool Connecte() const { return bool(FPrise); }
    const AdresseSocket& AdresseDistante() const { return FAdresseDistante; }
    // 0 until the server has given them.
    Integer IdentConnexion() const { return FIdentConnexion; }
    Integer IdentConnexionServeur() const { return FIdentConnexionServeur; }
    // Only what is addressed to one connection is sent; 0 stands for this one.
    TypeInfosEchange InfosEchangeServeur(Integer AIdentConnexion = 0) const;

    // The same for a large payload: a thread writes, deflates and encrypts it, and the loop turns meanwhile. False when the
    // connection has ended by then: nothing was sent.
    bool EnvoyerOrdreAPart(const TypeInfosEchange& AInfosEchange, const TypeCodeOrdre& ACode,
                           const std::function<Octets()>& AParametre);

    // For both directions, from the next frame on.
    void SetEtatsChiffrement(TypeEtatChiffrement AEtat) { FEtatChiffrement = std::move(AEtat); }
    bool EstChiffree() const { return FEtatChiffrement.Format == FormatTrame::Chiffre; }

protected:
    bool ActiverCommunication() override;
    void DesactiverCommunication() override;
    TypeInfosEchange InfosEchangeDeconnexion() const override { return InfosEchangeServeur(); }
    void EnvoyerTrame(const TypeInfosEchange& AInfosEchange, Octets ATrame) override;
    void SignalerMauvaisFormat(const AdresseSocket& AAdresse, const Chaine& ARaison) override;

private:
    void ConnexionSocket(TDescripteur ASocket, const AdresseSocket& APair, const Chaine& AEchec);
    void EnvoyerAuServeur(Octets ATrame);
    void Echouer(TErrorEvent AErreur, const Chaine& ACause);
    void RelancerMaintien();

    void TraiterReception();
    std::optional<TypeMessage> PrendreMessage();
    void TraiterFin();
    void TraiterIdentConnexion(const TypeMessage& AMessage);

    std::optional<TConnecteurTcp> FConnecteur;
    std::unique_ptr<TPriseTcp> FPrise;
    std::unique_ptr<TPriseTcp> FPriseAbandonnee;
    AdresseSocket FAdresseDistante;
    TypeEtatChiffrement FEtatChiffrement;
    Integer FIdentConnexion = 0;
    Integer FIdentConnexionServeur = 0;
    TMinuterie FTimerMaintien;
    TMinuterie FReprise;  // of the dispatch, when a handler has stopped it or waits
    Integer FRetenues = 0;
    std::optional<TTraceSimple> FTraceConnexion;
};
