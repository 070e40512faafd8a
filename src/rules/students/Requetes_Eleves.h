#pragma once
// Who is in which class or part, and when. Where a date is asked for, 0 stands for any.
#include "rules/RequetesXi.h"

class TRequetesEleves : public TRequetesXi {
public:
    using TRequetesXi::TRequetesXi;

    // With Groupe among the genres, the groups that hold any class or part of the student.
    TypeEnsembleCardinal ListeRessourcesDeLEleve(Cardinal AEleve, TypeListeGenreRessource AGenres,
                                                 TDateTime ADate = 0) const;
    TypeEnsembleCardinal ListeClassesDeLEleve(Cardinal AEleve, TDateTime ADate = 0) const {
        return ListeRessourcesDeLEleve(AEleve, {Classe}, ADate);
    }
    TypeEnsembleCardinal ListeRessourcesDeLEleveSurDomaine(Cardinal AEleve, TypeDomaine ADomaine) const;

    // The students of a group are those of what it contains.
    TypeEnsembleCardinal ElevesDeLaRessourceALaDate(Cardinal ARessource, TDateTime ADate) const;
    TypeEnsembleCardinal ElevesDeLaRessourceSurDomaine(Cardinal ARessource, TypeDomaine ADomaine,
                                                       bool AAvecEmail) const;

    // The weeks of a stay, 0 being no bound. None at all when a date lies outside the year.
    TypeDomaine DomaineEntreDates(TDateTime AEntree, TDateTime ASortie) const;
    // Of all the student's stays.
    TypeDomaine DomaineEleveDansRessource(Cardinal AEleve, Cardinal ARessource) const;
    bool EleveDansRessourceSurDomaine(Cardinal AEleve, Cardinal ARessource, TypeDomaine ADomaine) const;
    // From a column of the grid in the first of these weeks to a column in the last.
    bool EleveDansRessourceSurPeriode(Cardinal AEleve, Cardinal ARessource, TypeDomaine ADomaine, Integer AColonneDebut,
                                      Integer AColonneFin) const;
    bool EleveDansRessourceALaDate(Cardinal AEleve, Cardinal ARessource, TDateTime ADate) const;

    // Who is in both at the same time.
    bool ExisteEleveCommun(Cardinal ARessource, Cardinal AAutre, Cardinal AEleveExclu) const;

    bool EleveAvecEmail(Cardinal AEleve) const;

    // A group gives what it contains, anything else itself.
    TypeEnsembleCardinal RessourcesPortantLesEleves(Cardinal ARessource) const;

    // Only other programs of the product need what follows.
    TypeEnsembleCardinal ListeTDDeLEleve(Cardinal AEleve, TDateTime ADate = 0) const {
        return ListeRessourcesDeLEleve(AEleve, {TD}, ADate);
    }
    TypeEnsembleCardinal ListeOptionsDeLEleve(Cardinal AEleve, TDateTime ADate = 0) const {
        return ListeRessourcesDeLEleve(AEleve, {Option}, ADate);
    }
    TypeEnsembleCardinal ListeElevesCommuns(Cardinal ARessource, Cardinal AAutre) const;
};
