/*
 * Prepares new links and finds the link between two given resources. The pair is ordered: a link
 * from a group to a class is found with the group first, not the other way round.
 */
#include "objects/tables/resources/TableSy_RelationRessources.h"

#include "foundation/values/Mathematique.h"
#include "objects/engine/BaseXi.h"
#include "objects/tables/resources/TableSy_Ressource.h"

CLASSE_TABLE(TXiRelationRessources)

void TXiRelationRessources::ViderContenu(TypeRelationRessources& ARecord) const {
    // Minus infinity rather than the 0 of the struct, which could fall in the midst of real sort
    // values.
    constexpr Integer sansTri = -Infini<Integer>;
    // Replaces the whole record: what isn't named here, such as both resource numbers, goes back
    // to its default.
    ARecord = {
        .ValeurTriRessource4 = sansTri,
        .ValeurTriRessource3 = sansTri,
        .ValeurTriRessource2 = sansTri,
        .ValeurTriRessource = sansTri,
        .EstExtrait = true,
        .EstVisualisable = true,
    };
}

Cardinal TXiRelationRessources::RelationEntreRessources(TypeGenreRessource AGenre1, Cardinal ARessource1,
                                                        TypeGenreRessource AGenre2, Cardinal ARessource2) const {
    return ParRessources12.Chercher({.GenreRessource1 = AGenre1,
                                     .NumeroRessource1 = ARessource1,
                                     .GenreRessource2 = AGenre2,
                                     .NumeroRessource2 = ARessource2});
}

Cardinal TXiRelationRessources::RelationDesRessources(Cardinal ARessource1, Cardinal ARessource2) const {
    const TXiRessource& ressources = Base().Xi<TXiRessource>();
    // A number without a record has the genre Salle here, so the search then runs with that genre.
    return RelationEntreRessources(ressources.GenreRessource(ARessource1), ARessource1,
                                   ressources.GenreRessource(ARessource2), ARessource2);
}
