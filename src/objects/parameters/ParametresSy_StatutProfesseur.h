#pragma once
// The thresholds of teachers' statuses: plain numbers here, which others interpret.
#include "objects/parameters/ParametresBaseSy.h"

class TParametresStatutProfesseur : public TParametresBaseSy {
    CLASSE(TParametresStatutProfesseur, TParametresBaseSy)
public:
    Reglage<Integer> NbMoisParDefaut{*this, 2, "NBMOISPARDEFAUT", 12};
    Reglage<Integer> T3Min{*this, 3, "T3MIN", 18'450};
    Reglage<Integer> CycleT1{*this, 4, "CYCLET1", 3};
    Reglage<Integer> SeuilHSS{*this, 5, "SEUILHSS", 3'500};
    Reglage<Integer> MaxHSS{*this, 6, "MAXHSS", 300};
    Reglage<Integer> SeuilHSA{*this, 7, "SEUILHSA", 143'500};
    Reglage<Integer> MaxHSA{*this, 8, "MAXHSA", 13'000};
    // Only base files know these two, the first one those of old versions.
    Reglage<Boolean> AncienIndicateur{*this, SansNumero, nullptr, true};
    Reglage<Integer> AncienNombre{*this, SansNumero, nullptr};
};
