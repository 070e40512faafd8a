/*
 * Checks integer arithmetic that treats the largest value of a type and its negative as
 * infinities, then rounding, floor division, checksums and timer comparison. The cases lie on the
 * limits of the types, where plain arithmetic would overflow or wrap. Saturation is silent, while
 * a zero divisor or a real too large for its target raises an exception.
 */
#include "foundation/values/Mathematique.h"

#include <gtest/gtest.h>

#include <cmath>

#include "platform/Erreurs.h"

namespace {

using Math = TMethodesMathematique;
constexpr Integer Max = Infini<Integer>;

TEST(Mathematique, AdditionAvecInfinis) {
    // For SmallInt the infinities are 32767 and -32767. A sum too high becomes 32767 and returns
    // false, whereas a finite sum too low stops at -32766, one short of infinity, and returns
    // true. With opposite infinities the value already held wins.
    struct {
        SmallInt Valeur, Increment, Resultat;
        bool Deborde;
    } cas[] = {
        {5, 6, 11, false},           {32760, 10, 32767, false},     {32760, 7, 32767, false},
        {-32760, -10, -32766, true}, {-32760, -6, -32766, false},   {5, -32767, -32767, true},
        {-5, 32767, 32767, false},   {32767, -5, 32767, false},     {-32767, 5, -32767, true},
        {-5, -32760, -32765, false}, {32767, -32767, 32767, false},
    };
    for (auto& c : cas) {
        SmallInt valeur = c.Valeur;
        EXPECT_EQ(Math::IncrementerSansDebordement(valeur, c.Increment), c.Deborde) << c.Valeur << " " << c.Increment;
        EXPECT_EQ(valeur, c.Resultat) << c.Valeur << " " << c.Increment;
    }
    SmallInt remplacee = 32767;
    // Here the added infinity replaces the one held, unlike in the last case of the table.
    EXPECT_TRUE(Math::DebordeSurAjout<SmallInt>(remplacee, -32767));
    EXPECT_EQ(remplacee, -32767);
    Integer grande = Max - 1;
    EXPECT_FALSE(Math::IncrementerSansDebordement(grande, Max - 1));
    EXPECT_EQ(grande, Max);

    EXPECT_EQ(Math::ProduitSansDebordement(65536, 65536), Max);
    EXPECT_EQ(Math::ProduitSansDebordement(-65536, 65536), -Max);
    EXPECT_EQ(Math::ProduitSansDebordement(-3, 5), -15);
    EXPECT_EQ(Math::EntierEnReel(-Max), -std::numeric_limits<double>::infinity());
}

TEST(Mathematique, Arrondis) {
    struct {
        double Reel;
        Integer Defaut, Proche, Exces;
    } cas[] = {
        {-2.5, -3, -2, -2},
        {2.5, 2, 3, 3},
        {2, 2, 2, 2},
        {1e10, Max, Max, Max},
        {-1e10, -Max, -Max, -Max},
        {-2147483646.5, -Max, 1 - Max, 1 - Max},
    };
    for (auto& c : cas) {
        EXPECT_EQ(Math::ReelEnEntier(c.Reel, ArrondiParDefaut), c.Defaut) << c.Reel;
        EXPECT_EQ(Math::ReelEnEntier(c.Reel, ArrondiAuPlusProche), c.Proche) << c.Reel;
        EXPECT_EQ(Math::ReelEnEntier(c.Reel, ArrondiParExces), c.Exces) << c.Reel;
    }
    EXPECT_EQ(Math::PartieEntiere(std::nan("")), Max);

    EXPECT_EQ(Math::EtenduEnDouble(0.1L), 0.1);
    EXPECT_EQ(Math::EtenduEnSimple(0.1L), 0.1f);
    // The literal fits an extended real but exceeds the range of a double.
    EXPECT_THROW(Math::EtenduEnDouble(1e400L), EMathError);
    EXPECT_THROW(Math::EtenduEnSimple(-1e40L), EMathError);
}

TEST(Mathematique, Divisions) {
    struct {
        Integer Num, Denom, Div, Mod;
    } cas[] = {{-7, 2, -4, 1}, {7, 2, 3, 1}, {-8, 2, -4, 0}, {-1, 7, -1, 6}};
    for (auto& c : cas) {
        Integer quotient, reste;
        Math::DivModExact(c.Num, c.Denom, quotient, reste);
        EXPECT_EQ(quotient, c.Div) << c.Num;
        EXPECT_EQ(reste, c.Mod) << c.Num;
    }
    // The product, 60,000,000,000, does not fit 32 bits, so it must be computed in a wider type
    // before the division.
    EXPECT_EQ(Math::PourcentageValeur(2'000'000'000, 30, -100), -600'000'000);
    EXPECT_THROW(Math::PourcentageValeur(1, 1, 0), EZeroDivide);
    EXPECT_THROW(Math::DivExact(1, 0), EZeroDivide);
}

TEST(Mathematique, Controles) {
    const Byte chiffres[] = {'1', '2', '3', '4', '5', '6', '7', '8', '9'}, abc[] = {'a', 'b', 'c'};
    EXPECT_EQ(Math::Crc16(chiffres), 0xBB3D);
    EXPECT_EQ(Math::Crc32(VueOctets(abc)), 0xCA6598D0);
    // The same letters give another value as text than as bytes, so the two overloads are not
    // interchangeable.
    EXPECT_EQ(Math::Crc32(u"abc"), 0x1C57DB13u);
    EXPECT_EQ(Math::Crc32(VueOctets()), 0u);
    // Counts the bits that are set: 3 in a, 3 in b and 4 in c.
    EXPECT_EQ(Math::CompterElements(abc), 10u);

    // 1 is accepted as prime here. The last value is close to the 32-bit limit, where the square
    // of a trial divisor could wrap.
    for (Cardinal premier : {1u, 2u, 3u, 5u, 29u, 4'294'967'291u})
        EXPECT_TRUE(Math::EstNombrePremier(premier)) << premier;
    for (Cardinal compose : {0u, 4u, 9u, 25u, 49u, 4'294'836'225u})
        EXPECT_FALSE(Math::EstNombrePremier(compose)) << compose;

    // The counter wraps between start and now: 6 ticks to reach zero plus 5 make 11, just within
    // the delay, and one more exceeds it.
    EXPECT_TRUE(Math::DelaiNonDepasse(5, 4'294'967'290, 11));
    EXPECT_FALSE(Math::DelaiNonDepasse(6, 4'294'967'290, 11));
    // A start one tick ahead of now counts as not expired, instead of as a nearly full turn of the
    // counter.
    EXPECT_TRUE(Math::DelaiNonDepasse(6, 7, 0));
}

}  // namespace
