#include "netbase/engine/SessionDeTravail.h"

void TNetSessionDeTravail::Modifiee() {
    if (SuiviModifications())
        SetModifiee(true);
}

void TNetSessionDeTravail::SetModifiee(bool AModifiee) {
    if (AModifiee == FModifiee)
        return;
    FModifiee = AModifiee;
    FEvenements.Event<TSessionDeTravailChangeEvent>().Invoke(*this);
}
