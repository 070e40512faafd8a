#include "rules/courses/Requetes_Cours.h"

#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/courses/TableSy_DisponibiliteCours.h"
#include "objects/tables/courses/TableSy_RelationCours.h"
#include "objects/tables/courses/TableSy_RelationParenteCours.h"
#include "objects/tables/resources/TableSy_Ressource.h"

namespace {

bool FilsPeuventDifferer(const TypeCours& ACours, TypeGenreCompactabilite AMarque) {
    return ACours.ParenteCours != CoursSimple && ACours.Compactabilite.Contient(AMarque);
}

template <class V>
bool FilsCommeLePere(const TBaseXi& ABase, Cardinal APere, V TypeCours::*AChamp) {
    const TXiCours& xiCours = ABase.Xi<TXiCours>();
    V valeur = xiCours.GetArticleOuErreur(APere).*AChamp;
    return std::ranges::all_of(TRequetesCours(ABase).ListeCoursFils(APere),
                               [&](Cardinal AFils) { return xiCours.GetArticleOuErreur(AFils).*AChamp == valeur; });
}

}  // namespace

TypeEnsembleCardinal TRequetesCours::ListeRessourcesDuCours(Cardinal ACours) const {
    const auto& relations = Xi<TXiRelationCours>();
    return relations.Valeurs(relations.RelationsDuCours(ACours), &TypeRelationCours::NumeroRessource);
}

TableauCardinal TRequetesCours::RessourcesDesRelationsDuCoursSurDomaine(Cardinal ACours, TypeDomaine ADomaine,
                                                                        TypeListeGenreRessource AGenres) const {
    const auto& relations = Xi<TXiRelationCours>();
    return relations.Valeurs(relations.RelationsDuCoursSurDomaine(ACours, AGenres, ADomaine),
                             &TypeRelationCours::NumeroRessource);
}

TypeEnsembleCardinal TRequetesCours::ListeRessourcesDuCoursSurDomaine(Cardinal ACours, TypeDomaine ADomaine,
                                                                      TypeListeGenreRessource AGenres) const {
    return RessourcesDesRelationsDuCoursSurDomaine(ACours, ADomaine, AGenres);
}

bool TRequetesCours::EstRessourceDuCoursSurDomaine(Cardinal ACours, TypeDomaine ADomaine,
                                                   TypeListeGenreRessource AGenres, Cardinal ARessource) const {
    return ListeRessourcesDuCoursSurDomaine(ACours, ADomaine, AGenres).Contains(ARessource);
}

TypeEnsembleCardinal TRequetesCours::ListeRessourcesDuCoursDansSonDomaine(Cardinal ACours,
                                                                          TypeListeGenreRessource AGenres,
                                                                          TypeDomaine ADomaine) const {
    const TypeCours& cours = Xi<TXiCours>().GetArticleOuErreur(ACours);
    return ListeRessourcesDuCoursSurDomaine(ACours, cours.CoursMobile ? ADomaine : ADomaine * cours.DomaineCours,
                                            AGenres);
}

TypeEnsembleRessourceExDomaine TRequetesCours::ListeRessourcesExDomaineDuCours(Cardinal ACours, TypeDomaine ADomaine,
                                                                               TypeListeGenreRessource AGenres) const {
    const auto& relations = Xi<TXiRelationCours>();
    TypeEnsembleRessourceExDomaine resultat;
    for (Cardinal numero : relations.RelationsDuCoursSurDomaine(ACours, AGenres, ADomaine)) {
        const TypeRelationCours& relation = *relations.GetArticle(numero);
        TypeGenreRessource genre = Xi<TXiRessource>().GetArticleOuErreur(relation.NumeroRessource).Genre;
        resultat.Add(TypeRessourceExDomaine{{GenreRessourceEnGenreRessourceEx(genre), relation.NumeroRessource},
                                            relation.DomaineRelation});
    }
    return resultat;
}

TypeEnsembleRessourceEx TRequetesCours::ListeRessourcesExDuCoursSurDomaine(Cardinal ACours, TypeDomaine ADomaine,
                                                                           TypeListeGenreRessource AGenres) const {
    TypeEnsembleRessourceEx resultat;
    for (const TypeRessourceExDomaine& paire : ListeRessourcesExDomaineDuCours(ACours, ADomaine, AGenres))
        resultat.Add(paire.RessourceEx);
    return resultat;
}

TypeEnsembleCardinal TRequetesCours::ListeCoursDeLaRessource(Cardinal ARessource) const {
    const auto& relations = Xi<TXiRelationCours>();
    return relations.Valeurs(relations.ToutesRelationsDeLaRessource(ARessource), &TypeRelationCours::NumeroCours);
}

