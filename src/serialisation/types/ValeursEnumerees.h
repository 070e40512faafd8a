#pragma once
// Values of enumerations, and sets of them, for code that has their description only.
#include "foundation/objects/Description.h"

// "CR_Salles", or "[CR_Matieres, CR_Salles]"; "Unknown type" for any other kind, and nothing without a type.
Chaine ValeurToStr(const void* AValeur, const DescriptionType* AType);
template <class T>
Chaine ValeurToStr(const T& AValeur) {
    return ValeurToStr(&AValeur, TypeDe<T>());
}

// Whether the enumeration has that value, or each member of that set. True for any other kind, and without a type.
bool ValeurEnumereeValide(const void* AValeur, const DescriptionType* AType);
