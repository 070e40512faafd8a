#pragma once
// Changes the places at which new teachers and classes are unavailable, or would rather be free.
#include "objects/values/Type_RessourceEx.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceParametresIndispoParDefaut(M) \
    M(void, ModifierIndispoParDefaut, (TypeGenreRessourceEx) AGenreRessourceEx, \
      (std::span<const Integer>) ATableauPlacesIndispo, (std::span<const Integer>) ATableauPlacesVoeu)
// clang-format on
INTERFACE_SERVICE(IServiceParametresIndispoParDefaut, IInterface, "7405C609-49C4-4F53-82E1-6B7FEF86CA6E")
