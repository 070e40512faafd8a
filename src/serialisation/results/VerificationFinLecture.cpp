/*
 * Asks an active verifier for the checks that follow a reading, without repair, and puts what it
 * finds under a TErreur titled below 39 dashes.
 */
#include "serialisation/results/VerificationFinLecture.h"

TEXTE_TRADUISIBLE(VerificationFinLecture, Erreurs, u"ERREURS VERIFICATIONS FIN LECTURE");

Ref<IResultat> VerifierFinLecture(TVerificateurBase& AVerificateur) {
    if (!AVerificateur.EstActif())
        return nullptr;
    TOptionsVerification options{{OV_FinLecture, OV_Structure}};
    Ref<IResultat> trouvees = AVerificateur.Verifier(options);
    if (!trouvees)
        return nullptr;
    Ref<IResultat> erreurs = Creer<TErreur>(Chaine(39, u'-') + u"\r\n" + RS_Erreurs.Texte());
    erreurs->AjouterResultat(trouvees);
    return erreurs;
}
