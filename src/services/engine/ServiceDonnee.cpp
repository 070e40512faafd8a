#include "services/engine/ServiceDonnee.h"

#include "objects/tables/resources/TableSy_Partition.h"
#include "objects/tables/resources/TableSy_RelationRessourcePartition.h"

TypeRappel TServiceDonnee::MarquerCours(Boolean TypeCours::*AMarque, Boolean AValeur) {
    return [=, this] {
        Base().Xi<TXiCours>().Courant.Contenu.*AMarque = AValeur;
        EnregistrerModificationCoursCourant();
        return false;
    };
}

void TServiceDonnee::RecolorerPartitionsDeClasse(Cardinal AClasse) {
    constexpr TColor Olive = 0x808000, Pourpre = 0x800080;
    TXiPartition& partitions = Base().Xi<TXiPartition>();
    TColor couleur = 0;
    for (TypeGenreRessource genre : {TD, Option}) {
        for (Cardinal numero : partitions.PartitionsDeLaClasseDeGenre(AClasse, genre)) {
            if (Base().Xi<TXiRelationRessourcePartition>().RelationsDeLaPartition(numero).empty())
                continue;
            couleur = couleur == Olive ? Pourpre : Olive;
            TypePartition partition = *partitions.GetArticle(numero);
            if (std::exchange(partition.CouleurParties, couleur) != couleur)
                partitions.Modifier(numero, partition);
        }
    }
}
