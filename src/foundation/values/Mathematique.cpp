#include "foundation/values/Mathematique.h"

#include <zlib.h>

#include <bit>
#include <cmath>

#include "platform/Erreurs.h"
#include "platform/text/Format.h"

TEXTE_TRADUISIBLE(Mathematique, Division, u"Division par zéro");
TEXTE_TRADUISIBLE(Mathematique, Debordement, u"Dépassement de capacité en virgule flottante");

namespace {

template <class T>
T Retrecir(Extended AReel) {
    T valeur = T(AReel);
    if (std::isinf(valeur) && !std::isinf(AReel))
        throw EMathError(RS_Debordement);
    return valeur;
}

constexpr auto TableCrc16 = [] {
    std::array<Word, 256> table = {};
    for (Cardinal i = 0; i < 256; ++i) {
        Cardinal registre = i;
        for (int bit = 0; bit < 8; ++bit)
            registre = registre >> 1 ^ (registre & 1 ? 0xA001 : 0);
        table[i] = Word(registre);
    }
    return table;
}();

}  // namespace

Integer TMethodesMathematique::ProduitSansDebordement(Integer AVal1, Integer AVal2) {
    if (!AVal1)
        return 0;
    constexpr Int64 infini = Infini<Integer>;
    if (std::abs(Int64(AVal2)) < infini / std::abs(Int64(AVal1)))
        return AVal1 * AVal2;
    return Integer((AVal1 < 0) == (AVal2 < 0) ? infini : -infini);
}

Double TMethodesMathematique::EntierEnReel(Integer AEntier) {
    return EstInfini(AEntier) ? std::copysign(std::numeric_limits<Double>::infinity(), AEntier) : AEntier;
}

Integer TMethodesMathematique::ComparerReels(Double A, Double B, Double ATolerance) {
    if (std::isnan(A) || std::isnan(B))
        return std::isnan(B) - std::isnan(A);
    bool proches = std::isfinite(A) && std::isfinite(B) &&
                   std::abs(A - B) <= std::max(std::min(std::abs(A), std::abs(B)) * ATolerance, ATolerance);
    return proches ? 0 : (A > B) - (A < B);
}

Integer TMethodesMathematique::PartieEntiere(Double AReel) {
    constexpr Integer infini = Infini<Integer>;
    if (AReel < -infini)
        return -infini;
    return AReel < infini ? Integer(std::floor(AReel)) : infini;  // also for what is no number
}

Integer TMethodesMathematique::ReelEnEntier(Double AReel, TypeArrondi AArrondi) {
    if (AArrondi == ArrondiParExces)
        return -PartieEntiere(-AReel);
    return PartieEntiere(AArrondi == ArrondiAuPlusProche ? AReel + 0.5 : AReel);
}

void TMethodesMathematique::VerifierDiviseur(Integer ADiviseur) {
    if (!ADiviseur)
        throw EZeroDivide(RS_Division);
}

Integer TMethodesMathematique::PourcentageValeur(Integer AValeur, Integer AMultiplicateur, Integer AValeur100) {
    VerifierDiviseur(AValeur100);
    return Integer(Int64(AValeur) * AMultiplicateur / AValeur100);
}

Integer TMethodesMathematique::DivExact(Integer ANum, Integer ADenom) {
    Integer quotient, reste;
    DivModExact(ANum, ADenom, quotient, reste);
    return quotient;
}

void TMethodesMathematique::DivModExact(Integer ANum, Integer ADenom, Integer& ADiv, Integer& AMod) {
    VerifierDiviseur(ADenom);
    Int64 quotient = Int64(ANum) / ADenom, reste = Int64(ANum) % ADenom;
    bool dessous = ANum < 0 && reste;
    ADiv = Integer(quotient - dessous);
    AMod = Integer(dessous ? reste + ADenom : reste);
}

Single TMethodesMathematique::EtenduEnSimple(Extended AReel) {
    return Retrecir<Single>(AReel);
}
Double TMethodesMathematique::EtenduEnDouble(Extended AReel) {
    return Retrecir<Double>(AReel);
}

bool TMethodesMathematique::EstNombrePremier(Cardinal ANombre) {
    if (ANombre % 2 == 0)
        return ANombre == 2;
    for (UInt64 diviseur = 3; diviseur * diviseur <= ANombre; diviseur += 2) {
        if (ANombre % diviseur == 0)
            return false;
    }
    return true;
}

Cardinal TMethodesMathematique::CompterElements(VueOctets AEnsemble) {
    Cardinal nombre = 0;
    for (Byte octet : AEnsemble)
        nombre += Cardinal(std::popcount(octet));
    return nombre;
}

Word TMethodesMathematique::Crc16(VueOctets ABuffer) {
    Word registre = 0;
    for (Byte octet : ABuffer)
        registre = Word(registre >> 8 ^ TableCrc16[Byte(registre ^ octet)]);
    return registre;
}

Cardinal TMethodesMathematique::Crc32(VueOctets ABuffer) {
    // zlib inverts the register at both ends, and answers 0 for no address.
    return ABuffer.empty() ? 0 : ~Cardinal(crc32_z(0xFFFF'FFFF, ABuffer.data(), ABuffer.size()));
}

Cardinal TMethodesMathematique::Crc32(VueChaine AChaine) {
    return Crc32({reinterpret_cast<const Byte*>(AChaine.data()), AChaine.size() * sizeof(Char)});
}
