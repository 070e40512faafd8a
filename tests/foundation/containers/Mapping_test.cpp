/*
 * Checks mappings whose keys are listed in ascending order whatever the order of insertion.
 * Reading an absent key gives a default without creating it, and values may be numbers, lists or
 * sets. Deletion, reuse, copying and sorting by value are all seen through the key and value
 * lists.
 */
#include "foundation/containers/Mapping.h"

#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;

TEST(Mapping, UneCleResteMemeALaValeurNulle) {
    MappingStringObject<int> objets;
    MappingCardinalInteger mapping;
    for (Cardinal cle : {5u, 1u, 3u})
        mapping.SetValue(cle, Integer(cle) * 10);
    mapping.SetValue(3, 0);
    EXPECT_THAT(mapping.Keys(), ElementsAre(1, 3, 5));
    EXPECT_TRUE(mapping.HasKey(3));
    // The read comes before HasKey on purpose: it must not add key 9.
    EXPECT_EQ(mapping.GetValue(9), 0);
    EXPECT_FALSE(mapping.HasKey(9));
    EXPECT_EQ(objets.GetValue(u"absent"), nullptr);

    Integer valeur = 7;
    EXPECT_FALSE(mapping.TryGetValue(9, valeur));
    EXPECT_EQ(valeur, 7);
    EXPECT_TRUE(mapping.TryGetValue(5, valeur));
    EXPECT_EQ(valeur, 50);
}

TEST(Mapping, UnePlaceLibereeResert) {
    MappingCardinalCardinal mapping, copie;
    for (Cardinal cle = 0; cle < 5; ++cle)
        mapping.SetValue(cle, cle);
    copie = mapping;
    mapping.DelKey(1);
    mapping.DelKey(3);
    // Deleting 3 again must change nothing; a place released twice could end up shared by two of
    // the three keys set next.
    mapping.DelKey(3);
    mapping.SetValue(9, 90);
    mapping.SetValue(1, 10);
    mapping.SetValue(7, 70);
    EXPECT_THAT(mapping.Keys(), ElementsAre(0, 1, 2, 4, 7, 9));
    EXPECT_THAT(mapping.Values(), ElementsAre(0, 10, 2, 4, 70, 90));
    // The index is the rank in key order: 0, 1 and 2 come before 4.
    EXPECT_EQ(mapping.IndexOf(4), 3);
    EXPECT_EQ(mapping.IndexOf(3), -1);
    EXPECT_THAT(copie.Values(), ElementsAre(0, 1, 2, 3, 4));
}

TEST(Mapping, LOrdreDesValeurs) {
    MappingIntegerInteger mapping;
    for (auto [cle, valeur] : {std::pair{1, 5}, {2, -3}, {3, 5}})
        mapping.SetValue(cle, valeur);
    EXPECT_THAT(mapping.Keys(true), ElementsAre(2, 1, 3));
    // Descending is the exact reverse of ascending, so the keys 1 and 3, tied on value 5, swap
    // too.
    EXPECT_THAT(mapping.Keys(true, true), ElementsAre(3, 1, 2));
    EXPECT_THAT(mapping.Values(false, true), ElementsAre(5, -3, 5));
    Integer cle = 0;
    // Both 1 and 3 hold 5; the lowest key is given.
    EXPECT_TRUE(mapping.HasValue(5, cle));
    EXPECT_EQ(cle, 1);
    EXPECT_FALSE(mapping.HasValue(4));

    MappingCardinalListeCardinal listes;
    listes.SetValue(1, {1, 2});
    listes.SetValue(2, {9});
    // The shorter list comes first; comparing element by element would put {1, 2} before {9}.
    EXPECT_THAT(listes.Keys(true), ElementsAre(2, 1));
}

TEST(Mapping, DesListesSousChaqueCle) {
    MappingCardinalListeCardinal listes;
    MappingCardinalEnsembleCardinal ensembles;
    for (Cardinal valeur : {8, 2, 8}) {
        listes.AddTo(4, valeur);
        ensembles.AddTo(4, valeur);
    }
    // A list keeps order and duplicates, while a set sorts its elements and holds 8 once.
    EXPECT_THAT(listes.GetItems(4), ElementsAre(8, 2, 8));
    EXPECT_THAT(ensembles.GetItems(4), ElementsAre(2, 8));
    EXPECT_THAT(listes.GetItems(5), ElementsAre());
    EXPECT_TRUE(ensembles.Contains(4, 8));
    EXPECT_FALSE(ensembles.Contains(5, 8));

    TypeListeCardinal liste{1};
    // A failed read empties the list, whereas a failed read into an Integer leaves the variable as
    // it was.
    EXPECT_FALSE(listes.TryGetValue(5, liste));
    EXPECT_EQ(liste.Count(), 0);
}

TEST(Mapping, UneCleOuUnElementPeutVenirDuMappingLuiMeme) {
    MappingCardinalCardinal suivants;
    MappingCardinalListeCardinal listes;
    suivants.SetValue(0, 1);
    listes.AddTo(0, 7u);
    for (Cardinal i = 0; i < 100; ++i) {
        // The key is read from the mapping that is about to grow, so it must survive any move of
        // the storage. With i = 0 the value 1 becomes the key of 2, and so on up to key 100
        // holding 101.
        suivants.SetValue(suivants.GetValue(i), i + 2);
        listes.AddTo(i + 1, listes.KeyOfIndex(Integer(i)));
    }
    EXPECT_EQ(suivants.GetValue(100), 101u);
    EXPECT_EQ(listes.GetItems(100), TableauCardinal{99});
}

}  // namespace
