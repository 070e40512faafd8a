#pragma once
// When a request wants its room. What takes a request raises when there is none.
#include "rules/bookings/Requetes_DemandeReservation.h"

class TRequetesVisuDemandeReservation : public TRequetesXi {
public:
    using TRequetesXi::TRequetesXi;

    // Empty unless it has exactly one time.
    Chaine LibelleHoraireDemande(Cardinal ADemande) const;
    // "lundi de 08h00 à 10h00"; with the date for a single week.
    Chaine LibellePlaceEtDuree(const TPlaceEtDuree& AHoraire) const;

    // Only other programs of the product need what follows.
    Chaine LibellePeriodeDemande(Cardinal ADemande) const;
};
