#pragma once
// The archive in which a planning goes to the support service.
#include <stop_token>

#include "platform/Types.h"

// A folder of one sending, which only its owner can read: what is in it holds everybody's passwords. It goes with this object.
class TDossierAssistance {
public:
    // AParent is made where it is missing. Raises when the folder can't be made.
    explicit TDossierAssistance(VueChaine AParent);
    ~TDossierAssistance();
    TDossierAssistance(const TDossierAssistance&) = delete;

    const Chaine& Chemin() const { return FChemin; }  // ends with "\"

private:
    Chaine FChemin;
};

// Raises when another program has it open. From the main thread.
void VerifierBaseLibre(VueChaine ANomBase);

// Writes the base file and its companions into an archive of that folder, and answers its name. It may take a while: from any
// thread. Raises.
Chaine CompacterBase(VueChaine ANomBase, const TDossierAssistance& ADossier, std::stop_token AArret);
