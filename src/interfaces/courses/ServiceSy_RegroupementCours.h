#pragma once
// Changes the names under which courses are grouped.
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceRegroupementCours(M) \
    M(void, Creer, (const Chaine&) ANom, (Cardinal&, Numero<TXiRegroupementCours>) ANumeroCree) \
    M(void, Supprimer, (Cardinal, Numero<TXiRegroupementCours>) ANumeroRegroupementCours)
// clang-format on
INTERFACE_SERVICE(IServiceRegroupementCours, IInterface, "A9AA6288-26C4-43BF-BE7E-E79E042BC4C3")
