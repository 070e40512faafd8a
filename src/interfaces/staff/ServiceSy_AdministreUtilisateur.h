#pragma once
// Brings the planning's copies of users and of their groups, and the staff among them, to what the user base holds.
#include "foundation/product/TypeVersion.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceAdministreUtilisateur(M) \
    M(void, Synchroniser, (const TypeVersion&) AVersionLue)
// clang-format on
INTERFACE_SERVICE(IServiceAdministreUtilisateur, IInterface, "D63E0EBC-3B26-4041-AE0C-B083254C80B9")
