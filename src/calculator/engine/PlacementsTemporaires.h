#pragma once
// What an evaluation sees otherwise than the tables: courses that are put somewhere, or taken off, in some weeks.
#include <map>

#include "serialisation/containers/AssociationCardinalDomaine.h"

struct TypeCours;

class TPlacementsTemporaires {
public:
    void Placer(Cardinal ACours, Integer APlace, TypeDomaine ADomaine);
    void Deposer(Cardinal ACours, TypeDomaine ADomaine);

    bool Concerne(Cardinal ACours) const { return FCours.contains(ACours); }
    // The places of a course with their weeks.
    TAssociationCardinalDomaine GetPlacements(Cardinal ANumero, const TypeCours& ACours) const;

private:
    struct TypePlacements {
        TAssociationCardinalDomaine Places;
        TypeDomaine Deposees;
    };
    std::map<Cardinal, TypePlacements> FCours;
};
