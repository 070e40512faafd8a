#pragma once
// Changes what new teacher statuses start with.
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceParametresStatutProfesseur(M) \
    M(void, ModifierNbMoisParDefaut, (Integer) ANbMois) \
    M(void, ModifierT3MinParDefaut, (Integer) AT3Min) \
    M(void, ModifierCycleT1, (Integer) ACycleT1) \
    M(void, ModifierSeuilHSS, (Integer) ASeuil) \
    M(void, ModifierMaxHSS, (Integer) ASeuil) \
    M(void, ModifierSeuilHSA, (Integer) ASeuil) \
    M(void, ModifierMaxHSA, (Integer) ASeuil)
// clang-format on
INTERFACE_SERVICE(IServiceParametresStatutProfesseur, IInterface, "6DD81806-F2E8-45B9-BFC3-2D39A2B212CE")
