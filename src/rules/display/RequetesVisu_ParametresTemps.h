#pragma once
// The texts of durations, and of weeks told as dates.
#include "rules/RequetesXi.h"

class TRequetesVisuParametresTemps : public TRequetesXi {
public:
    using TRequetesXi::TRequetesXi;

    // " 2h07", "10h00"; the separator is "h" unless given. Empty unless an hour has 1, 2, 4 or 6 places.
    Chaine LibelleHeure(Integer ADemiPlaces, VueChaine ASeparateur, bool AAvecMilliers) const;
    Chaine LibelleHeureSimple(Integer ADemiPlaces, VueChaine ASeparateur = {}) const {
        return LibelleHeure(ADemiPlaces, ASeparateur, false);
    }
};

// The texts of TMethodesDomaine, for days that count from 1 and within the year that begins on that date.
class TMethodesDomaineSy {
public:
    static Chaine ToStrDateSy(TypeDomaine ADomaine, TypeJourSy AJourDebut, TDateTime APremiereDate, TypeJourSy AJourFin,
                              VueChaine AFormat);

    // Only other programs of the product need what follows.
    static Chaine ToStrDatesSy(TypeDomaine ADomaine, TypeJourSy AJourDebut, TDateTime APremiereDate,
                               TypeJourSy AJourFin, VueChaine AFormat);
    static Chaine ToStrDatePremiereSemaineSy(TypeDomaine ADomaine, TypeJourSy AJour, TDateTime APremiereDate,
                                             VueChaine AFormat);
};
