#pragma once
// Moments of the year as the planning counts them, a week and a place of the weekly grid, and the periods between two of
// them, both included:
//
//     TFactoryTypeSemaineEtPlace fabrique(libelles);
//     TypeIntervalSemaineEtPlace absence = fabrique.GetIntervalSemaineEtPlace(3, 0, 3, 19);
//     absence.ToString(true, false, true);  // "Lun. 16/09 de 8h00 à 18h00"
//
// A position refers to the hour labels, and through them to the grid, as they stand when it is asked.
#include <compare>

#include "objects/values/LibellesHeure.h"

struct TypeSemaineEtPlace {
    const TLibellesHeure* Parametres = nullptr;
    Integer Semaine = 0;  // from 1
    Integer Place = 0;

    // Past the end of a week comes the next one. Both raise EZeroDivide when a week has no places.
    void IncPlace(Integer ANombre = 1);
    void DecPlace(Integer ANombre = 1) { IncPlace(-ANombre); }
    Integer EnPlaceAnnuele() const;  // from 0

    // When the place begins or ends.
    TDateTime ToDateTime(TypePositionPlage APosition) const;
    // "16/09 8h00", or "le 16/09 à 8h00".
    Chaine ToString(bool AAvecArticles_LeA) const;

    friend constexpr std::strong_ordering operator<=>(const TypeSemaineEtPlace& A, const TypeSemaineEtPlace& B) {
        return A.Semaine == B.Semaine ? A.Place <=> B.Place : A.Semaine <=> B.Semaine;
    }
    friend constexpr bool operator==(const TypeSemaineEtPlace& A, const TypeSemaineEtPlace& B) {
        return (A <=> B) == 0;
    }
};

struct TypeIntervalSemaineEtPlace {
    TypeSemaineEtPlace Du, Au;

    Integer DureeEnPlaces() const { return Au.EnPlaceAnnuele() - Du.EnPlaceAnnuele() + 1; }
    bool FullyContains(const TypeIntervalSemaineEtPlace& AInterval) const {
        return AInterval.Du >= Du && AInterval.Au <= Au;
    }
    static bool Intersects(const TypeIntervalSemaineEtPlace& A1, const TypeIntervalSemaineEtPlace& A2) {
        return A1.Du <= A2.Au && A1.Au >= A2.Du;
    }
    // Of two that intersect.
    static TypeIntervalSemaineEtPlace GetIntersection(const TypeIntervalSemaineEtPlace& A1,
                                                      const TypeIntervalSemaineEtPlace& A2) {
        return {std::max(A1.Du, A2.Du), std::min(A1.Au, A2.Au)};
    }
    // One begins where the other ends.
    static bool AreContiguous(const TypeIntervalSemaineEtPlace& A1, const TypeIntervalSemaineEtPlace& A2);
    bool operator==(const TypeIntervalSemaineEtPlace&) const = default;

    // "Du 16/09 à 8h00 au 17/09 à 18h00", with the names of the days if asked. What ends on the day on which it begins
    // can be told shorter: "Le 16/09 de 8h00 à 18h00".
    Chaine ToString(bool AIgnorerDuAuSiMemeJour, bool AEnMinuscule, bool AAvecLibelleJour) const;
};

class TFactoryTypeSemaineEtPlace {
public:
    explicit TFactoryTypeSemaineEtPlace(const TLibellesHeure& ALibelles) : FLibelles(ALibelles) {}

    TypeSemaineEtPlace GetSemaineEtPlace(Integer ASemaine = 0, Integer APlace = 0) const {
        return {&FLibelles, ASemaine, APlace};
    }
    // The first place of that day. A day off has that of the next working day, even where the week ends before it. Dates
    // outside the year are brought back to its first and last days.
    TypeSemaineEtPlace GetSemaineEtPlace(TDateTime ADate) const;
    TypeIntervalSemaineEtPlace GetIntervalSemaineEtPlace(Integer ASemaineDu = 0, Integer APlaceDu = 0,
                                                         Integer ASemaineAu = 0, Integer APlaceAu = 0) const {
        return {GetSemaineEtPlace(ASemaineDu, APlaceDu), GetSemaineEtPlace(ASemaineAu, APlaceAu)};
    }
    TypeIntervalSemaineEtPlace GetIntervalSemaineEtPlace(TDateTime ADu, TDateTime AAu) const {
        return {GetSemaineEtPlace(ADu), GetSemaineEtPlace(AAu)};
    }

private:
    const TLibellesHeure& FLibelles;
};
