#pragma once
// Changes the reasons for which courses are cancelled. One of them is the default.
#include "interfaces/results/ResultatOperationTableau.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceMotifAnnulation(M) \
    M(void, Creer, (const Chaine&) AMotif, (Boolean) AEstDefaut, (Cardinal&, Numero<TXiMotifAnnulation>) ANumeroCree) \
    M(void, ModifierLibelle, (Cardinal, Numero<TXiMotifAnnulation>) ANumeroMotifAnnulation, (const Chaine&) AMotif) \
    /* The new default. */ \
    M(void, ModifierEstDefaut, (Cardinal, Numero<TXiMotifAnnulation>) ANumeroMotifAnnulation) \
    M(void, Supprimer, (Cardinal, Numero<TXiMotifAnnulation>) ANumeroMotifAnnulation) \
    M(Ref<IResultat>, SupprimerTableau, \
      (std::span<const Cardinal>, Numero<TXiMotifAnnulation>) ATableauMotifsAnnulation, \
      (TypeOptionOperationTableau) AOption)
// clang-format on
INTERFACE_SERVICE(IServiceMotifAnnulation, IInterface, "097CB637-1EA2-4479-B010-3AF17C0C6BFF")
