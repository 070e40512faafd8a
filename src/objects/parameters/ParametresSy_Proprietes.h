#pragma once
// What a base file says of itself. Each copy of the base writes its own.
#include "objects/parameters/ParametresBaseSy.h"

class TParametresProprietes : public TParametresBaseSy {
    CLASSE(TParametresProprietes, TParametresBaseSy)
public:
    Reglage<Chaine> CarteIdentite{*this, SansNumero, nullptr};
    Reglage<TDateTime> DateEnregistrement{*this, SansNumero, nullptr};
};
