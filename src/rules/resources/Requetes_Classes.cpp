/*
 * Answers questions on classes, parts and groups by reading the relation tables. A relation has
 * its container as resource 1 and its member as resource 2, so parts are found from the first side
 * and groups from the second.
 */
#include "rules/resources/Requetes_Classes.h"

#include "objects/tables/resources/TableSy_RelationRessourcePartition.h"
#include "objects/tables/resources/TableSy_RelationRessources.h"
#include "objects/tables/resources/TableSy_Ressource.h"

// A number that is not a class gives an empty set.
TypeEnsembleCardinal TRequetesClasses::ListePartiesDeLaClasse(Cardinal AClasse) const {
    if (Xi<TXiRessource>().GetArticleOuVide(AClasse).Genre != Classe)
        return {};
    TypeEnsembleCardinal parties;
    TypeRelationRessources cle{.GenreRessource1 = Classe, .NumeroRessource1 = AClasse};
    // The 2 limits the match to the two key fields filled in above.
    for (const auto* relation : Xi<TXiRelationRessources>().ParRessources12.ListeArticles(cle, 2)) {
        if (EstGenrePartie(relation->GenreRessource2))
            parties.Add(relation->NumeroRessource2);
    }
    return parties;
}

// Only direct membership counts: a group that holds the class is not listed for one of its parts.
TypeEnsembleCardinal TRequetesClasses::ListeGroupesDeLaRessource(Cardinal ARessource) const {
    if (!Xi<TXiRessource>().Existe(ARessource))
        return {};
    TypeEnsembleCardinal groupes;
    for (const auto* relation :
         Xi<TXiRelationRessources>().ParRessource2.ListeArticles({.NumeroRessource2 = ARessource})) {
        if (relation->GenreRessource1 == Groupe)
            groupes.Add(relation->NumeroRessource1);
    }
    return groupes;
}

// Names are compared only among the parts of this partition, so the same name in another one
// doesn't count.
bool TRequetesClasses::ExistePartieNommee(VueChaine ANom, Cardinal APartition) const {
    TableauCardinal parties = Xi<TXiRelationRessourcePartition>().PartiesDeLaPartition(APartition);
    return !Xi<TXiRessource>()
                .Selectionner(parties, [&](const TypeRessource& APartie) { return APartie.Nom == ANom; })
                .empty();
}

// Answers 0 for an unknown resource, so callers must tell that from a class.
Cardinal TRequetesClasses::ClasseDeLaRessource(Cardinal ARessource) const {
    const TypeRessource* ressource = Xi<TXiRessource>().GetArticle(ARessource);
    if (!ressource)
        return 0;
    return EstGenrePartie(ressource->Genre) ? Xi<TXiRelationRessourcePartition>().ClasseDeLaPartie(ARessource)
                                            : ARessource;
}
