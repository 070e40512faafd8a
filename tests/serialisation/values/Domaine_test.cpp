/*
 * Exercises a set of week numbers held as bits in 64-bit form: its operators, orders, text and
 * stream formats. Weeks 1 to 52 make up the year, but a few bits outside it can be stored too.
 * Operators and the main order ignore those bits, whereas the stream and some of the queries keep
 * them, so two domains may be equal and still differ in EnBits.
 */
#include "serialisation/values/Domaine.h"

#include <gtest/gtest.h>

#include "platform/text/Texte.h"
#include "serialisation/formatters/BinaryFormatter.h"
#include "serialisation/types/AttributsType.h"

namespace {

TEST(Domaine, LesOperateursNeVoientQueLesSemaines) {
    constexpr TypeDomaine a{1, 3, 52}, b{3, 4};
    EXPECT_EQ(a + b, (TypeDomaine{1, 3, 4, 52}));
    EXPECT_EQ(a - b, (TypeDomaine{1, 52}));
    EXPECT_EQ(a * b, TypeDomaine{3});
    EXPECT_TRUE(a * b <= a && a >= a * b && !(a <= b));
    EXPECT_FALSE(a.EstDisjoint(b));

    // Bits 0 and 53 to 55 are stored all the same.
    constexpr TypeDomaine vide, horsAnnee{0, 54, 56};
    // horsAnnee really holds 0 and 54, while 56 was dropped. It equals the empty domain because
    // neither is a week of the year, although EstVide and Contient do see them.
    EXPECT_EQ(horsAnnee, vide);
    EXPECT_EQ((horsAnnee + vide).EnBits(), 0u);
    EXPECT_TRUE(horsAnnee <= vide && horsAnnee.EstDisjoint(horsAnnee));
    EXPECT_EQ(horsAnnee.NombreSemaines(), 0);
    EXPECT_EQ(horsAnnee.DerniereSemaine(), 0u);
    EXPECT_EQ(horsAnnee.begin(), horsAnnee.end());
    EXPECT_FALSE(horsAnnee.EstVide());
    EXPECT_TRUE(horsAnnee.Contient(0) && horsAnnee.Contient(54) && !horsAnnee.Contient(56) && !horsAnnee.Contient(64));
    // This query passes over 0 but not over 54, whereas DerniereSemaine above answers 0 for the
    // same domain.
    EXPECT_EQ(horsAnnee.PremiereSemaine(), 54u);
    EXPECT_EQ(horsAnnee.ToDynArray(), std::vector<Integer>{54});
}

TEST(Domaine, Intervalles) {
    // Bounds are cut to the weeks of the year: 0..1 leaves only bit 1, worth 2, and 52..4000000000
    // leaves only bit 52. 3..5 gives 8 + 16 + 32 = 0x38. A reversed range adds nothing.
    struct {
        Cardinal Debut, Fin;
        UInt64 Bits;
    } cas[] = {
        {3, 5, 0x38}, {1, 52, TypeDomaine::Masque},         {5, 3, 0},
        {0, 1, 2},    {52, 4'000'000'000, UInt64(1) << 52}, {63, 64, 0},
        {64, 99, 0},
    };
    for (auto& c : cas) {
        TypeDomaine domaine;
        domaine.AjouterIntervalle(c.Debut, c.Fin);
        EXPECT_EQ(domaine.EnBits(), c.Bits) << c.Debut << ".." << c.Fin;
    }
}

TEST(Domaine, LesTroisOrdres) {
    // {1, 52} against {2} separates the orders: the first places it after, the other two before.
    // {0, 5} against {5} differs only for the third, which looks at stored bits.
    struct {
        TypeDomaine A, B;
        Integer Ordre, Compat, Stockes;
    } cas[] = {
        {{1}, {2}, -1, -1, 1},   {{1, 52}, {2}, 1, -1, -1}, {{2, 5}, {2, 5}, 0, 0, 0},
        {{0, 5}, {5}, 0, 0, -1}, {{}, {7}, -1, 1, 1},
    };
    for (auto& c : cas) {
        EXPECT_EQ(ComparerDomaines(c.A, c.B), c.Ordre);
        EXPECT_EQ(ComparerDomainesCompat(c.A, c.B), c.Compat);
        EXPECT_EQ(ComparerDomainesStockes(c.A, c.B), c.Stockes);
        EXPECT_EQ(Attributs_TypeDomaine.Comparateur(&c.B, &c.A), -c.Ordre);
    }
    // The result is not reduced to a sign, so callers should test it against zero and not against
    // -1.
    EXPECT_EQ(TypeDomaine::Comparer({1}, {2}), -2);
}

TEST(Domaine, TexteEcritEtRelu) {
    for (VueChaine texte : {u"[]", u"[3..4]", u"[52]", u"[1..52]", u"[1..5,7,9..10]"}) {
        // Starts with week 17 to show that reading replaces the old content.
        TypeDomaine domaine{17};
        EXPECT_TRUE(domaine.FromString(texte));
        EXPECT_EQ(domaine.ToString(), texte);
    }
    // ToString writes two weeks in a row as a range, as in [3..4], whereas this representation
    // lists them.
    constexpr TypeDomaine suite{1, 2, 40};
    EXPECT_EQ(Attributs_TypeDomaine.StringRepr->ToStringRepr(&suite), u"[1,2,40]");

    // Reading stops at the first bad item and keeps what came before: [1..5,60] fails but leaves 1
    // to 5. A trailing comma or a space before a number is accepted, a space after it is not. A
    // reversed range is valid and empty.
    struct {
        VueChaine Texte;
        bool Lu;
        TypeDomaine Domaine;
    } cas[] = {
        {u"[7,1..5,10,9]", true, {1, 2, 3, 4, 5, 7, 9, 10}},
        {u"[3,]", true, {3}},
        {u"[ 2]", true, {2}},
        {u"[5..3]", true, {}},
        {u"[1..5,60]", false, {1, 2, 3, 4, 5}},
        {u"[4,0..3]", false, {4}},
        {u"[2 ]", false, {}},
        {u"[1,,2]", false, {1}},
        {u"[1..2..3]", false, {}},
        {u"1..5", false, {}},
        {u"[1] ", false, {}},
        {u"[", false, {}},
        {u"", false, {}},
    };
    for (auto& c : cas) {
        TypeDomaine domaine;
        EXPECT_EQ(domaine.FromString(c.Texte), c.Lu) << EnUtf8(c.Texte);
        EXPECT_EQ(domaine, c.Domaine) << EnUtf8(c.Texte);
    }
}

TEST(Domaine, HuitOctetsDansUnFlux) {
    auto formatter = CreerUnique<TBinaryFormatter>(std::make_unique<TFluxMemoire>());
    TypeDomaine ecrit{0, 1, 8, 52, 54}, lu;
    auto serialiser = GetSerialiseurType(TypeDe<TypeDomaine>());
    EXPECT_EQ(serialiser(mSerialise, &ecrit, *formatter), 8);
    auto& flux = static_cast<TFluxMemoire&>(formatter->GetStream());
    // Week n sits in byte n / 8 at bit n % 8: 0 and 1 give 0x03, 8 gives 0x01 in the next byte,
    // and 52 and 54 give 0x10 + 0x40 = 0x50 in the seventh.
    EXPECT_EQ(flux.Contenu(), (Octets{0x03, 0x01, 0, 0, 0, 0, 0x50, 0}));
    flux.DefinirPosition(0);
    EXPECT_EQ(serialiser(mDeserialise, &lu, *formatter), 8);
    // Compares the bits because == would overlook the loss of 0 and 54.
    EXPECT_EQ(lu.EnBits(), ecrit.EnBits());
}

}  // namespace
