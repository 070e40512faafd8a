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

// TempsEnTempsUtcSansRefus for many hours that follow each other: around them the offset is the same, but twice a year.
class TConvertisseurEnUtc {
public:
    TDateTime EnUtc(TDateTime ATemps);

private:
    std::optional<Double> FMilieu;     // of the days that were last looked at
    std::optional<Int64> FDecalageMs;  // none when the clocks change in them
};
