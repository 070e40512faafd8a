#include "services/checks/VerificationCours.h"

#include "services/checks/Regles.h"

void VerifierUnCours(TVerification& AVerification, Cardinal ACours) {
    const TypeCours* cours = XiSy<TXiCours>().GetArticle(ACours);
    if (!cours || cours->Persistance == epLocale)
        return;
    ACours = VerifierParente(AVerification, ACours);
    if (!ACours)
        return;
    VerifierPlaceEtDuree(AVerification, ACours);
    VerifierSemaines(AVerification, ACours);
    VerifierRelationsDuCours(AVerification, ACours);
    if (XiSy<TXiCours>().EstCoursPere(ACours))
        VerifierCompactage(AVerification, ACours);
}

bool VerifierCours(Cardinal ANumeroCours) {
    if (TVerificationGenerale::EnCours())
        return true;
    TVerification verification;
    VerifierUnCours(verification, ANumeroCours);
    return verification.Causes().EstVide();
}

void RetirerDoublesPresences(Cardinal ANumeroCours) {
    TVerification verification(AvecReparation);
    VerifierDoublePresence(verification, ANumeroCours);
}

bool VerifierGroupesCours(Cardinal ANumeroCours, bool AReparer) {
    TVerification verification(AReparer ? AvecReparation : AvecArret);
    return !GroupesCoherents(verification, ANumeroCours);
}
