#pragma once
// The one place that knows what time it is. Tests stop it and move it by hand.
#include "platform/Types.h"

TDateTime Maintenant();  // local time, to the millisecond
TDateTime MaintenantUtc();
UInt64 TicsMillisecondes();  // never goes back; its origin means nothing

// By the zone's rules at that moment. An hour that comes twice, when summer ends, is the second one.
TDateTime EnUtc(TDateTime ALocale);
TDateTime EnLocale(TDateTime AUtc);

// A counter for short durations, in nanoseconds. Always the system's.
UInt64 CompteurPerformance();
constexpr UInt64 FrequencePerformance = 1'000'000'000;
// The same for what this thread has worked, to a fifth of a millisecond: what else the machine does in between doesn't count.
UInt64 TempsProcesseur();

// While one exists, time stands still at the local date given and passes only by Avancer.
class HorlogeArretee {
public:
    explicit HorlogeArretee(TDateTime ALocale);
    ~HorlogeArretee();
    HorlogeArretee(const HorlogeArretee&) = delete;

    void Avancer(double ASecondes);
    void Regler(TDateTime ALocale);  // as people do: no time passes
};
