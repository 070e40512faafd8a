#pragma once
// A connected TCP socket that never blocks: what the peer doesn't take yet waits here, and what it sent waits until it is
// consumed. The owner holds back a peer that sends faster than it reads (SuspendreReception), and itself when
// OctetsEnAttente grows.
#include "platform/files/Descripteur.h"
#include "platform/network/AdresseIp.h"
#include "platform/system/Boucle.h"

class TConnexionTcp {
public:
    // Called from the loop only, never from the operations below. Each may close or destroy the connection.
    class IObservateur {
    public:
        virtual void SurReception() = 0;  // there is more in Recus
        virtual void SurEnvoi() = 0;      // nothing waits to be sent any more
        virtual void SurFin() = 0;        // nothing more will come: the peer has closed its side, or is gone

    protected:
        ~IObservateur() = default;
    };

    TConnexionTcp(TBoucle& ABoucle, TDescripteur ASocket, IObservateur& AObservateur);

    VueOctets Recus() const { return VueOctets(FRecus).subspan(FConsommes); }
    void Consommer(std::size_t ANombre);
    // These two cost nothing unless something arrives in between.
    void SuspendreReception() { FReceptionVoulue = false; }
    void ReprendreReception();
    // Whether the peer has sent more than was consumed, be it still in the socket. To close then would make the system
    // throw away what the peer hasn't read yet.
    bool ResteALire() const;

    // Sends at once what the socket takes. The rest is copied, save ASuite when its owner comes along.
    void Envoyer(VueOctets AOctets, VueOctets ASuite = {}, std::shared_ptr<const void> AProprietaire = nullptr);
    std::size_t OctetsEnAttente() const;
    // Tells the peer that nothing more will come. To be called when nothing waits.
    void TerminerEnvoi();

    void Fermer();
    bool EstOuverte() const { return FSocket.EstOuvert(); }
    // What failed first, if anything did: a peer that closes its side is no failure.
    enum class Panne : Byte { Aucune, Lecture, Envoi };
    Panne PanneRencontree() const { return FPanne; }
    int CodePanne() const { return FCodePanne; }  // an errno value

    // In TicsMillisecondes, when bytes last passed either way, the peer's slow reading included.
    UInt64 DernierEchange();
    TIPAddress AdresseLocale() const;

private:
    struct Morceau {
        VueOctets Reste;
        std::shared_ptr<const void> Proprietaire;
    };

    void SurPret(bool ALisible, bool AInscriptible);
    void Lire();
    void EnvoyerAttente();
    void Garder(VueOctets AOctets, std::shared_ptr<const void> AProprietaire);
    void Surveiller() { FSurveillance.Attendre(FReceptionSurveillee, !FEnAttente.empty()); }
    void NoterPanne(Panne APanne, int ACode);
    void SignalerFin();

    TDescripteur FSocket;
    IObservateur& FObservateur;
    TSurveillance FSurveillance;
    Octets FRecus;
    std::size_t FConsommes = 0;
    std::vector<Morceau> FEnAttente;
    UInt64 FDernierEchange;
    int FNonAcquittes = 0;  // by the peer, at the last look
    bool FReceptionVoulue = true;
    bool FReceptionSurveillee = true;
    bool FFinRecue = false;
    Panne FPanne = Panne::Aucune;
    int FCodePanne = 0;
};
