#include "objects/values/courses/Type_MobiliteCours.h"

TypeListeDomaine EmpilerDomaines(const TypeListeDomaine& ADomaines) {
    if (ADomaines.Count() <= 1)
        return ADomaines;
    TDomaineDynArray couches;
    for (TypeDomaine reste : ADomaines) {
        for (TypeDomaine& couche : couches)
            reste = reste * std::exchange(couche, couche + reste);
        if (!reste.EstVide())
            couches.push_back(reste);
    }
    return couches;
}
