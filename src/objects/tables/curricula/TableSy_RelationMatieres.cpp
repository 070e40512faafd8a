/*
 * Works out which subjects can't be placed with a given one, from the pairs that it begins.
 */
#include "objects/tables/curricula/TableSy_RelationMatieres.h"

#include "objects/engine/BaseXi.h"
#include "objects/tables/curricula/TableSy_Matiere.h"

CLASSE_TABLE(TXiRelationMatieres)

TableauCardinal TXiRelationMatieres::MatieresIncompatibles(Cardinal AMatiere) const {
    const TypeMatiere* matiere = Base().Xi<TXiMatiere>().GetArticle(AMatiere);
    if (!matiere)
        return {};
    TableauCardinal matieres = Valeurs(RelationsDeLaMatiere(AMatiere), &TypeRelationMatieres::NumeroMatiere2);
    // A pair (5, 5) puts 5 in its own list; a daily maximum other than 0 takes it out and leaves
    // the others.
    if (matiere->MaxHeuresJour)
        std::erase(matieres, AMatiere);
    return matieres;
}
