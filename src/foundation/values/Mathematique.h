#pragma once
// Arithmetic on integers whose greatest value and its negation stand for the infinities, roundings, and the checksums
// of published files.
#include "foundation/objects/Description.h"

ENUMERATION(TypeArrondi, ArrondiParDefaut, ArrondiAuPlusProche, ArrondiParExces)

template <class T>
inline constexpr T Infini = std::numeric_limits<T>::max();

class TMethodesMathematique {
public:
    // Adds, for SmallInt and Integer. An infinite value stays, and an infinite increment is taken over. True when the
    // result is minus infinity or went below it; in the second case it becomes the lowest finite value, which can go up
    // again.
    template <class T>
    static constexpr bool IncrementerSansDebordement(T& AResultat, T AIncrement) {
        if (!EstInfini(AResultat))
            return DebordeSurAjout(AResultat, AIncrement);
        return AResultat < 0;
    }
    // The same, but an infinite increment replaces an infinite value.
    template <class T>
    static constexpr bool DebordeSurAjout(T& AResultat, T AIncrement) {
        if (EstInfini(AIncrement)) {
            AResultat = AIncrement;
            return AResultat < 0;
        }
        if (EstInfini(AResultat))
            return AResultat < 0;
        Int64 somme = Int64(AResultat) + AIncrement;
        bool tropBas = somme <= -Infini<T> && AResultat < 0;
        AResultat = tropBas ? T(-Infini<T> + 1) : T(std::min<Int64>(somme, Infini<T>));
        return tropBas;
    }
    static Integer ProduitSansDebordement(Integer AVal1, Integer AVal2);
    static Double EntierEnReel(Integer AEntier);

    // -1, 0 or 1. Equal when they differ by the tolerance at most, relative to the smaller one above 1; NaN comes
    // first.
    static Integer ComparerReels(Double A, Double B, Double ATolerance = 1e-12);
    // The greatest integer not above the value; what no Integer holds is infinite.
    static Integer PartieEntiere(Double AReel);
    // To the nearest, halves go up.
    static Integer ReelEnEntier(Double AReel, TypeArrondi AArrondi);
    // AValeur × AMultiplicateur / AValeur100, towards zero. Raises EZeroDivide.
    static Integer PourcentageValeur(Integer AValeur, Integer AMultiplicateur, Integer AValeur100);
    // Quotient rounded down and remainder, from 0 for a positive divisor. Raise EZeroDivide.
    static Integer DivExact(Integer ANum, Integer ADenom);
    static void DivModExact(Integer ANum, Integer ADenom, Integer& ADiv, Integer& AMod);
    static void VerifierDiviseur(Integer ADiviseur);  // raises EZeroDivide for 0
    // Raise EMathError when the value is too great; digits that don't fit are rounded.
    static Single EtenduEnSimple(Extended AReel);
    static Double EtenduEnDouble(Extended AReel);

    // 1 counts as prime.
    static bool EstNombrePremier(Cardinal ANombre);
    static Cardinal CompterElements(VueOctets AEnsemble);

    // CRC-16/ARC, and the CRC-32 polynomial with a register that starts at 0 and isn't inverted at the end. A text
    // counts as its UTF-16 units.
    static Word Crc16(VueOctets ABuffer);
    static Cardinal Crc32(VueOctets ABuffer);
    static Cardinal Crc32(VueChaine AChaine);

    // Ticks in milliseconds, which may have gone round to 0 since. A delay of 0 never ends.
    static constexpr bool DelaiNonDepasse(Cardinal ATicsActuels, Cardinal ATicsDebut, Cardinal ADelaiMs) {
        return !ADelaiMs || ATicsActuels - ATicsDebut <= ADelaiMs;
    }

private:
    template <class T>
    static constexpr bool EstInfini(T AValeur) {
        return AValeur == Infini<T> || AValeur == -Infini<T>;
    }
};
