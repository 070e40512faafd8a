#include "objects/tables/courses/TableSy_RelationCours.h"

#include "objects/engine/BaseXi.h"
#include "objects/tables/courses/TableSy_Cours.h"

CLASSE_TABLE(TXiRelationCours)

TableauCardinal TXiRelationCours::RelationsDuCoursSurDomaine(Cardinal ACours, TypeListeGenreRessource AGenres,
                                                             TypeDomaine ADomaine) const {
    return Selectionner(RelationsDuCours(ACours), [&](const TypeRelationCours& ARelation) {
        return AGenres.Contient(ARelation.Genre) && !ARelation.DomaineRelation.EstDisjoint(ADomaine);
    });
}

TableauCardinal TXiRelationCours::RelationsDeLaRessourceSurDomaine(Cardinal ARessource, TypeDomaine ADomaine) const {
    return Selectionner(ToutesRelationsDeLaRessource(ARessource), [&](const TypeRelationCours& ARelation) {
        return !ARelation.DomaineRelation.EstDisjoint(ADomaine);
    });
}

TableauCardinal TXiRelationCours::CoursDeLaRessource(Cardinal ARessource) const {
    const TXiCours& xiCours = Base().Xi<TXiCours>();
    TableauCardinal cours = Valeurs(ToutesRelationsDeLaRessource(ARessource), &TypeRelationCours::NumeroCours);
    std::erase_if(cours, [&](Cardinal ACours) { return xiCours.EstCoursPere(ACours); });
    return cours;
}

TableauCardinal TXiRelationCours::RelationsRessourceCours(Cardinal ACours, Cardinal ARessource) const {
    TableauCardinal relations = ParRessourceCours.ListeNumeros({.NumeroRessource = ARessource, .NumeroCours = ACours});
    std::ranges::sort(relations, {}, [&](Cardinal ANumero) { return GetArticle(ANumero)->Ident; });
    return relations;
}

Cardinal TXiRelationCours::RelationUniqueRessourceCours(Cardinal ACours, Cardinal ARessource) const {
    TableauCardinal relations = RelationsRessourceCours(ACours, ARessource);
    return relations.size() == 1 ? relations[0] : 0;
}

TypeDomaine TXiRelationCours::DomaineRessourceCours(Cardinal ACours, Cardinal ARessource) const {
    TypeDomaine domaine;
    for (Cardinal relation : RelationsRessourceCours(ACours, ARessource))
        domaine.AjouterDomaine(GetArticle(relation)->DomaineRelation);
    return domaine;
}

TypeCardinalDomaineDynArray TXiRelationCours::RelationsEtDomainesRessourceCours(Cardinal ACours,
                                                                                Cardinal ARessource) const {
    TypeCardinalDomaineDynArray relations;
    for (Cardinal relation : RelationsRessourceCours(ACours, ARessource))
        relations.push_back({relation, GetArticle(relation)->DomaineRelation});
    return relations;
}
