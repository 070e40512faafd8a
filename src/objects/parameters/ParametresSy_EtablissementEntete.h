#pragma once
// Holds nothing: older bases stored the establishment's letterhead in a block of this name, from which it is converted.
#include "objects/parameters/ParametresBaseSy.h"

class TParametresEtablissementEntete : public TParametresBaseSy {
    CLASSE(TParametresEtablissementEntete, TParametresBaseSy)
};
