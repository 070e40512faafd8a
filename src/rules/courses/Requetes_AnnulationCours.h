#pragma once
// Which cancellations concern somebody, and whom a cancellation concerns. Lists of cancellations give each with the weeks
// of the domain in which it does.
#include "objects/values/Type_RessourceExDomaine.h"
#include "objects/values/courses/Type_CardinalDomaine.h"
#include "rules/RequetesXi.h"

class TRequetesAnnulationCours : public TRequetesXi {
public:
    using TRequetesXi::TRequetesXi;

    TypeEnsembleCardinalDomaine ListeAnnulationsDeLEleve(Cardinal AEleve, TypeDomaine ADomaine) const;
    TypeEnsembleCardinalDomaine ListeAnnulationsDeLElevePourRessources(Cardinal AEleve,
                                                                       const TypeEnsembleCardinal& ARessources,
                                                                       TypeDomaine ADomaine) const;
    TypeEnsembleCardinalDomaine ListeAnnulationsDeLaMatiere(Cardinal AMatiere, TypeDomaine ADomaine) const;
    TypeEnsembleCardinalDomaine ListeAnnulationsDesRessources(const TypeEnsembleCardinal& ARessources,
                                                              TypeDomaine ADomaine) const;

    // The cancelled weeks in which the student was in the resource, on that day when the course had one.
    TypeDomaine DomaineEleveDansRessourceAnnulee(Cardinal AEleve, Cardinal ARessource, Cardinal AAnnulation) const;

    // Each with all the weeks of its relation. This and all below, down to what only other programs need, raise for a missing
    // resource.
    TypeEnsembleRessourceExDomaine RessourcesExDomaineDeLAnnulation(Cardinal AAnnulation, TypeDomaine ADomaine,
                                                                    TypeListeGenreRessource AGenres) const;
    TypeEnsembleCardinal ListeRessourcesAnnulees(Cardinal AAnnulation, TypeDomaine ADomaine,
                                                 TypeListeGenreRessource AGenres) const;
    bool EstProfesseurAnnule(Cardinal AAnnulation, TypeDomaine ADomaine, Cardinal AProfesseur) const;
    TypeEnsembleCardinalDomaine SitesEtDomainesDeLAnnulation(Cardinal AAnnulation, TypeDomaine ADomaine) const;
    TypeEnsembleCardinal ListeSitesDeLAnnulation(Cardinal AAnnulation, TypeDomaine ADomaine) const;
    TypeEnsembleCardinal ListeElevesDeLAnnulation(Cardinal AAnnulation, TypeDomaine ADomaine) const;

    bool ExisteEleveAvecEmailDeLAnnulation(Cardinal AAnnulation, TypeDomaine ADomaine) const;
    bool ExisteProfesseurAvecEmailDeLAnnulation(Cardinal AAnnulation, TypeDomaine ADomaine,
                                                Cardinal AProfesseurExclu) const;
    bool ExisteLogisticienAvecEmailDeLAnnulation(Cardinal AAnnulation, TypeDomaine ADomaine) const;

    // Only other programs of the product need what follows.

    // Whether it has a week of the domain, not counting the days before one day of a week and after one of another.
    // Days count from 0.
    bool AnnulationSurPeriode(Cardinal AAnnulation, TypeDomaine ADomaine, Integer ASemaineDebut, Integer ASemaineFin,
                              Integer AJourDebut, Integer AJourFin) const;
    TypeEnsembleCardinalDomaine ListeAnnulationsDeLaRessourceEntreDates(Cardinal ARessource, TypeDomaine ADomaine,
                                                                        TDateTime ADebut, TDateTime AFin) const;

private:
    // Stops at the first student for whom the function answers true. One may come several times.
    bool ChercherEleve(Cardinal AAnnulation, TypeDomaine ADomaine,
                       const std::function<bool(Cardinal AEleve)>& AConvient) const;
};
