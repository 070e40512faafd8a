#pragma once
// The weekly grid on which a planning is laid out. Each working day is cut into places of equal length, and the places
// of a week are numbered from 0: those of the first working day, then those of the next.
//
// A copy of what the time parameters say at one moment: ask them again after a change.
#include "objects/values/SupJourOuvre.h"

struct TypeGrilleTemps {
    TDateTime PremiereDate = {};  // the Monday of week 1, of 52
    Integer PlacesParJour = 20;
    Integer HeuresParJour = 10;
    TJoursOuvres JoursOuvres = {};

    constexpr Integer NbPlacesGrille() const { return JoursOuvres.Count() * PlacesParJour; }
    constexpr Integer DernierePlaceGrille() const { return NbPlacesGrille() - 1; }
    constexpr Integer DernierePlaceJour() const { return PlacesParJour - 1; }
    // 0 when a place lasts longer than an hour. Raises EZeroDivide when a day has no hours.
    Integer NbPlacesParHeure() const;

    // Raises EZeroDivide when a day has no places.
    TypeJourSy JourDeLaPlace(Integer APlace) const;

    TDateTime DerniereDate() const;  // the last working day of the year
};
