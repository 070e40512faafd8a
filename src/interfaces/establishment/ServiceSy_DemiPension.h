#pragma once
// Changes the settings of the midday meal: its hours, whom it concerns, and the pauses around it.
#include "objects/values/Type_RessourceEx.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceDemiPension(M) \
    M(void, ModifierActivation, (Boolean) AActivation) \
    M(void, ModifierDebut, (Cardinal) ADebut) \
    M(void, ModifierFin, (Cardinal) AFin) \
    M(void, ModifierDureeService, (Cardinal) ADureeService) \
    M(void, ModifierGenresRessources, (TypeGenresRessourcesEx) AGenresRessourcesDemiPension) \
    M(void, ModifierRegroupementAutourDP, (Boolean) ARegroupement) \
    M(void, ModifierEspacementMinimumClasse, (Cardinal) AEspacementMinimum) \
    M(void, ModifierEspacementMinimumProfesseur, (Cardinal) AEspacementMinimum) \
    M(void, ModifierPlaceDemiJournee, (Integer) APlaceDemiJournee) \
    /* The pauses go from 1 to 4. */ \
    M(void, ModifierPauseActive, (Byte) APause, (Boolean) AActive) \
    M(void, ModifierPausePlace, (Byte) APause, (Integer) APlace)
// clang-format on
INTERFACE_SERVICE(IServiceDemiPension, IInterface, "C2F123DC-D14F-4CBB-8F8C-38690E1C7882")
