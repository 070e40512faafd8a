#include "platform/time/Horloge.h"

#include <atomic>
#include <chrono>
#include <cmath>
#include <ctime>

#include "platform/time/Dates.h"

namespace {

constexpr Int64 MsParJour = 86'400'000;
constexpr Int64 MsAvant1970 = 25'569 * MsParJour;

// The system takes more than a microsecond to tell what a thread has worked. For so long after its last answer, the thread is
// taken to work without a break.
constexpr UInt64 ToleranceTempsProcesseur = 200'000;

// Set by tests only: the frozen UTC time, in milliseconds since 1970, and the ticks that go with it.
std::atomic<bool> Arretee = false;
std::atomic<Int64> MsArretees = 0;
std::atomic<Int64> EcartDesTics = 0;

Int64 MsSysteme() {
    using namespace std::chrono;
    return duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
}

TDateTime DepuisMs(Int64 AMs) {
    return DepuisMillisecondes(AMs + MsAvant1970);
}
Int64 VersMs(TDateTime ADate) {
    return EnMillisecondes(ADate) - MsAvant1970;
}

// The difference between local time and UTC at that moment.
Int64 DecalageLocal(Int64 AMs) {
    std::time_t secondes = (AMs - (AMs < 0 ? 999 : 0)) / 1000;
    std::tm locale = {};
    localtime_r(&secondes, &locale);
    return locale.tm_gmtoff * 1000;
}

}  // namespace

TDateTime MaintenantUtc() {
    return DepuisMs(Arretee ? MsArretees.load() : MsSysteme());
}
TDateTime Maintenant() {
    return EnLocale(MaintenantUtc());
}

UInt64 TicsMillisecondes() {
    return Arretee ? UInt64(MsArretees + EcartDesTics) : CompteurPerformance() / 1'000'000;
}

TDateTime EnLocale(TDateTime AUtc) {
    Int64 ms = VersMs(AUtc);
    return DepuisMs(ms + DecalageLocal(ms));
}

TDateTime EnUtc(TDateTime ALocale) {
    Int64 ms = VersMs(ALocale);
    auto [hiver, ete] = std::minmax({DecalageLocal(ms - MsParJour), DecalageLocal(ms + MsParJour)});
    return DepuisMs(ms - (hiver == ete || DecalageLocal(ms - hiver) == hiver ? hiver : ete));
}

UInt64 CompteurPerformance() {
    using namespace std::chrono;
    return UInt64(duration_cast<nanoseconds>(steady_clock::now().time_since_epoch()).count());
}

UInt64 TempsProcesseur() {
    thread_local UInt64 demande = 0, lu = 0, dernier = 0;
    const UInt64 maintenant = CompteurPerformance();
    if (maintenant - demande >= ToleranceTempsProcesseur) {
        timespec temps = {};
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &temps);
        lu = UInt64(temps.tv_sec) * FrequencePerformance + UInt64(temps.tv_nsec);
        demande = maintenant;
    }
    return dernier = std::max(dernier, lu + (maintenant - demande));
}

HorlogeArretee::HorlogeArretee(TDateTime ALocale) {
    MsArretees = VersMs(EnUtc(ALocale));
    EcartDesTics = 0;
    Arretee = true;
}
HorlogeArretee::~HorlogeArretee() {
    Arretee = false;
}
void HorlogeArretee::Avancer(double ASecondes) {
    MsArretees += std::llround(ASecondes * 1000);
}
void HorlogeArretee::Regler(TDateTime ALocale) {
    const Int64 ms = VersMs(EnUtc(ALocale));
    EcartDesTics += MsArretees - ms;
    MsArretees = ms;
}
