#pragma once
// The staff, who have no address. One who stands for a user has the names that the user base holds.
#include "rules/display/RequetesVisu_Individu.h"

struct TypeUtilisateur;

class TRequetesVisuLogisticiens : public TRequetesVisuIndividu {
public:
    using TRequetesVisuIndividu::TRequetesVisuIndividu;

    // Only other programs of the product need what follows.
    static Chaine NomFormateUtilisateur(const TypeUtilisateur& AUtilisateur, Byte AFormat);

protected:
    TypeIndividu Individu(Cardinal ANumero) const override;
};
