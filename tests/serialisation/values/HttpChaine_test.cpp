/*
 * Converts values to and from the strings exchanged over HTTP: numbers, dates, colours, styles,
 * sets and week domains. Most readers do not raise on bad input but fall back to zero, a default
 * or an empty value, so a caller cannot always tell a bad text from a real zero. The set readers
 * return false as well and keep what was read before the fault. Many formats are checked in both
 * directions.
 */
#include "serialisation/values/HttpChaine.h"

#include <gtest/gtest.h>

#include "platform/Erreurs.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"

ENUMERATION(TypeDroit, D_Lire, D_Ecrire, D_Imprimer)

namespace {

using H = THttpChaine;

TEST(HttpChaine, ChampsDUnTexte) {
    // Each call cuts one field and its separator off the front of reste, even when the field is
    // not a number: x and -3 are used up while cardinal keeps 12. The single bar in a|b is not a
    // separator.
    VueChaine reste = u"12||x||-3||a|b||";
    Cardinal cardinal = 7;
    EXPECT_TRUE(H::DecoderCardinal(reste, u"||", cardinal));
    EXPECT_EQ(cardinal, 12u);
    EXPECT_FALSE(H::DecoderCardinal(reste, u"||", cardinal));
    EXPECT_FALSE(H::DecoderCardinal(reste, u"||", cardinal));
    EXPECT_EQ(cardinal, 12u);
    Chaine texte;
    EXPECT_TRUE(H::DecoderString(reste, u"||", texte));
    EXPECT_EQ(texte, u"a|b");
    EXPECT_EQ(reste, u"");
}

TEST(HttpChaine, Nombres) {
    EXPECT_TRUE(H::StringToBoolean(u"True") && H::StringToBoolean(u"1") && !H::StringToBoolean(u"vrai"));
    EXPECT_EQ(H::StringToCardinal(u"-5"), 0u);
    // Too large by 2^32, the number wraps round to 1; in the same way 4294967295 becomes -1 as an
    // Integer.
    EXPECT_EQ(H::StringToCardinal(u"4294967297"), 1u);
    EXPECT_EQ(H::StringToCardinal(u"abc"), 0u);
    EXPECT_EQ(H::StringToInteger(u"4294967295"), -1);
    EXPECT_EQ(H::CardinalToString(7, 3), u"007");
    // Zeros are put in front of the whole text, sign included. A longer number is not cut.
    EXPECT_EQ(H::IntegerToString(-5, 3), u"0-5");
    EXPECT_EQ(H::IntegerToString(1234, 3), u"1234");
    EXPECT_EQ(H::StringToDouble(u"1,5"), 1.5);
    // The decimal sign is a comma, and a point makes the whole text unreadable, hence 0.
    EXPECT_EQ(H::StringToDouble(u"1.5"), 0);
    EXPECT_EQ(H::DoubleToString(1.5), u"1,5");
    EXPECT_EQ(H::FormaterNombre(u"1.5"), u"1,5");
}

TEST(HttpChaine, Dates) {
    const TDateTime jour = EncoderDate(2013, 3, 5);
    // Midnight is left out even when the time is asked for.
    EXPECT_EQ(H::TDateTimeToString(jour, true), u"05/03/2013");
    EXPECT_EQ(H::TDateTimeToString(jour + EncoderHeure(14, 7), true), u"05/03/2013 14:07:00");
    EXPECT_EQ(H::TDateTimeToString(jour + EncoderHeure(14, 7), false), u"05/03/2013");
    // Dates accept a point or a slash but not a dash. An hour that is not a number counts as 0,
    // while an impossible one such as 25 discards the date too. Text after the time is ignored.
    struct {
        VueChaine Texte;
        TDateTime Date;
    } cas[] = {
        {u"5.3.2013 14:7", jour + EncoderHeure(14, 7)},
        {u"05/03/2013 14:07:09 x", jour + EncoderHeure(14, 7, 9)},
        {u"05/03/2013 x:7", jour + EncoderHeure(0, 7)},
        {u"05/03/2013 25:00", 0},
        {u"31/02/2013", 0},
        {u"5-3-2013", 0},
        {u"5/3", 0},
        {u"", 0},
    };
    for (auto& c : cas)
        EXPECT_DOUBLE_EQ(H::StringToTDateTime(c.Texte, true), c.Date) << EnUtf8(c.Texte);
    EXPECT_EQ(H::StringToTDateTime(u"5/3/2013 14:7", false), jour);
}

TEST(HttpChaine, Apparence) {
    // A colour number keeps red in its lowest byte, so the pairs of digits are reversed: FF 80 00
    // becomes 0x0080FF.
    EXPECT_EQ(H::StringToTColor(u"#FF8000"), 0x0080FF);
    EXPECT_EQ(H::TColorToString(0x0080FF), u"#FF8000");
    EXPECT_EQ(H::TColorToString(0xFF), u"#FF0000");
    // A negative number is not split into bytes, which would give #050000.
    EXPECT_EQ(H::TColorToString(-16777211), u"#F0F0F0");
    EXPECT_THROW(H::StringToTColor(u"rouge"), EConvertError);

    EXPECT_EQ(H::StringToTAlignment(H::TAlignmentToString(taRightJustify)), taRightJustify);
    // Names are matched with their case, and an unknown one falls back to left alignment.
    EXPECT_EQ(H::StringToTAlignment(u"tacenter"), taLeftJustify);
    EXPECT_EQ(H::TFontStylesToString({fsUnderline, fsBold}), u"fsBoldfsUnderline");
    // Style names are picked out wherever they stand in the text, whatever separates them; fsbold
    // does not match because of its case.
    EXPECT_EQ(H::StringToTFontStyles(u"x fsStrikeOut,fsItalic fsbold"), (TFontStyles{fsItalic, fsStrikeOut}));
    // One bit for each value: D_Lire is 1 and D_Imprimer is 4, together 5.
    EXPECT_EQ(H::SetOfToString(Ensemble<TypeDroit>{D_Lire, D_Imprimer}), u"5");
    EXPECT_EQ(H::NomTypeHttpVariable(TypeHttpEnsembleCardinal), u"TypeHttpChampsDeBits");
    EXPECT_EQ(H::NomTypeHttpVariable(TypeHttpHtml), u"TypeHttpHtml");
    EXPECT_EQ(H::NomTypeHttpVariable(TypeHttpInteger), u"");
}

TEST(HttpChaine, EnsemblesDeNombres) {
    // The last text ends at the largest Integer, where a loop counting one step past the end would
    // overflow.
    for (VueChaine texte : {u"[]", u"[1..3,5,7..8]", u"[4..5]", u"[0,2147483646..2147483647]"}) {
        TypeEnsembleCardinal ensemble{99};
        EXPECT_TRUE(H::StringToEnsembleCardinal(texte, ensemble));
        EXPECT_EQ(H::EnsembleCardinalToString(ensemble), texte);
    }
    // Without brackets, each character is a flag for its position counted from 0: "0110" gives 1
    // and 2. The set is emptied first, so 99 is gone even when reading fails.
    struct {
        VueChaine Texte;
        bool Lu;
        TypeEnsembleCardinal Ensemble;
    } cas[] = {
        {u"0110", true, {1, 2}},
        {u"", true, {}},
        {u"[5..3]", true, {}},
        {u"[9,1,9]", true, {1, 9}},
        {u"[1,,2]", false, {1}},
        {u"[1,-2]", false, {1}},
        // Neither one range nor several may fill the memory.
        {u"[3,0..2147483647]", false, {3}},
    };
    for (auto& c : cas) {
        TypeEnsembleCardinal ensemble{99};
        EXPECT_EQ(H::StringToEnsembleCardinal(c.Texte, ensemble), c.Lu) << EnUtf8(c.Texte);
        EXPECT_EQ(ensemble, c.Ensemble) << EnUtf8(c.Texte);
    }
    TypeEnsembleCardinal ensemble;
    // The second range adds no new number and is refused all the same. The first one, a million
    // numbers, stays in the set.
    EXPECT_FALSE(H::StringToEnsembleCardinal(u"[0..999999,0..999999]", ensemble));
    EXPECT_EQ(ensemble.Count(), 1'000'000);

    H::TypeEnsemble petit;
    petit.set(0).set(4).set(5).set(87);
    // 0 is not written, and 87 lies past the bound of 5. The larger bound below lets 87 through.
    EXPECT_EQ(H::TypeEnsembleToString(petit, 5), u"[4..5]");
    EXPECT_EQ(H::TypeEnsembleToString(petit, 200), u"[4..5,87]");
    // The 5 does not limit what is read here: 79 and 80 are kept, and 81 to 90 are dropped.
    EXPECT_EQ(H::StringToTypeEnsemble(u"[4,79..90]", 5), H::TypeEnsemble().set(4).set(79).set(80));
    EXPECT_EQ(H::StringToTypeEnsemble(u"[1,x,1]", 5), H::TypeEnsemble().set(2));
}

TEST(HttpChaine, Domaines) {
    // One character for each of the 52 weeks, week 1 first: three for weeks 1 to 3, then 49 zeros.
    // When reading, missing characters count as 0 and those after the 52nd are ignored.
    EXPECT_EQ(H::TypeDomaineToString({1, 3}), u"101" + Chaine(49, u'0'));
    EXPECT_EQ(H::StringToTypeDomaine(u"1"), TypeDomaine{1});
    EXPECT_EQ(H::StringToTypeDomaine(Chaine(60, u'1')), DomaineAnnee);
    EXPECT_EQ(H::StringCourteToTypeDomaine(H::TypeDomaineToStringCourte({1, 2, 9})), (TypeDomaine{1, 2, 9}));
    // A week out of range discards the whole text, week 1 included, whereas FromString keeps what
    // it has already read.
    EXPECT_EQ(H::StringCourteToTypeDomaine(u"[1,60]"), TypeDomaine());
}

}  // namespace
