#pragma once
// Changes the ways in which students are admitted.
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceModaliteAdmission(M) \
    M(void, Creer, (const Chaine&) ALibelle, (Cardinal&, Numero<TXiModaliteAdmission>) ANumeroCree) \
    M(void, ModifierLibelle, (Cardinal, Numero<TXiModaliteAdmission>) ANumeroModaliteAdmission, \
      (const Chaine&) ALibelleModalite) \
    M(void, Supprimer, (Cardinal, Numero<TXiModaliteAdmission>) ANumeroModaliteAdmission)
// clang-format on
INTERFACE_SERVICE(IServiceModaliteAdmission, IInterface, "75F9AD60-E068-439A-9390-32176A29EC57")
