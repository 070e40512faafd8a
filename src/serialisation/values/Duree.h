#pragma once
// A length of time in days, the unit of date-times: adding one to a date-time moves it. NaN stands for no duration, and
// durations may be infinite.
#include "foundation/objects/Description.h"

struct TypeDuree {
    Double FValeur = 0;

    constexpr TypeDuree() = default;
    constexpr explicit TypeDuree(Double AJours) : FValeur(AJours) {}
    constexpr explicit operator Double() const { return FValeur; }

    bool EstInfinie() const;
    bool EstNAN() const;

    // -1, 0 or 1. Durations are equal within a millionth of a millionth; no duration comes before all others.
    Integer ComparerAvec(Double AJours) const;
    Integer ComparerAvec(TypeDuree ADuree) const { return ComparerAvec(ADuree.FValeur); }
    friend bool operator==(TypeDuree A, TypeDuree B) { return !A.ComparerAvec(B); }
    friend bool operator==(TypeDuree A, Double B) { return !A.ComparerAvec(B); }
    friend auto operator<=>(TypeDuree A, TypeDuree B) { return A.ComparerAvec(B) <=> 0; }
    friend auto operator<=>(TypeDuree A, Double B) { return A.ComparerAvec(B) <=> 0; }

    void Inc(TypeDuree ADuree) { FValeur += ADuree.FValeur; }
    void Dec(TypeDuree ADuree) { FValeur -= ADuree.FValeur; }
    friend TypeDuree operator+(TypeDuree A, TypeDuree B) { return TypeDuree(A.FValeur + B.FValeur); }
    friend TypeDuree operator-(TypeDuree A, TypeDuree B) { return TypeDuree(A.FValeur - B.FValeur); }
    friend TypeDuree operator-(TypeDuree A) { return TypeDuree(-A.FValeur); }
    friend TypeDuree operator*(TypeDuree A, Double B) { return TypeDuree(A.FValeur * B); }
    friend TypeDuree operator*(Double A, TypeDuree B) { return B * A; }
    friend TypeDuree operator/(TypeDuree A, Double B) { return TypeDuree(A.FValeur / B); }
    friend TypeDuree operator/(Double A, TypeDuree B) { return TypeDuree(A / B.FValeur); }
    friend Double operator/(TypeDuree A, TypeDuree B) { return A.FValeur / B.FValeur; }
    friend TDateTime operator+(TDateTime A, TypeDuree B) { return A.Jours + B.FValeur; }

    // How many times the other fits in, rounded down once the quotient is no whole number within the tolerance: 0.3
    // holds 0.1 three times. What no Integer holds is the greatest or its negation, as for a divisor of 0.
    Integer Div(TypeDuree ADiviseur) const;
};
ATTRIBUTS_TYPE(TypeDuree)
DECRIRE(TypeDuree, FValeur)

// Durations as traces show them: "1.5 soit 1 jour 12 heures", "NAN", "- infini". Reading takes the number in front.
class TFormateurDureePourDebogage {
public:
    static Chaine DureeEnChaine(TypeDuree ADuree);
    static std::optional<TypeDuree> TryChaineEnDuree(VueChaine AChaine);
    static TypeDuree ChaineEnDureeDef(VueChaine AChaine, TypeDuree ADefaut);
    static TypeDuree ChaineEnDuree(VueChaine AChaine);  // raises Exception
};
