#pragma once
// The guardians of students, as the addressees of messages.
#include "rules/display/RequetesVisu_Individu.h"

// Only other programs of the product need what follows.
class TRequetesVisuResponsable : public TRequetesVisuIndividu {
public:
    using TRequetesVisuIndividu::TRequetesVisuIndividu;

protected:
    TypeIndividu Individu(Cardinal ANumero) const override;
};
