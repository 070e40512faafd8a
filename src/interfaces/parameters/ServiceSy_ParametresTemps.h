#pragma once
// Changes the first day of the year, with every week that the planning holds, and its locked weeks.
#include "serialisation/values/Domaine.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceParametresTemps(M) \
    M(void, ModifierPremiereDate, (TDateTime) ADate, (Integer) ADecalage) \
    M(void, ModifierDomaineVerrouillage, (const TypeDomaine&) ADomaine) \
    M(void, ModifierClotureAutomatique, (Boolean) AClotureAutomatique) \
    M(void, CloturerLesSemainesEcoulees)
// clang-format on
INTERFACE_SERVICE(IServiceParametresTemps, IInterface, "E0D90961-E1A0-41D0-9355-705986110B28")
