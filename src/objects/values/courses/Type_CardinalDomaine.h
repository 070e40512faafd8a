#pragma once
// Numbers, of relations above all, with their weeks. One number may stand several times in a set, once for each domain.
#include "foundation/containers/EnsembleTrie.h"
#include "serialisation/values/Domaine.h"

struct TypeCardinalDomaine {
    Cardinal Numero = 0;
    TypeDomaine Domaine;

    constexpr bool operator==(const TypeCardinalDomaine&) const = default;
    constexpr bool operator<(const TypeCardinalDomaine& AAutre) const {
        return Numero == AAutre.Numero ? ComparerDomaines(Domaine, AAutre.Domaine) < 0 : Numero < AAutre.Numero;
    }
};
DECRIRE(TypeCardinalDomaine, Numero, Domaine)

using TypeCardinalDomaineDynArray = std::vector<TypeCardinalDomaine>;
using TypeEnsembleCardinalDomaine = EnsembleTrie<TypeCardinalDomaine>;

extern template class EnsembleTrie<TypeCardinalDomaine>;
