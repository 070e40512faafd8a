#pragma once
// Those who supervise interns, at the address of their company.
#include "rules/display/RequetesVisu_Individu.h"

// Only other programs of the product need what follows.
class TRequetesVisuMaitreDeStage : public TRequetesVisuIndividu {
public:
    using TRequetesVisuIndividu::TRequetesVisuIndividu;

protected:
    TypeIndividu Individu(Cardinal ANumero) const override;
};
