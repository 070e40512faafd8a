/*
 * Checks that TPile gives back the last value first and a TStockage built with false gives back
 * the first one first.
 */
#include "foundation/containers/Stockage.h"

#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;

std::vector<Integer> ToutExtraire(TStockage& AStockage) {
    std::vector<Integer> valeurs;
    while (AStockage.Encore())
        valeurs.push_back(AStockage.Extraire());
    return valeurs;
}

TEST(Stockage, PileEtFile) {
    TPile pile;
    TStockage file(false);
    for (Integer valeur : {1, 2, 3})
        pile.Add(valeur);
    file.Add(pile);
    // Adding a store to itself must stop at the three values it had, and neither Add empties its
    // source.
    file.Add(file);
    EXPECT_EQ(file.Len(), 6u);
    EXPECT_THAT(ToutExtraire(file), ElementsAre(1, 2, 3, 1, 2, 3));
    EXPECT_THAT(ToutExtraire(pile), ElementsAre(3, 2, 1));
    EXPECT_EQ(pile.Extraire(), 0);
}

}  // namespace
