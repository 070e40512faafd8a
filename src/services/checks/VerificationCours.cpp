#include "services/checks/VerificationCours.h"

// The checks of a planning aren't written yet: nothing is ever found wrong.
bool VerifierCours(TBaseXiSy& /*ABase*/, Cardinal /*ANumeroCours*/) {
    return true;
}

bool VerifierGroupesCours(TBaseXiSy& /*ABase*/, TListeProxiesServicesInvocables& /*AServices*/,
                          Cardinal /*ANumeroCours*/, bool /*AReparer*/) {
    return false;
}
