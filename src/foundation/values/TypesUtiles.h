#pragma once
#include <numeric>

#include "platform/Types.h"

// They aren't both 0.
inline void ReduireFraction(Integer& ANumerateur, Integer& ADenominateur) {
    Integer pgcd = std::gcd(ANumerateur, ADenominateur);
    ANumerateur /= pgcd;
    ADenominateur /= pgcd;
}
