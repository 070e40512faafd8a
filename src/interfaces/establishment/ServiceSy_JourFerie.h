#pragma once
// Changes the public holidays. They are kept in the fewest ranges, whose two days are holidays.
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceJourFerie(M) \
    /* The range that holds them afterwards comes out. */ \
    M(void, Ajouter, (TDateTime) ADebut, (TDateTime) AFin, (Cardinal&, Numero<TXiJourFerie>) ANumeroCree) \
    M(void, Supprimer, (Cardinal, Numero<TXiJourFerie>) ANumeroJourFerie) \
    M(void, SupprimerPeriode, (TDateTime) ADebut, (TDateTime) AFin) \
    M(void, SupprimerHorsDates, (TDateTime) ADebut, (TDateTime) AFin)
// clang-format on
INTERFACE_SERVICE(IServiceJourFerie, IInterface, "3FBD2345-6E7B-4F1E-8220-54629E40AB6E")