TypeEnsembleCardinalDomaine TRequetesCours::ListeCoursEtDomainesDeLaRessource(Cardinal ARessource) const {
    const auto& xiCours = Xi<TXiCours>();
    TypeEnsembleCardinalDomaine resultat;
    for (const auto* relation :
         Xi<TXiRelationCours>().ParRessourceCours.ListeArticles({.NumeroRessource = ARessource}, 1)) {
        const TypeCours* cours = xiCours.GetArticle(relation->NumeroCours);
        if (!cours)
            continue;
        TypeDomaine semaines =
            relation->DomaineRelation * (EstEtatPlace(cours->Etat) ? cours->DomaineCours : DomaineAnnee);
        if (!semaines.EstVide())
            resultat.Add(TypeCardinalDomaine{relation->NumeroCours, semaines});
    }
    return resultat;
}

TypeEnsembleCardinal TRequetesCours::ListeCoursPlacesDeLaRessource(Cardinal ARessource, TypeDomaine ADomaine,
                                                                   Integer APlaceDebut, Integer APlaceFin) const {
    const auto& relations = Xi<TXiRelationCours>();
    const auto& xiCours = Xi<TXiCours>();
    TypeEnsembleCardinal resultat;
    for (Cardinal relation : relations.RelationsDeLaRessourceSurDomaine(ARessource, ADomaine)) {
        Cardinal numero = relations.GetArticle(relation)->NumeroCours;
        const TypeCours& cours = xiCours.GetArticleOuErreur(numero);
        if (cours.ParenteCours == ::CoursPere || !EstEtatPlace(cours.Etat))
            continue;
        if (cours.Place >= APlaceDebut && cours.Place <= APlaceFin && !cours.DomaineCours.EstDisjoint(ADomaine))
            resultat.Add(numero);
    }
    return resultat;
}

Cardinal TRequetesCours::CoursPere(Cardinal ACours) const {
    if (Xi<TXiCours>().GetArticleOuErreur(ACours).ParenteCours != CoursFils)
        return ACours;
    return Xi<TXiRelationParenteCours>().CoursPere(ACours);
}

TableauCardinal TRequetesCours::ListeCoursFils(Cardinal APere) const {
    return Xi<TXiRelationParenteCours>().CoursFils(APere);
}

TableauCardinal TRequetesCours::ListeCoursFilsSurDomaine(Cardinal APere, Ensemble<TypeEtatCours> AEtats,
                                                         TypeDomaine ADomaine) const {
    return Xi<TXiCours>().Selectionner(ListeCoursFils(APere), [&](const TypeCours& AFils) {
        return AEtats.Contient(AFils.Etat) && !AFils.DomainePotentiel.EstDisjoint(ADomaine);
    });
}

TableauCardinal TRequetesCours::ListeCoursFreres(Cardinal ACours) const {
    TableauCardinal freres = ListeCoursFils(CoursPere(ACours));
    std::erase(freres, ACours);
    return freres;
}

Integer TRequetesCours::CompterCoursFils(Cardinal APere) const {
    return Integer(Xi<TXiRelationParenteCours>().ParPereFils.NbArticlesCle({.NumeroCoursPere = APere}, 1));
}

bool TRequetesCours::FilsDeMemeDuree(Cardinal ACours) const {
    return !FilsPeuventDifferer(Xi<TXiCours>().GetArticleOuVide(ACours), NonEvaluable) ||
           FilsCommeLePere(FBase, CoursPere(ACours), &TypeCours::Duree);
}

bool TRequetesCours::FilsDeMemeTypologie(Cardinal ACours) const {
    return !FilsPeuventDifferer(Xi<TXiCours>().GetArticleOuErreur(ACours), NonCompactable) ||
           FilsCommeLePere(FBase, CoursPere(ACours), &TypeCours::NumeroTypologie);
}

bool TRequetesCours::FilsDeMemePlace(Cardinal ACours) const {
    return FilsCommeLePere(FBase, CoursPere(ACours), &TypeCours::Place);
}

bool TRequetesCours::FilsDeMemeMatiere(Cardinal ACours) const {
    if (!FilsPeuventDifferer(Xi<TXiCours>().GetArticleOuVide(ACours), NonEvaluable))
        return true;
    Cardinal pere = CoursPere(ACours);
    return !pere || FilsCommeLePere(FBase, pere, &TypeCours::NumeroMatiere);
}

TableauCardinal TRequetesCours::ListeDisponibilitesDuCours(Cardinal ACours) const {
    Cardinal porteur = Xi<TXiCours>().EstCoursFils(ACours) ? CoursPere(ACours) : ACours;
    return Xi<TXiDisponibiliteCours>().DisponibilitesDuCours(porteur);
}
