#pragma once
// Moves places from the grid that a base was stored with (GrilleSource) into another: same day, same hour.
#include "foundation/objects/ObjetInterfacable.h"
#include "netbase/forms/ConversionGrille.h"

class TConversionPlaces : public Implemente<TObjetInterfacable, IConversionPlaces> {
public:
    // False when the day is no longer worked, or when the course would run past its end.
    bool ConvertirPlace(Integer APlace, Integer ADuree, Integer& AResultat, const TParametresTemps& ACible) override;
    // Keeps what the new grid has of the range.
    bool ConvertirIntervallePlaces(Integer& ADebut, Integer& AFin, const TParametresTemps& ACible) override;
};
