/*
 * Checks the ordered list that allows duplicates: searching, inserting, moving, removing, sorting
 * and access by position, negative positions counting from the end. Several cases pass the list,
 * or one of its own elements, as the argument of a call that changes it, and the last one changes
 * the list while looping over it.
 */
#include "foundation/containers/Liste.h"

#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;

// A failed search returns the complement of the count, -(3 + 1) = -4 here, and -1 only for an
// empty list. Callers must therefore test for a negative result, not for -1.
TEST(Liste, UneValeurAbsenteDonneLeComplementDuNombre) {
    TypeListeCardinal liste{7, 1, 7};
    EXPECT_EQ(liste.IndexOf(9), -4);
    EXPECT_EQ(liste.LastIndexOf(9), -4);
    EXPECT_EQ(TypeListeCardinal().IndexOf(9), -1);
    Integer position = 0;
    EXPECT_FALSE(liste.Find(9, position));
    EXPECT_EQ(position, -4);

    EXPECT_EQ(liste.IndexOf(7, 1), 2);
    EXPECT_EQ(liste.IndexOf(1, -1), -4);
    // The bound -1 leaves out the last element, so the 7 at position 2 is passed over.
    EXPECT_EQ(liste.LastIndexOf(7, -1), 0);
}

// Position -1 inserts before the last element, not after it; appending takes the count itself, and
// anything beyond throws.
TEST(Liste, Inserer) {
    struct {
        Integer Position;
        TypeListeCardinal Resultat;
    } cas[] = {{-1, {1, 2, 9, 3}}, {3, {1, 2, 3, 9}}, {0, {9, 1, 2, 3}}};
    for (auto& c : cas) {
        TypeListeCardinal une{1, 2, 3}, plusieurs = une;
        une.Insert(c.Position, 9);
        EXPECT_EQ(une, c.Resultat) << c.Position;
        plusieurs.Insert(c.Position, TypeListeCardinal{9});
        EXPECT_EQ(plusieurs, c.Resultat) << c.Position;
    }

    TypeListeCardinal liste{1, 2};
    // The source is the list itself, then one of its elements, so the values must survive any move
    // of the storage as it grows.
    liste.Append(liste);
    liste.Append(liste[1]);
    EXPECT_THAT(liste, ElementsAre(1, 2, 1, 2, 2));
    EXPECT_THAT((TypeListeCardinal{1, 2} + TypeListeCardinal{2}), ElementsAre(1, 2, 2));
    EXPECT_THROW(liste.Insert(6, 0), ERangeError);
}

// Candidates are compared with the list as it was before the call, not with each other, so both 9s
// get in. They are added in sorted order: 5 and 4 arrive as 4, 5.
TEST(Liste, AjouterSansDoublonNeRegardeQueLaListeDAvant) {
    TypeListeCardinal liste{7, 3};
    liste.AddNoDup({5, 3, 3, 4});
    EXPECT_THAT(liste, ElementsAre(7, 3, 4, 5));
    liste.AddNoDup({9, 9});
    EXPECT_THAT(liste, ElementsAre(7, 3, 4, 5, 9, 9));
}

TEST(Liste, Deplacer) {
    TypeListeString liste{u"a", u"b", u"c"};
    // The target is the element's position once the move is done, so "a" ends at 2.
    liste.MovePos(0, 2);
    EXPECT_THAT(liste, ElementsAre(u"b", u"c", u"a"));
    liste.MovePos(2, 1);
    EXPECT_THAT(liste, ElementsAre(u"b", u"a", u"c"));
}

TEST(Liste, Retirer) {
    TypeListeCardinal liste{7, 1, 7, 2, 7};
    EXPECT_EQ(liste.RemoveOnce(9), -6);
    // Searches from the end and returns the position removed; the next call takes the first 7
    // instead.
    EXPECT_EQ(liste.RemoveOnce(7, true), 4);
    EXPECT_EQ(liste.RemoveOnce(7), 0);
    EXPECT_THAT(liste, ElementsAre(1, 7, 2));
    liste.RemoveEvery({1, 7, 7});
    EXPECT_THAT(liste, ElementsAre(2));
    liste.RemoveEvery(liste);
    EXPECT_EQ(liste.Count(), 0);

    liste = {7, 1, 7};
    // The argument refers to an element that the call itself removes, yet both 7s must go.
    EXPECT_EQ(liste.RemoveAll(liste[0]), 2);
    EXPECT_THAT(liste, ElementsAre(1));

    TypeListeString lettres{u"a", u"b", u"c", u"d", u"e"}, desordre = lettres;
    lettres.Delete({1, 3});
    EXPECT_THAT(lettres, ElementsAre(u"a", u"c", u"e"));
    // Positions refer to the list before the call and are expected in ascending order: given as 3
    // then 1, only "d" goes and "b" stays.
    desordre.Delete({3, 1});
    EXPECT_THAT(desordre, ElementsAre(u"a", u"b", u"c", u"e"));
}

TEST(Liste, Trier) {
    TypeListeInteger liste{30, -1, 20};
    // Returns the positions in sorted order and leaves the list alone. ApplyIndex then rebuilds
    // the list from such positions, and repeating one duplicates its element.
    EXPECT_THAT(liste.GetSort(), ElementsAre(1, 2, 0));
    EXPECT_THAT(liste, ElementsAre(30, -1, 20));
    liste.ApplyIndex({1, 2, 0, 0});
    EXPECT_THAT(liste, ElementsAre(-1, 20, 30, 30));
    // A negative result puts a before b, so b - a sorts downwards.
    liste.SortInPlace([](Integer a, Integer b) { return b - a; });
    EXPECT_THAT(liste, ElementsAre(30, 30, 20, -1));

    TypeListeString textes{u"a", u"C", u"B"};
    textes.SortInPlace();
    EXPECT_THAT(textes, ElementsAre(u"B", u"C", u"a"));
}

TEST(Liste, LireEtEcrireParPosition) {
    TypeListeCardinal liste{1, 2, 3};
    liste[-1] = 9;
    EXPECT_THAT(std::vector<Cardinal>(liste.Rev().begin(), liste.Rev().end()), ElementsAre(9, 2, 1));
    EXPECT_THROW(liste[3] = 0, ERangeError);
    // Sets the count, and so also shortens: the third element is dropped.
    liste.Grow(2);
    EXPECT_THAT(liste, ElementsAre(1, 2));
}

TEST(Liste, UneBoucleVoitLaListeDeSonDebut) {
    TypeListeString liste = {u"un texte trop long pour tenir sur place", u"b"};
    // The walk keeps the two texts present at the start. The second turn still reads "b" although
    // position 1 now holds "c", and the appended elements aren't visited. The long text must stay
    // readable while appending may move the list's storage.
    for (const Chaine& texte : liste) {
        liste[1] = u"c";
        liste.Append(texte);
    }
    EXPECT_EQ(liste, (TypeListeString{liste[0], u"c", liste[0], u"b"}));
}

}  // namespace
