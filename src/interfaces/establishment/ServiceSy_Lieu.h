#pragma once
// Changes the places where people live and were born.
#include "interfaces/results/ResultatOperationTableau.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceLieu(M) \
    M(void, Creer, (const Chaine&) ALibelle, (Cardinal, Numero<TXiPays>) ANumeroPays, \
      (Cardinal&, Numero<TXiLieu>) ANumeroCree) \
    M(void, ModifierLibelle, (Cardinal, Numero<TXiLieu>) ANumeroLieu, (const Chaine&) ALibelle) \
    M(void, ModifierPays, (Cardinal, Numero<TXiLieu>) ANumeroLieu, (Cardinal, Numero<TXiPays>) ANumeroPays) \
    M(Ref<IResultat>, ModifierPaysTableau, (std::span<const Cardinal>, Numero<TXiLieu>) ATableauLieux, \
      (Cardinal, Numero<TXiPays>) ANumeroPays, (TypeOptionOperationTableau) AOption) \
    M(void, Supprimer, (Cardinal, Numero<TXiLieu>) ANumeroLieu)
// clang-format on
INTERFACE_SERVICE(IServiceLieu, IInterface, "0563B111-8A78-4063-97FD-7126BEBDF7D4")
