#pragma once
// Opens a TCP connection without holding up the loop, the look-up of a name included. It sets no time limit of its own:
// whoever has waited long enough destroys it.
#include "platform/files/Descripteur.h"
#include "platform/network/AdresseSocket.h"
#include "platform/system/Boucle.h"

class TConnecteurTcp {
public:
    // Called once, from the loop; it may destroy the connector. When the attempt has failed, the socket is closed and AEchec
    // tells people why.
    using TypeFin = std::function<void(TDescripteur ASocket, const AdresseSocket& APair, const Chaine& AEchec)>;

    // AHote is a name or a dotted address. The connection breaks when bytes stay unacknowledged for ADelaiAcquittementMs.
    // Raises EOSError when the system has no socket left.
    TConnecteurTcp(TBoucle& ABoucle, VueChaine AHote, Word APort, Cardinal ADelaiAcquittementMs, TypeFin AFin);

private:
    void Chercher(VueChaine ANom);
    void SurNomTrouve();
    void Connecter(const TIPAddress& AAdresse);
    void Terminer(const Chaine& AEchec);
    int CodeErreur() const;

    TBoucle& FBoucle;
    AdresseSocket FPair;
    TypeFin FFin;
    TDescripteur FSocket;
    TDescripteur FRecherche;  // where the thread that looks the name up writes the address
    std::optional<TSurveillance> FSurveillance;
    int FErreurImmediate = 0;
    TMinuterie FEchec;  // tells a failure that is known at once
};
