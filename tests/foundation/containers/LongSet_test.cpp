/*
 * Checks sets of numbers kept as bits in arrays of 32-bit words, where member n is bit n mod 32 of
 * word n / 32. Ranges are filled across a word boundary, the set operations run from one table of
 * function pointers, and one-word sets are converted to a number and to text. Sizes are given in
 * bits but rounded up to whole words.
 */
#include "foundation/containers/LongSet.h"

#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;
using Methodes = TMethodesBitSet;

TEST(LongSet, LesMembresSontLesBitsDesMots) {
    Cardinal ensemble[2] = {7, 7};
    // Fill replaces the old content: the sevens vanish, bits 30 and 31 give 0xC0000000, and 32 and
    // 33 give 3 in the second word.
    Methodes::Fill(30, 33, ensemble, 64);
    EXPECT_THAT(ensemble, ElementsAre(0xC0000000, 3));
    EXPECT_EQ(Methodes::FirstBit(ensemble), 30u);
    EXPECT_EQ(Methodes::LastBit(ensemble), 33u);
    EXPECT_EQ(Methodes::BitCount(ensemble, 33), 4u);
    // 32 bits need one word and 33 need two, so this count misses members 32 and 33.
    EXPECT_EQ(Methodes::BitCount(ensemble, 32), 2u);

    Methodes::IncludeOrExcludeBit(true, 35, ensemble);
    Methodes::IncludeOrExcludeBit(false, 32, ensemble);
    EXPECT_TRUE(Methodes::BitIsIncluded(35, ensemble));
    EXPECT_FALSE(Methodes::BitIsIncluded(32, ensemble));

    // Reversed bounds give the empty set, whose first and last bits are both reported as 0, so
    // only IsEmpty tells it from a set holding just 0.
    Methodes::Fill(5, 3, ensemble, 64);
    EXPECT_TRUE(Methodes::IsEmpty(ensemble, 64));
    EXPECT_EQ(Methodes::FirstBit(ensemble), 0u);
    EXPECT_EQ(Methodes::LastBit(ensemble), 0u);
}

TEST(LongSet, LesOperationsVontMotParMot) {
    using Mots = std::array<Cardinal, 3>;
    const Mots a{0b1100, 1, 9}, b{0b1010, 1, 9};
    struct {
        void (*Operation)(Methodes::VueMots, Methodes::VueMots, Methodes::Mots, Cardinal);
        Cardinal Premier, Second;
    } cas[] = {{Methodes::DoUnionWith, 0b1110, 1},
               {Methodes::SubstractWith, 0b0100, 0},
               {Methodes::DoIntersectionWith, 0b1000, 1},
               {Methodes::DoXORWith, 0b0110, 0}};
    for (auto& c : cas) {
        Mots resultat{a[0], a[1], 5};
        // The result is also the first operand, so the operation must work in place; 33 bits cover
        // two words and the third keeps its 5.
        c.Operation(resultat, b, resultat, 33);
        EXPECT_THAT(resultat, ElementsAre(c.Premier, c.Second, 5));
    }

    const Mots vide{}, partie{0b0100, 0, 0};
    EXPECT_TRUE(Methodes::IsSubsetOf(vide, a, 96) && Methodes::IsSubsetOf(a, a, 96));
    EXPECT_TRUE(Methodes::IsSubsetOf(partie, a, 96) && !Methodes::IsSubsetOf(a, partie, 96));
    EXPECT_TRUE(Methodes::IntersectWith(a, partie, 96) && !Methodes::IntersectWith(b, partie, 96));
    EXPECT_TRUE(Methodes::IsEqualTo(a, a, 96) && !Methodes::IsEqualTo(a, b, 96));
}

TEST(LongSet, EnsemblesDeTrenteDeuxMembres) {
    EXPECT_EQ(Methodes::BitSetEnCardinal(BitSet().set(0).set(31)), 2147483649);
    struct {
        Cardinal Bits;
        const Char* Texte;
    } cas[] = {
        {0, u"[]"}, {0b100111, u"[0..2,5]"}, {0x80000000, u"[31]"}, {0xFFFFFFFF, u"[0..31]"}, {0b11000, u"[3..4]"}};
    // Two neighbours already form a range, and the full word has a run that ends only at bit 31.
    for (auto& c : cas)
        EXPECT_EQ(Methodes::TraceDebug(Methodes::CardinalEnBitSet(c.Bits)), c.Texte);
}

}  // namespace
