#pragma once
// The version of a program or of a base: 10.0.5.3.
#include <compare>

#include "foundation/objects/Description.h"

struct TypeVersion {
    Octets Numeros;  // the most significant first, as many as it takes
    Chaine NomApplication = {};

    // With that many numbers: the first ones, followed by zeros where there are fewer.
    TypeVersion Couper(std::size_t ANombreNumeros) const;
    Chaine EnChaine(VueChaine ASeparateur, std::size_t ACommencerA = 0) const;
    Byte VersionMajeure() const { return Numeros.empty() ? 0 : Numeros.front(); }

    // By the numbers alone: 10.0 < 10.0.1 < 10.1, whatever the applications.
    bool operator==(const TypeVersion& AAutre) const;
    std::strong_ordering operator<=>(const TypeVersion& AAutre) const;
};
DECRIRE(TypeVersion, Numeros, NomApplication)
