#pragma once
// The holidays, each from one moment to another, both included.
#include "objects/engine/TableXi.h"

struct TypeJourFerie {
    Cardinal Ident = 0;
    TDateTime DateDebut;
    TDateTime DateFin;
};
DECRIRE(TypeJourFerie, Ident, DateDebut, DateFin)

struct TXiJourFerie : TXiClientServeur<TypeJourFerie> {
    Index ParDateDebut{*this, {"DateDebut"}, Unique};
    Index ParDateFin{*this, {"DateFin"}};

    // The hours count: noon is past a holiday whose end is that day at 0:00.
    bool EstUnJourFerie(TDateTime ADate) const;
};
