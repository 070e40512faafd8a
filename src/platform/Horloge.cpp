#include "platform/Horloge.h"

#include <atomic>
#include <chrono>
#include <cmath>
#include <ctime>

#include "platform/Dates.h"

namespace {

constexpr Int64 MsParJour = 86'400'000;
constexpr Int64 JoursAvant1970 = 25'569;

// Set by tests only: the frozen UTC time, in milliseconds since 1970, and the ticks that go with it.
std::atomic<bool> Arretee = false;
std::atomic<Int64> MsArretees = 0;

Int64 MsSysteme() {
    using namespace std::chrono;
    return duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
}

TDateTime DepuisMs(Int64 AMs) {
    return double(AMs) / double(MsParJour) + double(JoursAvant1970);
}
Int64 VersMs(TDateTime ADate) {
    return std::llround((ADate.Jours - double(JoursAvant1970)) * double(MsParJour));
}

// The difference between local time and UTC at a moment given in seconds since 1970.
Int64 DecalageLocal(std::time_t ASecondes) {
    std::tm locale;
    localtime_r(&ASecondes, &locale);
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
    return Arretee ? UInt64(MsArretees.load()) : CompteurPerformance() / 1'000'000;
}

TDateTime EnLocale(TDateTime AUtc) {
    Int64 ms = VersMs(AUtc);
    return DepuisMs(ms + DecalageLocal(ms / 1000));
}

TDateTime EnUtc(TDateTime ALocale) {
    int annee, mois, jour, heure, minute, seconde, ms;
    DecoderDate(ALocale, annee, mois, jour);
    DecoderHeure(ALocale, heure, minute, seconde, ms);
    std::tm locale = {};
    locale.tm_year = annee - 1900;
    locale.tm_mon = mois - 1;
    locale.tm_mday = jour;
    locale.tm_hour = heure;
    locale.tm_min = minute;
    locale.tm_sec = seconde;
    locale.tm_isdst = -1;
    return DepuisMs(Int64(std::mktime(&locale)) * 1000 + ms);
}

UInt64 CompteurPerformance() {
    using namespace std::chrono;
    return UInt64(duration_cast<nanoseconds>(steady_clock::now().time_since_epoch()).count());
}

HorlogeArretee::HorlogeArretee(TDateTime ALocale) {
    MsArretees = VersMs(EnUtc(ALocale));
    Arretee = true;
}
HorlogeArretee::~HorlogeArretee() {
    Arretee = false;
}
void HorlogeArretee::Avancer(double ASecondes) {
    MsArretees += Int64(ASecondes * 1000);
}
