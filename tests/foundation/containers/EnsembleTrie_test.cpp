/*
 * Checks the sorted set without duplicates: adding, searching, slicing by position, set algebra
 * and ordering. It also covers two less visible promises: a described field of this type can be
 * handled as a plain list through its type description, and a loop keeps walking the elements
 * present when it began, whatever its body does to the set.
 */
#include "foundation/containers/EnsembleTrie.h"

#include <gmock/gmock.h>

// Gives the set a place as a described field, so that it can be looked up by name and reached
// through generic list operations.
struct TypeModele {
    Cardinal Ident = 0;
    TypeEnsembleInteger Voeux;
};
DECRIRE(TypeModele, Ident, Voeux)

namespace {

using testing::ElementsAre;

TEST(EnsembleTrie, UnAjoutGardeLOrdreSansDoublon) {
    TypeEnsembleCardinal ensemble;
    EXPECT_TRUE(ensemble.Add(5));
    EXPECT_TRUE(ensemble.Add(1));
    EXPECT_TRUE(ensemble.Add(3));
    EXPECT_FALSE(ensemble.Add(3));
    EXPECT_THAT(ensemble, ElementsAre(1, 3, 5));

    TypeEnsembleCardinal copie = ensemble;
    // Counts what really changed: 9 and 4 are new, 3 is already there and the second 9 is a
    // duplicate. Remove counts likewise and passes over the absent 2.
    EXPECT_EQ(ensemble.Add({9, 3, 4, 9}), 2);
    EXPECT_EQ(ensemble.Remove({1, 2, 5}), 2);
    EXPECT_TRUE(ensemble.Remove(9));
    EXPECT_FALSE(ensemble.Remove(9));
    EXPECT_THAT(ensemble, ElementsAre(3, 4));
    EXPECT_THAT(copie, ElementsAre(1, 3, 5));
}

TEST(EnsembleTrie, UneRechercheDonneLaPlace) {
    TypeEnsembleCardinal ensemble{1, 3, 5};
    struct {
        Cardinal Valeur;
        bool Presente;
        Integer Position;
    } cas[] = {{0, false, 0}, {1, true, 0}, {4, false, 2}, {5, true, 2}, {9, false, 3}};
    for (auto& c : cas) {
        Integer position = -1;
        EXPECT_EQ(ensemble.FindPos(c.Valeur, position), c.Presente) << c.Valeur;
        EXPECT_EQ(position, c.Position) << c.Valeur;
        EXPECT_EQ(ensemble.Contains(c.Valeur), c.Presente) << c.Valeur;
    }
    EXPECT_FALSE(TypeEnsembleCardinal().Contains(0));
}

TEST(EnsembleTrie, LesPositionsNegativesPartentDeLaFin) {
    TypeEnsembleCardinal ensemble{1, 3, 5, 7};
    EXPECT_EQ(ensemble[-1], 7u);
    EXPECT_THROW(ensemble[4], ERangeError);
    EXPECT_THROW(ensemble[-5], ERangeError);
    // The end is excluded, and an end of 0 means up to the last element. So (-2, 0) gives the last
    // two, while (1, -1) stops before the last.
    EXPECT_THAT(ensemble.GetItems(-2, 0), ElementsAre(5, 7));
    EXPECT_THAT(ensemble.GetItems(1, -1), ElementsAre(3, 5));
    EXPECT_THAT(ensemble.Extract([](Cardinal n) { return n > 3; }), ElementsAre(5, 7));

    EXPECT_EQ(ensemble.Delete(-1), 7u);
    EXPECT_THROW(ensemble.Delete(3), ERangeError);
    // An empty range at the very end is accepted, whereas deleting the single position 3 just
    // above throws.
    ensemble.Delete(3, 3);
    EXPECT_EQ(ensemble.Count(), 3);
    ensemble.Delete(1, 0);
    EXPECT_THAT(ensemble, ElementsAre(1));
}

TEST(EnsembleTrie, LesOperateurs) {
    const TypeEnsembleCardinal vide, a{1, 2}, b{2, 3};
    EXPECT_THAT(a + b, ElementsAre(1, 2, 3));
    EXPECT_THAT(a - b, ElementsAre(1));
    EXPECT_THAT(a * b, ElementsAre(2));
    EXPECT_THAT(a ^ b, ElementsAre(1, 3));
    EXPECT_TRUE(a.Intersects(b));
    EXPECT_FALSE(a.Intersects({3, 4}));

    // The comparisons express inclusion, not order: < demands a strictly larger set, and with {1,
    // 2} and {2, 3} neither <= holds.
    EXPECT_TRUE(vide <= vide && vide < a && a <= a && a < a + b && a + b > b);
    EXPECT_FALSE(a < a || a <= b || b <= a || a == b || vide > vide);
    EXPECT_TRUE(a.IsEqual({1, 2}));
    // The values are compared in the order given, without being sorted first.
    EXPECT_FALSE(a.IsEqual({2, 1}));

    using E = TypeEnsembleCardinal;
    // Compares sizes first, returning their difference: 2 - 1 = 1 here and 0 - 3 = -3 below. At
    // equal size the first differing element decides.
    EXPECT_EQ(E::CompareTotal(a, E{9}), 1);
    EXPECT_EQ(E::CompareTotal(E{1, 5}, b), -1);
    EXPECT_EQ(E::CompareTotal(vide, E{4, 5, 6}), -3);
    EXPECT_EQ(E::CompareTotal(a, a), 0);
}

TEST(EnsembleTrie, ChaqueElementASonOrdre) {
    // The largest Cardinal must come last, which a comparison by signed value or by subtraction
    // would get wrong.
    EXPECT_THAT((TypeEnsembleCardinal{4294967295, 0}), ElementsAre(0u, 4294967295));
    EXPECT_THAT((TypeEnsembleInteger{0, -1}), ElementsAre(-1, 0));
    EXPECT_THAT((TypeEnsembleString{u"abc", u"a", u"B", u"", u"ab", u"A", u"a"}),
                ElementsAre(u"", u"A", u"B", u"a", u"ab", u"abc"));
    TypeEnsembleString deux;
    deux.Add({u"b", u"a"});
    EXPECT_THAT(deux, ElementsAre(u"a", u"b"));
}

TEST(EnsembleTrie, UnChampDecritSeLitCommeUneListe) {
    TypeModele modele{.Ident = 7, .Voeux = {4, 2}};
    ChampTrouve champ = ChercherChamp(Decrit<TypeModele>::Type, "Voeux");
    ASSERT_TRUE(champ.Type && champ.Type->Liste);
    const OperationsListe& liste = *champ.Type->Liste;
    EXPECT_EQ(champ.Type->Element, TypeDe<Integer>());
    EXPECT_EQ(liste.Nombre(&modele.Voeux), 2u);
    // Writes straight into the storage, without the sorting done by Add. The value 9 keeps the
    // order only because it exceeds the 4 before it.
    static_cast<Integer*>(liste.Redimensionner(&modele.Voeux, 3))[2] = 9;
    EXPECT_THAT(modele.Voeux, ElementsAre(2, 4, 9));
}

TEST(EnsembleTrie, UneBoucleVoitLEnsembleDeSonDebut) {
    TypeEnsembleCardinal ensemble = {10, 20, 30};
    TableauCardinal vus;
    for (Cardinal valeur : ensemble) {
        vus.push_back(valeur);
        // Adds 0 to 99 while the loop runs. It must still visit just 10, 20 and 30, and the set
        // ends with 100 elements, since those three are within the range.
        for (Cardinal i = 0; i < 100; ++i)
            ensemble.Add(i);
    }
    TypeEnsembleCardinal copie = ensemble;
    for (Cardinal valeur : ensemble.Rev()) {
        // Clearing on the first turn doesn't stop the walk: all 100 values are still seen, from 99
        // down, which gives 103 with the first three.
        ensemble.Clear();
        vus.push_back(valeur);
    }
    EXPECT_EQ(TableauCardinal(vus.begin(), vus.begin() + 5), (TableauCardinal{10, 20, 30, 99, 98}));
    EXPECT_EQ(vus.size(), 103u);
    EXPECT_EQ(copie.Count(), 100);
}

}  // namespace
