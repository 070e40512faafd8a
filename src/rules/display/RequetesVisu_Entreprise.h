#pragma once
// A company, addressed through its contact person.
#include "rules/display/RequetesVisu_Individu.h"

// Only other programs of the product need what follows.
class TRequetesVisuEntreprise : public TRequetesVisuIndividu {
public:
    using TRequetesVisuIndividu::TRequetesVisuIndividu;

protected:
    TypeIndividu Individu(Cardinal ANumero) const override;
};
