#pragma once
// The working days, from Monday to Saturday unless told. Each is a column of the weekly grid, which begins with the first
// of them: column 0.
#include <bit>

#include "objects/values/SupJour.h"

class TJoursOuvres {
public:
    constexpr TJoursOuvres() = default;
    constexpr TJoursOuvres(std::initializer_list<TypeJourSy> AJours) : FJours(0) {
        for (TypeJourSy jour : AJours)
            FJours = Byte(FJours | (1 << jour & Semaine));
    }
    // The stored form: bit 1 is Monday.
    static constexpr TJoursOuvres DepuisBits(Cardinal ABits) {
        TJoursOuvres resultat;
        resultat.FJours = Byte(ABits & Semaine);
        return resultat;
    }
    constexpr Byte EnBits() const { return FJours; }
    constexpr bool operator==(const TJoursOuvres&) const = default;

    constexpr Integer Count() const { return std::popcount(FJours); }
    constexpr bool EstUnJourOuvre(TypeJourSy AJour) const { return AJour >= 1 && AJour <= 7 && FJours >> AJour & 1; }
    bool EstUnJourOuvre(TDateTime ADate) const;
    // Monday when there is none.
    TypeJourSy RecupererLePremierJourOuvre() const { return IJourDansLaGrilleEnIJourSy(0); }
    TypeJourSy RecupererLeDernierJourOuvre() const { return IJourDansLaGrilleEnIJourSy(Count() - 1); }

    // The day of a column, Monday when there is no such column.
    TypeJourSy IJourDansLaGrilleEnIJourSy(Integer AColonne) const;
    // The column of a day in a grid whose weeks begin on APremierJour. A day off has that of the next working day.
    Integer IJourSyEnIJourDansLaGrille(TypeJourSy AJour, TypeJourSy APremierJour = 1) const;

    // The columns of the working days from one day to another, Monday following Sunday. None when they all are days off,
    // or when they lie on both sides of the grid's ends.
    struct TypePlageGrille {
        Integer Debut, Fin;
    };
    std::optional<TypePlageGrille> PlageJoursSyToPlageJoursGrille(TypeJourSy ADebut, TypeJourSy AFin,
                                                                  TypeJourSy APremierJour = 1) const;
    // Of the first days, or of the last ones, of the week that begins on AJour.
    std::optional<TypePlageGrille> PlageJoursSyToPlageJoursGrille(Integer ANbJours, bool ADepuisLeDebut,
                                                                  TypeJourSy AJour) const;

    // "lundi, mardi"
    Chaine JoursEnChaine() const;

private:
    static constexpr int Semaine = 0xFE;

    Byte FJours = 0x7E;
};
