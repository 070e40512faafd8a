#include "http/core/server/GestionnaireJournauxHttp.h"

void TGestionnaireJournauxHttp::EnregistrerEvenement(const TEvenementHttp& AEvenement) {
    for (const Ref<IJournalHttp>& journal : FJournaux) {
        try {
            if (journal->GetActif() && journal->AccepteEvenement(AEvenement))
                journal->EnregistrerEvenement(AEvenement);
        } catch (...) {
            Consigner(MessageExceptionCourante());
        }
    }
}
