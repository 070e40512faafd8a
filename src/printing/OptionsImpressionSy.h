#pragma once
// The switches that help to find out why a report looks as it does.
#include "serialisation/options/DeclOption.h"

struct TypeOptionsImpressionSy {
    bool TraceCadre = false;
    bool ReinitialisationParametres = false;
};
DECRIRE(TypeOptionsImpressionSy, TraceCadre, ReinitialisationParametres)

inline TypeOptionsImpressionSy OptionsImpressionSy;
extern const DeclNomOptions DeclOptionsImpressionSy;
