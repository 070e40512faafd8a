#pragma once
// Local times and UTC in the zone of the process, by the rules of each date. A time that the change to summer time skips is
// refused; one that comes twice in autumn is the second.
#include "platform/Types.h"

class TMethodesFuseauHoraire {
public:
    // The result stays as it is when they answer false.
    static bool TryTempsEnTempsUtc(TDateTime ATemps, TDateTime& ATempsUtc);
    static bool TryTempsUtcEnTemps(TDateTime ATempsUtc, TDateTime& ATemps);

    // These raise instead.
    static TDateTime TempsEnTempsUtc(TDateTime ATemps);
    static TDateTime TempsUtcEnTemps(TDateTime ATempsUtc);

    // Refuses nothing: a skipped time is taken with the offset in force before the change.
    static TDateTime TempsEnTempsUtcSansRefus(TDateTime ATemps);
};
