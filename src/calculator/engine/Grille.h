#pragma once
// Places as the calculator sees them: a column of the weekly grid and a rank in its day. Records number them through the
// week, and write the number of all places for none.
#include "platform/Types.h"

struct TypeCoordGrille {
    Integer Jour = -1;  // both -1 for no place
    Integer Horaire = -1;

    bool EstInvalide() const { return Jour < 0; }
    bool operator==(const TypeCoordGrille&) const = default;
};

struct TypeGrille {
    Integer NbJours = 0;
    Integer NbHoraires = 0;

    Integer NbCases() const { return NbJours * NbHoraires; }
    TypeCoordGrille PlaceEnCoord(Integer APlace) const {
        if (APlace < 0 || APlace >= NbCases())
            return {};
        return {APlace / NbHoraires, APlace % NbHoraires};
    }
    Integer CoordEnPlace(TypeCoordGrille ACoord) const {
        return ACoord.EstInvalide() ? NbCases() : ACoord.Jour * NbHoraires + ACoord.Horaire;
    }
};

// A course that begins somewhere, and ends on the same day.
struct TypePlage {
    TypeCoordGrille Debut;
    Integer Duree = 0;

    Integer Fin() const { return Debut.Horaire + Duree; }  // excluded
    bool Touche(const TypePlage& AAutre) const {
        return Debut.Jour == AAutre.Debut.Jour && Debut.Horaire < AAutre.Fin() && Fin() > AAutre.Debut.Horaire;
    }
};
