/*
 * Lets a line through if the last one written is at least a minute old; the others are dropped,
 * whatever their text.
 */
#include "foundation/tracing/ConsigneEspacee.h"

#include "platform/Erreurs.h"
#include "platform/PrioriteLigne.h"
#include "platform/time/Horloge.h"

constexpr UInt64 IntervalleMs = 60'000;

void TConsigneEspacee::Consigner(VueChaine ALigne) {
    if (FDerniere && TicsMillisecondes() - *FDerniere < IntervalleMs)
        return;
    FDerniere = TicsMillisecondes();
    ::Consigner(ALigne, PrioriteLigne::Avertissement);
}
