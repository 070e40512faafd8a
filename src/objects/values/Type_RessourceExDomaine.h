#pragma once
// Extended resources with the weeks concerned. One resource may stand several times in a set, once for each domain.
#include "objects/values/Type_RessourceEx.h"
#include "serialisation/values/Domaine.h"

struct TypeRessourceExDomaine {
    TypeRessourceEx RessourceEx;
    TypeDomaine Domaine;

    constexpr bool operator==(const TypeRessourceExDomaine&) const = default;
    // By resource; then the domain without the latest differing week comes first.
    constexpr bool operator<(const TypeRessourceExDomaine& AAutre) const {
        return RessourceEx == AAutre.RessourceEx ? ComparerDomaines(Domaine, AAutre.Domaine) < 0
                                                 : RessourceEx < AAutre.RessourceEx;
    }
};
DECRIRE(TypeRessourceExDomaine, RessourceEx, Domaine)

using TypeRessourceExDomaineDynArray = std::vector<TypeRessourceExDomaine>;
using TypeEnsembleRessourceExDomaine = EnsembleTrie<TypeRessourceExDomaine>;

extern template class EnsembleTrie<TypeRessourceExDomaine>;
