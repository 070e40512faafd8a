#pragma once
// Changes when resources may go from one site to another, and how often a day. A pause is 1, 2 or 3.
#include "objects/parameters/ParametresSy_Site.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceParametresSites(M) \
    M(void, ModifierActivation, (TypeGenreActivation) AGenreActivation) \
    M(void, ModifierActivationPause, (Cardinal) ANumeroPause, (Boolean) AActivation) \
    M(void, ModifierPositionPause, (Cardinal) ANumeroPause, (Cardinal) APosition) \
    M(void, ModifierMaxChangementsProf, (Cardinal) AMaxChangement) \
    M(void, ModifierMaxChangementsEleves, (Cardinal) AMaxChangement)
// clang-format on
INTERFACE_SERVICE(IServiceParametresSites, IInterface, "272C78B1-C2E1-415D-BADF-D8C4BB8E4FA3")
