#include "application/connection/Reprise.h"

#include "platform/time/Horloge.h"

namespace {

constexpr Cardinal DelaiMaxMs = 30'000;
constexpr UInt64 PublicationStableMs = 60'000;
constexpr Cardinal BlocageMinMs = 15 * 60'000;
constexpr double JourMs = 24 * 3'600'000;
// A timer holds little more; the peer will say again how long is left.
constexpr double BlocageMaxJours = 40;

}  // namespace

void TReprise::Bloquer(double ADureeJours) {
    double jours = ADureeJours > 0 ? std::min(ADureeJours, BlocageMaxJours) : 0;
    FBlocageMs = std::max({FBlocageMs, BlocageMinMs, Cardinal(jours * JourMs)});
}

void TReprise::DebutPublication() {
    if (!FDebutPublication)
        FDebutPublication = TicsMillisecondes();
}

Cardinal TReprise::ProchainDelaiMs() {
    std::optional<UInt64> debut = std::exchange(FDebutPublication, std::nullopt);
    if (debut && TicsMillisecondes() - *debut >= PublicationStableMs)
        FDelaiMs = PremierDelaiMs;
    Cardinal delai = std::exchange(FDelaiMs, std::min(2 * FDelaiMs, DelaiMaxMs));
    return std::max(delai, std::exchange(FBlocageMs, 0));
}
