#pragma once
// How long to wait after a failure: a second, then twice as long each time, up to half a minute. A peer that has turned the
// server away is left alone much longer, since peers blacklist those who insist.
#include "platform/Types.h"

class TReprise {
public:
    // The next wait is a long one, of at least that many days.
    void Bloquer(double ADureeJours = 0);
    // A minute of publishing forgives the failures before it.
    void DebutPublication();

    // Ends an attempt, and lifts the hold.
    Cardinal ProchainDelaiMs();

private:
    static constexpr Cardinal PremierDelaiMs = 1'000;

    Cardinal FDelaiMs = PremierDelaiMs;
    Cardinal FBlocageMs = 0;
    std::optional<UInt64> FDebutPublication;
};
