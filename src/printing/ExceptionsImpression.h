#pragma once
// What ends a report, and who hears of it.
#include "platform/Erreurs.h"

// These say always the same.
#define CLASSE_EXCEPTION_IMPRESSION(Nom, Base) \
    class Nom : public Base {                  \
    public:                                    \
        Nom();                                 \
    }

CLASSE_EXCEPTION(EAbortImpression, EAbort);
CLASSE_EXCEPTION(EAbortImpressionSource, EAbortImpression);  // only the source being printed
CLASSE_EXCEPTION(EExceptionImpression, Exception);
CLASSE_EXCEPTION_IMPRESSION(EExceptionImpressionInterruption, EExceptionImpression);  // by the user
CLASSE_EXCEPTION(EExceptionImpressionAnnoncee, EExceptionImpression);                 // to be shown to them
CLASSE_EXCEPTION(EExceptionImpressionErreur, EExceptionImpressionAnnoncee);           // they know already
CLASSE_EXCEPTION_IMPRESSION(EExceptionImpressionAucuneDonnee, EExceptionImpressionAnnoncee);
// The paper, or a block of it, is too small for what must stand there.
CLASSE_EXCEPTION_IMPRESSION(EExceptionImpressionZoneInsuffisante, EExceptionImpressionAnnoncee);

class TExceptionImpression {
public:
    // Tells the user what they must know. False for what is none of the above's business: raise it again.
    static bool Traiter(const std::exception& AException);
};
