#pragma once
// What the TCP link and the UDP search share: the table of the codes that a link accepts, the dispatch of each message to its
// handler, the messages that open and end every conversation, and the switching on and off.
//
// A handler may close its own link, or turn the loop while it waits: it gets a message of its own, and a link keeps no
// pointer into a buffer across it.
#include "platform/network/AdresseSocket.h"
#include "platform/system/Boucle.h"
#include "transport/links/Protocole.h"

// False stops the dispatch: the frames behind wait for another turn. EMauvaisFormat is reported, anything else logged.
using TypeTraitementOrdre = std::function<bool(const AdresseSocket& AAdresseDistant, const TypeMessage& AMessage)>;

// Calls an event that has a handler.
template <class... P, class... A>
void Signaler(const std::function<void(P...)>& AEvenement, A&&... AArguments) {
    if (AEvenement)
        AEvenement(std::forward<A>(AArguments)...);
}
// The same for a question, to which no handler means yes.
template <class... P, class... A>
bool Consulter(const std::function<bool(P...)>& AEvenement, A&&... AArguments) {
    return !AEvenement || AEvenement(std::forward<A>(AArguments)...);
}

class TCommunicationIp {
public:
    virtual ~TCommunicationIp() = default;
    TCommunicationIp(const TCommunicationIp&) = delete;

    // A port is a number or the name of a service.
    Chaine AdresseLocale = TIPAddress::Any().ToString();
    Chaine AdresseServeur = TIPAddress::Loopback().ToString();
    Chaine PortLocal = u"0";
    Chaine PortServeur = u"0";

    // Asked unless the change is forced.
    std::function<bool()> OnAvantActivation, OnAvantDesactivation;
    std::function<void()> OnApresActivation, OnApresDesactivation;
    std::function<void(const AdresseSocket& AAdresseIp, const Chaine& ARaison)> SurMauvaisFormat;
    std::function<void(Integer AIdentConnexion, TypeEnvoiHostClient& AHost)> RemplirHost;
    std::function<bool(Integer AIdentConnexion, const AdresseSocket& AAdresse, const TypeEnvoiHostServeur& AHost)>
        SurReceptionHostServeur;

    // Once for each code.
    void DeclarerOrdre(const TypeCodeOrdre& ACode, TypeTraitementOrdre ATraitement);

    // Both answer whether they have changed the link. A cause other than MDA_Aucun is told to the peer first.
    bool Activer(bool AForcer);
    bool Desactiver(TypeModeDeconnexionApplicatif ACause, bool AForcer);
    bool Actif() const { return FActif; }

    void EnvoyerOrdre(const TypeInfosEchange& AInfosEchange, const TypeCodeOrdre& ACode, VueOctets AParametre = {});
    void EnvoyerDeconnexion(const TypeInfosEchange& AInfosEchange, TypeModeDeconnexionApplicatif ACause);

protected:
    TCommunicationIp(TBoucle& ABoucle, TypeDefinitionProtocole AProtocole) : FBoucle(ABoucle), FProtocole(AProtocole) {}

    virtual bool ActiverCommunication() = 0;
    // The link is inactive by then.
    virtual void DesactiverCommunication() = 0;
    virtual TypeInfosEchange InfosEchangeDeconnexion() const { return {}; }
    virtual void EnvoyerTrame(const TypeInfosEchange& AInfosEchange, Octets ATrame) = 0;
    virtual void SignalerMauvaisFormat(const AdresseSocket& AAdresse, const Chaine& ARaison);

    // Answers whether the next message may follow at once.
    bool TraiterOrdreReseau(const AdresseSocket& AAdresse, const TypeMessage& AMessage);
    void RemplirEtEnvoyerHost(const TypeInfosEchange& AInfosEchange);

    TBoucle& FBoucle;

private:
    struct TypeOrdreReseau {
        TypeCodeOrdre Code;
        TypeTraitementOrdre TraitementOrdre;
    };
    // Raises EMauvaisFormat for an unknown code, and for a payload that is too short or too long.
    const TypeOrdreReseau& TrouverOrdre(const TypeMessage& AMessage) const;
    Chaine NomTrace(VueChaine AOperation) const;

    const TypeDefinitionProtocole FProtocole;
    std::vector<TypeOrdreReseau> FOrdres;
    bool FActif = false;
};
