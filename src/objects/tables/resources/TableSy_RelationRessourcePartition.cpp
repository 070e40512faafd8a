/*
 * Finds the class of a part by going from its relation to the partition, and from there to
 * NumeroClasse.
 */
#include "objects/tables/resources/TableSy_RelationRessourcePartition.h"

#include "objects/engine/BaseXi.h"
#include "objects/tables/resources/TableSy_Partition.h"

CLASSE_TABLE(TXiRelationRessourcePartition)

Cardinal TXiRelationRessourcePartition::ClasseDeLaPartie(Cardinal APartie) const {
    // A part without a partition ends at an empty record, and so at class 0.
    return Base().Xi<TXiPartition>().GetArticleOuVide(PartitionDeLaRessource(APartie)).NumeroClasse;
}
