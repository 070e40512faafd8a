#pragma once
// The students of a course and the courses of a student, through the classes and parts that the course names itself.
#include "rules/RequetesXi.h"

class TRequetesElevesCours : public TRequetesXi {
public:
    using TRequetesXi::TRequetesXi;

    TypeEnsembleCardinal ListeElevesDuCoursSurDomaine(Cardinal ACours, TypeDomaine ADomaine) const {
        return ElevesDesGenres(ACours, ADomaine, GenresClassesEtParties);
    }
    bool ExisteEleveAvecEmailDuCours(Cardinal ACours, TypeDomaine ADomaine) const;

    // The weeks of the course in which the student is in the resource on the course's day. None of a parent course.
    TypeDomaine DomaineEleveDansRessourcePourCours(Cardinal AEleve, Cardinal ARessource, Cardinal ACours) const;
    // The same in two steps, for many courses of one resource.
    TableauCardinal SejoursDansRessource(Cardinal AEleve, Cardinal ARessource) const;
    TypeDomaine DomaineDesSejoursPourCours(const TableauCardinal& ASejours, Cardinal ACours) const;
    // Through every resource that has exactly one relation with the course.
    TypeDomaine DomaineEleveDansCours(Cardinal AEleve, Cardinal ACours) const;
    TypeEnsembleCardinal ListeCoursDeLEleveSurDomaine(Cardinal AEleve, TypeDomaine ADomaine, bool AAvecNonPlaces) const;

    // Only other programs of the product need what follows.
    TypeEnsembleCardinal ListeElevesDuCoursSurDomaineDeGenre(Cardinal ACours, TypeDomaine ADomaine,
                                                             TypeGenreRessource AGenre) const {
        return ElevesDesGenres(ACours, ADomaine, {AGenre});
    }

private:
    TypeEnsembleCardinal ElevesDesGenres(Cardinal ACours, TypeDomaine ADomaine, TypeListeGenreRessource AGenres) const;
    // Stops at the first student for whom the function answers true. One may come several times.
    bool ChercherEleve(Cardinal ACours, TypeDomaine ADomaine, TypeListeGenreRessource AGenres,
                       const std::function<bool(Cardinal AEleve)>& AConvient) const;
};
