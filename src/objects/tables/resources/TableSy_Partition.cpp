/*
 * Sorts the partitions of a class by genre and labels them, both by whether Nom is empty.
 */
#include "objects/tables/resources/TableSy_Partition.h"

#include "platform/text/Format.h"

CLASSE_TABLE(TXiPartition)

TEXTE_TRADUISIBLE(TableSy_Partition, Partitions, u"Partitions");

TableauCardinal TXiPartition::PartitionsDeLaClasseDeGenre(Cardinal AClasse, TypeGenreRessource AGenre) const {
    return Selectionner(PartitionsDeLaClasse(AClasse), [&](const TypePartition& APartition) {
        // Each partition stands for either Option or TD, so any other AGenre, such as Salle, gives
        // an empty list.
        return AGenre == (APartition.Nom.empty() ? Option : TD);
    });
}

Chaine TXiPartition::LibellePartition(Cardinal APartition) const {
    const TypePartition* partition = GetArticle(APartition);
    // An unknown number gives an empty text, not the label of the options.
    if (!partition)
        return {};
    return partition->Nom.empty() ? RS_Partitions.Texte() : partition->Nom;
}
