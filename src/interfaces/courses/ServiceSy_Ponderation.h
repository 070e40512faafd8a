#pragma once
// Changes the weightings of the hours of courses, as fractions of at most 10.
#include "interfaces/results/ResultatOperationTableau.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServicePonderation(M) \
    M(void, CreerPonderation, (Integer) ANumerateur, (Integer) ADenominateur, \
      (Cardinal&, Numero<TXiPonderation>) ANumeroCree) \
    M(void, ModifierPonderation, (Cardinal, Numero<TXiPonderation>) ANumeroPonderation, (Integer) ANumerateur, \
      (Integer) ADenominateur) \
    M(void, SupprimerPonderation, (Cardinal, Numero<TXiPonderation>) ANumeroPonderation) \
    M(Ref<IResultat>, SupprimerTableauPonderations, \
      (std::span<const Cardinal>, Numero<TXiPonderation>) ATableauPonderations, (TypeOptionOperationTableau) AOption)
// clang-format on
INTERFACE_SERVICE(IServicePonderation, IInterface, "0BB5485B-A836-4E73-84C1-B1557F5E9B0A")
