/*
 * Checks that default slots set on one block reach its pair, which gives them out sorted and by
 * kind of resource: those of PromotionVoeu are read back through Classe.
 */
#include "objects/parameters/ParametresSy_IndispoParDefaut.h"

#include <gmock/gmock.h>

#include "TemoinDeBloc.h"

namespace {

using testing::ElementsAre;

TEST(ParametresIndispoParDefaut, UnChangementArriveChezLePair) {
    TParametresIndispoParDefaut bloc, pair;
    auto temoin = CreerUnique<TTemoinDeBloc>(bloc);
    temoin->Pair = &pair;
    bloc.EnseignantIndispo = {19, 0, 1};
    bloc.PromotionVoeu = {4};
    EXPECT_THAT(pair.IndisponibilitesParDefaut(Professeur), ElementsAre(0, 1, 19));
    EXPECT_THAT(pair.IndisponibilitesParDefaut(Classe), ElementsAre());
    EXPECT_THAT(pair.VoeuxParDefaut(Classe), ElementsAre(4));
    EXPECT_THAT(pair.VoeuxParDefaut(Salle), ElementsAre());

    temoin->Entendu();
    // The same set is sent again: here an equal value isn't held back.
    bloc.PromotionVoeu = {4};
    bloc.EnseignantIndispo = {};
    EXPECT_THAT(temoin->Entendu(), ElementsAre("copie", "envoi 3", "copie", "envoi 0"));
    EXPECT_THAT(pair.EnseignantIndispo.Get(), ElementsAre());
}

}  // namespace
