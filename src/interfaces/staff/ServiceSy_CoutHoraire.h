#pragma once
// Changes the hourly costs of teachers.
#include "interfaces/results/ResultatOperationTableau.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceCoutHoraire(M) \
    M(void, Creer, (Double) AValeur, (Cardinal&, Numero<TXiCoutHoraire>) ANumeroCree) \
    M(void, Modifier, (Cardinal, Numero<TXiCoutHoraire>) ANumeroCoutHoraire, (Double) AValeur) \
    M(void, Supprimer, (Cardinal, Numero<TXiCoutHoraire>) ANumeroCoutHoraire) \
    M(Ref<IResultat>, SupprimerTableau, (std::span<const Cardinal>, Numero<TXiCoutHoraire>) ATableauCoutsHoraires, \
      (TypeOptionOperationTableau) AOption)
// clang-format on
INTERFACE_SERVICE(IServiceCoutHoraire, IInterface, "135B17E9-9BFB-40AD-826B-4BAA1E41E567")
