#pragma once
// Changes the switches of a planning, and what follows from some of them.
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceParametresConfiguration(M) \
    M(void, ModifierLienSelonAutresClasses, (Boolean) ALiensSelonAutresClasses) \
    M(void, ModifierActivationModuleEtCursus, (Boolean) AModulesEtCursusActives) \
    M(void, ModifierSuiviModificationPageHTML, (Boolean) ASuiviModificationPageHTML) \
    M(void, ModifierActivationCFA, (Boolean) AActivationCFA) \
    M(void, ModifierFichierRacineHTML, (const Chaine&) AFichierRacineHTML) \
    M(void, ModifierGestionParEleves, (Boolean) AGestionParEleves) \
    M(void, ModifierGestionDesStages, (Boolean) AGestionDesStages) \
    M(void, ModifierGestionEffectif, (Boolean) AGestionEffectif) \
    M(void, ModifierConserverTrace, (Boolean) AConserverTrace) \
    M(void, ModifierJoursConservationJournal, (Cardinal) ANbJoursConservations) \
    M(void, SupprimerLesJournauxInutiles) \
    M(void, ModifierIndicatifSMSDefaut, (const Chaine&) AIndicatifSMS)
// clang-format on
INTERFACE_SERVICE(IServiceParametresConfiguration, IInterface, "46F774AB-13AB-4AC8-BDFB-CC83F005BA1B")
