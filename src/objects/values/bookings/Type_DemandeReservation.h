#pragma once
// What a request for a room says of who asks, of its progress and of the rooms that it names.
#include "foundation/objects/Description.h"

ENUMERATION(TypeDemandeurDemandeReservation, ddrProfesseur, ddrUtilisateur)

// A request leaves the first state once, and never comes back to it.
ENUMERATION(TypeEtatDemandeReservation, tdrDemandeAttente, tdrDemandeAnnulee, tdrDemandeValidee, tdrDemandeRefusee)
using TypeEtatsDemandeReservation = Ensemble<TypeEtatDemandeReservation>;

// Whether the place was free when the request was made; the same for a room, until it is assigned.
ENUMERATION(TypeEtatLorsDemande, eld_Libre, eld_Problemes)
ENUMERATION(TypeEtatRessourceDemande, erd_InitialLibre, erd_InitialProblemes, erd_Affectes)
