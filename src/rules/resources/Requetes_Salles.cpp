/*
 * Answers questions on rooms and room groups, both stored as resources of genre Salle. A group is
 * tied to its rooms by relations with Salle on both sides, group first, so the same index pair
 * serves to go up to the group or down to the rooms. Both directions have to pass over a group's
 * relation to itself.
 */
#include "rules/resources/Requetes_Salles.h"

#include "objects/tables/resources/TableSy_RelationRessources.h"
#include "objects/tables/resources/TableSy_Ressource.h"

Integer TRequetesSalles::NombreSallesDuGroupe(Cardinal ARessource) const {
    const TypeRessource& ressource = Xi<TXiRessource>().GetArticleOuVide(ARessource);
    return ressource.Genre == Salle ? ressource.NombreSalles : 0;
}

Cardinal TRequetesSalles::GroupeDeSalles(Cardinal ASalle) const {
    if (Xi<TXiRessource>().GetArticleOuVide(ASalle).Genre != Salle)
        return 0;
    TypeRelationRessources cle{.GenreRessource1 = Salle, .GenreRessource2 = Salle, .NumeroRessource2 = ASalle};
    for (const auto* relation : Xi<TXiRelationRessources>().ParRessources21.ListeArticles(cle, 3)) {
        // If room 7 has relations 7-7 and 3-7, the first is skipped and the answer is 3.
        if (relation->NumeroRessource1 != ASalle)
            return relation->NumeroRessource1;
    }
    return 0;
}

TypeEnsembleCardinal TRequetesSalles::SallesDuGroupe(Cardinal AGroupe) const {
    const auto& relations = Xi<TXiRelationRessources>();
    TypeRelationRessources cle{.GenreRessource1 = Salle, .NumeroRessource1 = AGroupe, .GenreRessource2 = Salle};
    TableauCardinal salles =
        relations.Valeurs(relations.ParRessources12.ListeNumeros(cle, 3), &TypeRelationRessources::NumeroRessource2);
    std::erase(salles, AGroupe);
    return salles;
}

Integer TRequetesSalles::CapaciteSalle(Cardinal ARessource) const {
    const TypeRessource* salle = Xi<TXiRessource>().GetArticle(ARessource);
    if (!salle)
        return 0;
    // An entered capacity of 0 means no limit, whereas a resource that doesn't exist has a
    // capacity of 0.
    return salle->EffectifSaisi ? salle->EffectifSaisi : std::numeric_limits<Integer>::max();
}
