/*
 * Carries single values between the preferences and the formatter, in the direction that
 * FEnLecture gives. The templates of the class end up here for Booleans, bit sets, described types
 * and open enumerations.
 */
#include "users/preferences/FluxPreferences.h"

// The writer keeps only items that this version has. An item added under a later version needs
// these numbers raised, or it is never written.
TypeVersion VersionPreferences() {
    return {{10, 0, 5, 2}};
}

void TFluxPreferences::Serialiser(Boolean& AValeur) {
    if (FEnLecture)
        FFormatter.ReadBool(AValeur);
    else
        FFormatter.WriteBool(AValeur);
}

void TFluxPreferences::Serialiser(BitSet& AValeur) {
    AValeur = TMethodesBitSet::CardinalEnBitSet(Valeur(TMethodesBitSet::BitSetEnCardinal(AValeur)));
}

void TFluxPreferences::SerialiserDecrit(void* AValeur, const DescriptionType& AType) {
    if (!FEnLecture) {
        FFormatter.Write(AValeur, AType);
    } else if (AType.Sorte == tkSet) {
        // A set that is refused must not stay in its place.
        UInt64 ensemble = 0;
        FFormatter.Read(&ensemble, AType);
        std::memcpy(AValeur, &ensemble, AType.Taille);
    } else {
        FFormatter.Read(AValeur, AType);
    }
}

void TFluxPreferences::SerialiserOuverte(Byte& AValeur) {
    // The byte travels as a Cardinal. On reading, 255 is accepted and 256 raises ERangeError
    // instead of being cut to 0.
    Cardinal valeur = Valeur<Cardinal>(AValeur);
    if (!std::in_range<Byte>(valeur))
        throw ERangeError(RS_LectureFlux);
    AValeur = Byte(valeur);
}
