#pragma once
// A period of an internship, as services pass it. Periods are ordered by their starts alone.
#include "foundation/objects/Description.h"

struct TypeIntervalDateTime {
    TDateTime DateDebut;
    TDateTime DateFin;

    void Vider() { *this = {}; }
    bool operator==(const TypeIntervalDateTime&) const = default;
    bool operator<(const TypeIntervalDateTime& AAutre) const { return DateDebut < AAutre.DateDebut; }
};
DECRIRE(TypeIntervalDateTime, DateDebut, DateFin)

using TIntervalDatetimeDynArray = std::vector<TypeIntervalDateTime>;
