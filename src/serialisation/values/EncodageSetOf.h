#pragma once
// A set of numbers from 0 to 255 as people read and type it: "[1,3..5,9]".
#include "serialisation/options/SauvegardeurProprietes.h"

class TEncodageSetOf {
public:
    static Chaine EncoderSetOfEnCHaine(const TypeByteSet& ASetOf);
    // False at the first item that is none; the members before it stay in the set.
    static bool DecoderChaineEnSetOf(VueChaine AChaine, TypeByteSet& ASetOf);
};
