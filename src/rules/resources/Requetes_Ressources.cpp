/*
 * Answers what a resource contains and what contains it, from the relation table. ParRessources12
 * is read from container to content and ParRessources21 the other way, each with a key that starts
 * with the genre, so most methods fetch the genre of the resource first. RessourceMere goes up
 * through the room and class queries. ListeComposantes goes down, and joins the relations with the
 * links between parts that other queries supply.
 */
#include "rules/resources/Requetes_Ressources.h"

#include "objects/tables/resources/TableSy_LiensPartie.h"
#include "objects/tables/resources/TableSy_RelationRessources.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "rules/resources/Requetes_Classes.h"
#include "rules/resources/Requetes_LiensPartie.h"
#include "rules/resources/Requetes_Salles.h"

TypeEnsembleCardinal TRequetesRessources::ListeRessourcesLiees(Cardinal ARessource) const {
    TableauCardinal contenues = Xi<TXiRelationRessources>().Valeurs(RelationsDeLaRessource(ARessource).Items(),
                                                                    &TypeRelationRessources::NumeroRessource2);
    // A room group may be related to itself, and would otherwise be listed among its own contents.
    std::erase(contenues, ARessource);
    return contenues;
}

TypeEnsembleCardinal TRequetesRessources::GroupesDeLaRessource(Cardinal ARessource) const {
    const auto& relations = Xi<TXiRelationRessources>();
    TableauCardinal contenantes = relations.Valeurs(relations.RelationsDeLaSecondeRessource(ARessource),
                                                    &TypeRelationRessources::NumeroRessource1);
    // The class of a part also appears as a first side, so only containers of genre Groupe are
    // kept.
    return Xi<TXiRessource>().Selectionner(
        contenantes, [](const TypeRessource& AContenante) { return AContenante.Genre == Groupe; });
}

TypeEnsembleCardinal TRequetesRessources::RelationsDeLaRessource(Cardinal ARessource) const {
    // The genre leads the index key, so it must be known before the search; an unknown number
    // raises here.
    TypeGenreRessource genre = Xi<TXiRessource>().GetArticleOuErreur(ARessource).Genre;
    return Xi<TXiRelationRessources>().ParRessources12.ListeNumeros(
        {.GenreRessource1 = genre, .NumeroRessource1 = ARessource}, 2);
}

TypeEnsembleCardinal TRequetesRessources::ListeRelationsDeLaRessource(Cardinal ARessource) const {
    TypeGenreRessource genre = Xi<TXiRessource>().GetArticleOuErreur(ARessource).Genre;
    TypeRelationRessources cle{.GenreRessource2 = genre, .NumeroRessource2 = ARessource};
    // A relation of a resource to itself is found through both indexes, but the set union holds it
    // once.
    return RelationsDeLaRessource(ARessource) + Xi<TXiRelationRessources>().ParRessources21.ListeNumeros(cle, 2);
}

Cardinal TRequetesRessources::RessourceMere(Cardinal ARessource) const {
    // GroupeDeSalles gives 0 for whatever isn't a room in a group, and the question then passes to
    // the classes.
    if (Cardinal groupe = TRequetesSalles(FBase).GroupeDeSalles(ARessource))
        return groupe;
    return TRequetesClasses(FBase).ClasseDeLaRessource(ARessource);
}

TableauCardinal TRequetesRessources::ListeComposantes(Cardinal ARessource, bool AAvecPartitions) const {
    const auto& ressources = Xi<TXiRessource>();
    // An unknown number gives an empty list here, where RelationsDeLaRessource would raise.
    const TypeRessource* ressource = ressources.GetArticle(ARessource);
    if (!ressource)
        return {};

    TableauCardinal composantes;
    if (EstGenrePartie(ressource->Genre)) {
        composantes = TRequetesLiensPartie(FBase).ListeRessourcesLiees(ARessource, !AAvecPartitions, false);
        // Taking the part out before putting it back makes it come exactly once, and first,
        // whatever the link query returned.
        std::erase(composantes, ARessource);
        composantes.insert(composantes.begin(), ARessource);
    } else {
        TypeRelationRessources cle{.GenreRessource1 = ressource->Genre, .NumeroRessource1 = ARessource};
        for (const auto* relation : Xi<TXiRelationRessources>().ParRessources12.ListeArticles(cle, 2)) {
            if (EstRelationDeComposante(*relation))
                composantes.push_back(relation->NumeroRessource2);
        }
        // Only a class gets linked parts here: a group or a room group ignores AAvecPartitions.
        if (ressource->Genre == Classe && AAvecPartitions)
            AjouterNumeros(composantes, RessourcesLieesParLiensPartie(ARessource));
    }
    // Relations and links may name a resource that is no longer in the table; such numbers are
    // dropped for both branches.
    std::erase_if(composantes, [&](Cardinal AComposante) { return !ressources.Existe(AComposante); });
    return composantes;
}

bool TRequetesRessources::EstRelationDeComposante(const TypeRelationRessources& ARelation) {
    switch (ARelation.GenreRessource1) {
        case Groupe:
        case Classe:
            // This leans on the order of the genres in their enumeration: a container takes only
            // genres declared after its own, so a group can't hold a group, nor a class a class.
            // Moving a genre would change the answer.
            return ARelation.GenreRessource2 > ARelation.GenreRessource1 && ARelation.GenreRessource2 != Salle;
        case Salle:
            return ARelation.GenreRessource2 == Salle && ARelation.NumeroRessource2 != ARelation.NumeroRessource1;
        default:
            return false;
    }
}

TypeEnsembleCardinal TRequetesRessources::RessourcesLieesParLiensPartie(Cardinal ARessource) const {
    TableauCardinal liees = Xi<TXiLiensPartie>().PartiesLiees(ARessource);
    // A part whose RessourceMere is the given class belongs to it already, so only links that lead
    // outside remain.
    std::erase_if(liees, [&](Cardinal ALiee) { return ALiee == ARessource || RessourceMere(ALiee) == ARessource; });
    return liees;
}
