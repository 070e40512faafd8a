#pragma once
// Changes the titles of persons.
#include "interfaces/results/ResultatOperationTableau.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceCivilite(M) \
    M(void, Creer, (const Chaine&) ANom, (Cardinal&, Numero<TXiCivilite>) ANumeroCree) \
    M(void, ModifierNom, (Cardinal, Numero<TXiCivilite>) ANumeroCivilite, (const Chaine&) ANom) \
    M(void, Supprimer, (Cardinal, Numero<TXiCivilite>) ANumeroCivilite) \
    M(Ref<IResultat>, SupprimerTableau, (std::span<const Cardinal>, Numero<TXiCivilite>) ATableauCivilites, \
      (TypeOptionOperationTableau) AOption)
// clang-format on
INTERFACE_SERVICE(IServiceCivilite, IInterface, "2ED23631-3E7F-4261-ACFE-FDB56C96266A")
