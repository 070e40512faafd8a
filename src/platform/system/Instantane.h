#pragma once
// Long work on what the loop goes on changing: a child process does it, in whose memory everything stays as it was at that moment.
//
//     auto copie = std::make_shared<TInstantane>([] { return GetNetBaseCourante()->CopierEnEntier(); });
//     FEchange.Lancer([copie](std::stop_token AArret) { return copie->Attendre(AArret); }, …);
//
// The other threads don't exist there, but what they had locked stays locked. So the work only computes: it opens no file, and
// uses no log, no window and no link. Should it hang all the same, it ends after a minute.
#include <stop_token>

#include "platform/files/Descripteur.h"

class TInstantane {
public:
    // From the main thread. Raises EOSError.
    explicit TInstantane(const std::function<Octets()>& ATravail);
    ~TInstantane();  // ends the work
    TInstantane(const TInstantane&) = delete;

    // What the work has answered; once, and from any thread. Raises with the message of what it raised, or when it didn't come to
    // its end.
    Octets Attendre(const std::stop_token& AArret);

private:
    int Terminer();

    TDescripteur FReponse;
    int FProcessus;
};
