#pragma once
// The periods of an internship, which may overlap.
#include "objects/engine/TableXi.h"

struct TypeDatesDeStage {
    Cardinal Ident = 0;
    Cardinal NumeroStage = 0;
    TDateTime DateDebut;
    TDateTime DateFin;
};
DECRIRE(TypeDatesDeStage, Ident, NumeroStage, DateDebut, DateFin)

struct TXiStage;

struct TXiDatesDeStage : TXiClientServeur<TypeDatesDeStage> {
    Index ParDateDebut{*this, {"DateDebut"}};
    Index ParStage{*this, {"NumeroStage"}};

    Reference Stage{*this, "NumeroStage", Table<TXiStage>};

    TableauCardinal DatesDuStage(Cardinal AStage) const { return ParStage.ListeNumeros({.NumeroStage = AStage}); }
};
