#pragma once
// Numbers of articles or places with the weeks concerned.
#include "serialisation/values/Domaine.h"

struct TypeNumeroEtDomaine {
    Cardinal Numero = 0;
    TypeDomaine Domaine;
    Integer NbOccurrences = 0;
};
DECRIRE(TypeNumeroEtDomaine, Numero, Domaine, NbOccurrences)
using TypeNumerosEtDomaines = std::vector<TypeNumeroEtDomaine>;
