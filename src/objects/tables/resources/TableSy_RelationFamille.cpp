/*
 * Gathers the sub-families of an element from its relations, dropping repeats.
 */
#include "objects/tables/resources/TableSy_RelationFamille.h"

CLASSE_TABLE(TXiRelationFamille)

TableauCardinal TXiRelationFamille::SousFamillesDeLElement(Cardinal AElement, TypeGenreFamilles AGenre) const {
    TableauCardinal sousFamilles;
    for (Cardinal relation : RelationsDeLElement(AElement, AGenre)) {
        // Read without a test for null, since the number has just come from an index of this
        // table.
        Cardinal sousFamille = GetArticle(relation)->NumeroSousFamille;
        // Relations to sub-families 7, 3 and 7 give 7, 3.
        if (!std::ranges::count(sousFamilles, sousFamille))
            sousFamilles.push_back(sousFamille);
    }
    return sousFamilles;
}
