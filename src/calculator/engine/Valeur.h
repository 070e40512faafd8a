#pragma once
// What a place is worth to a course, week by week: the more, the better.
#include "objects/values/courses/Type_PonderationsCalculateur.h"
#include "serialisation/values/Domaine.h"

class TValeurPlace {
public:
    explicit TValeurPlace(const TypePonderationsCalculateur& APonderations) : Ponderations(APonderations) {}

    const TypePonderationsCalculateur& Ponderations;
    TypeIntegerParSemaine ParSemaine;

    // A negative weight counts for nothing: values are gathered, not taken away.
    void Ajouter(Integer APoids, const TypeIntegerParSemaine& AValeurs, TypeDomaine ADomaine) {
        if (APoids <= 0)
            return;
        for (Cardinal semaine : ADomaine)
            ParSemaine[semaine] += APoids * AValeurs[semaine];
    }
    void Ajouter(Integer APoids, Integer AValeur, TypeDomaine ADomaine) {
        if (APoids <= 0)
            return;
        for (Cardinal semaine : ADomaine)
            ParSemaine[semaine] += APoids * AValeur;
    }
};
