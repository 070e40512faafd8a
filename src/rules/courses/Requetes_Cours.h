#pragma once
// The resources of a course, the courses of a resource, and the way between a parent course and its children.
#include "objects/values/Type_RessourceExDomaine.h"
#include "objects/values/courses/Type_CardinalDomaine.h"
#include "objects/values/courses/Type_EtatCours.h"
#include "rules/RequetesXi.h"

class TRequetesCours : public TRequetesXi {
public:
    using TRequetesXi::TRequetesXi;

    // Whatever their genres and their weeks.
    TypeEnsembleCardinal ListeRessourcesDuCours(Cardinal ACours) const;
    // Those of the genres that take part in a week of the domain; the first gives one for each relation, by genre.
    TableauCardinal RessourcesDesRelationsDuCoursSurDomaine(Cardinal ACours, TypeDomaine ADomaine,
                                                            TypeListeGenreRessource AGenres) const;
    TypeEnsembleCardinal ListeRessourcesDuCoursSurDomaine(Cardinal ACours, TypeDomaine ADomaine,
                                                          TypeListeGenreRessource AGenres) const;
    bool EstRessourceDuCoursSurDomaine(Cardinal ACours, TypeDomaine ADomaine, TypeListeGenreRessource AGenres,
                                       Cardinal ARessource) const;
    // Each with all the weeks of its relation, also those outside the domain. Both raise for a missing resource.
    TypeEnsembleRessourceExDomaine ListeRessourcesExDomaineDuCours(Cardinal ACours, TypeDomaine ADomaine,
                                                                   TypeListeGenreRessource AGenres) const;
    TypeEnsembleRessourceEx ListeRessourcesExDuCoursSurDomaine(Cardinal ACours, TypeDomaine ADomaine,
                                                               TypeListeGenreRessource AGenres) const;

    // Parent courses too.
    TypeEnsembleCardinal ListeCoursDeLaRessource(Cardinal ARessource) const;
    TypeEnsembleCardinalDomaine ListeCoursEtDomainesDeLaRessource(Cardinal ARessource) const;
    // Those that begin between two places, both included; no parent course. Raises for a missing course.
    TypeEnsembleCardinal ListeCoursPlacesDeLaRessource(Cardinal ARessource, TypeDomaine ADomaine, Integer APlaceDebut,
                                                       Integer APlaceFin) const;

    // A course that is no child is its own parent; 0 for a child that has lost its relation. Raises.
    Cardinal CoursPere(Cardinal ACours) const;
    TableauCardinal ListeCoursFils(Cardinal APere) const;
    TableauCardinal ListeCoursFilsSurDomaine(Cardinal APere, Ensemble<TypeEtatCours> AEtats,
                                             TypeDomaine ADomaine) const;
    TableauCardinal ListeCoursFreres(Cardinal ACours) const;  // of a parent, its children
    Integer CompterCoursFils(Cardinal APere) const;

    // Whether all the children in the course's family agree with their parent. But for the place, they are compared only
    // when the course's Compactabilite says that they may differ.
    bool FilsDeMemeDuree(Cardinal ACours) const;
    bool FilsDeMemeTypologie(Cardinal ACours) const;
    bool FilsDeMemePlace(Cardinal ACours) const;
    bool FilsDeMemeMatiere(Cardinal ACours) const;

    // A child has those of its parent.
    TableauCardinal ListeDisponibilitesDuCours(Cardinal ACours) const;

    // Only other programs of the product need what follows.

    // Only the course's own weeks count, unless it is mobile. Raises.
    TypeEnsembleCardinal ListeRessourcesDuCoursDansSonDomaine(Cardinal ACours, TypeListeGenreRessource AGenres,
                                                              TypeDomaine ADomaine) const;
};
