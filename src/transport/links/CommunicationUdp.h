#pragma once
// The search for servers on the local network: a broadcast every five seconds, then a request for the host record of whoever
// answers. Anybody can send a datagram: frames are always plain here, and orders that arrive this way are dropped.
// What strangers can make it hold is bounded too: a few hundred senders, and for each a frame of the size of one datagram.
#include "platform/network/SocketUdp.h"
#include "transport/links/CommunicationIp.h"

// Whoever has sent something in the last twenty seconds.
struct TypeServeurIP {
    AdresseSocket Adresse;
    Integer IdentConnexion = 0;  // given here, and never again
    bool Visible = false;        // its host record has arrived, and filled the rest
    Word PortTCPEcoute = 0;
    TypeChaineCourte30Ansi Host;
    TypeChaineCourte50Ansi Fichier;
    TypeChaineCourte40Ansi IdentifiantBase;
    TypeNetVersion VersionBase;
};

class TCommunicationUdpClient : public TCommunicationIp {
public:
    explicit TCommunicationUdpClient(TBoucle& ABoucle);
    ~TCommunicationUdpClient() override;

    // Who is searching, and where.
    TypeGenreProcess GenreProcess = GP_Client;
    ChaineCourte<Byte, 10> CodeProduit;
    TIPAddress AdresseDiffusion = TIPAddress::Broadcast();

    std::function<bool(const AdresseSocket& AAdresse)> OnAccepterInterlocuteur;
    std::function<void(Integer AIdentConnexion)> OnInterlocuteurSupprime;
    std::function<void()> OnServeursPresentsModifies;
    // A later search couldn't be sent. The first one makes Activer raise, like a socket that can't be opened.
    std::function<void(const EExceptionReseau& AErreur)> SurErreurRecherche;

    // The visible ones first, by the names of their bases.
    std::vector<TypeServeurIP> ServeursPresents() const;
    void SupprimerServeur(const AdresseSocket& AAdresse, bool ANotifier);

protected:
    bool ActiverCommunication() override;
    void DesactiverCommunication() override;
    void EnvoyerTrame(const TypeInfosEchange& AInfosEchange, Octets ATrame) override;

private:
    struct TServeurPresent;

    void OuvrirSocket();
    void Rechercher();
    void RechercherDeNouveau();
    void EnvoyerA(const AdresseSocket& ADestination, VueOctets ATrame);

    void Recevoir(const AdresseSocket& AEmetteur, VueOctets ADatagramme);
    bool EstEcho(const AdresseSocket& AEmetteur) const;
    TServeurPresent* Chercher(const AdresseSocket& AAdresse) const;
    TServeurPresent* Accueillir(const AdresseSocket& AAdresse);
    std::optional<TypeMessage> PrendreMessage(const AdresseSocket& AEmetteur);
    TypeInfosEchange InfosEchangeServeur(const AdresseSocket& AAdresse) const;
    bool TraiterEnvoiHost(const AdresseSocket& AAdresse, const TypeMessage& AMessage);

    std::optional<TSocketUdp> FSocket;
    std::vector<std::unique_ptr<TServeurPresent>> FServeursPresents;  // the oldest first
    Integer FProchainIdent = 1;
    TMinuterie FTimerRecherche;
};
