#pragma once
// A version as base files and host records hold it: 272 bytes, in the order of the fields.
#include "foundation/product/TypeVersion.h"
#include "serialisation/containers/ChaineCourte.h"

struct TypeNetVersion {
    TypeChaineCourte255Ansi NomApplication;
    Cardinal NoVersion = 0;
    Cardinal NoSousVersion = 0;
    Cardinal NoRelease = 0;
    Cardinal NoSousRelease = 0;

    // Four numbers, whatever the version has; on the way back each keeps its low byte.
    static TypeNetVersion Depuis(const TypeVersion& AVersion) {
        Octets numeros = AVersion.Couper(4).Numeros;
        return {AVersion.NomApplication, numeros[0], numeros[1], numeros[2], numeros[3]};
    }
    TypeVersion EnVersion() const {
        return {{Byte(NoVersion), Byte(NoSousVersion), Byte(NoRelease), Byte(NoSousRelease)}, NomApplication};
    }
};
DECRIRE(TypeNetVersion, NomApplication, NoVersion, NoSousVersion, NoRelease, NoSousRelease)
