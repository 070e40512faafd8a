#pragma once
// Who else may see a message.
#include "serialisation/types/TextesEnumeration.h"

ENUMERATION_AVEC_TEXTES(TypeOptionVisibiliteMessage, OVM_Etudiants)
using TypeOptionsVisibiliteMessage = Ensemble<TypeOptionVisibiliteMessage>;

inline Chaine LibelleOptionsVisibiliteMessage(TypeOptionsVisibiliteMessage AOptions) {
    return TexteEnsemble(AOptions);
}

// Records keep the set in the low byte of a number.
struct TMethodesEnsembleOptionVisibiliteMessage {
    static Cardinal EnsembleEnCardinal(TypeOptionsVisibiliteMessage AOptions) { return AOptions.EnBits(); }
    static TypeOptionsVisibiliteMessage CardinalEnEnsemble(Cardinal AValeur) {
        return TypeOptionsVisibiliteMessage::DepuisBits(Byte(AValeur));
    }
};
