#pragma once
// In a list of people, the label of a node is a row of fields.
#include "platform/Types.h"

// Joined by "#|#", which none of them holds any more.
Chaine JoindreChamps(std::vector<Chaine> AChamps);

inline Chaine ChampDrapeau(bool AValeur) {
    return AValeur ? u"1" : u"0";
}
