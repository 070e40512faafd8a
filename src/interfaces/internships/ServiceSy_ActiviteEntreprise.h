#pragma once
// Changes the sectors in which companies work.
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceActiviteEntreprise(M) \
    M(void, Ajouter, (const Chaine&) ANom, (Cardinal&, Numero<TXiActiviteEntreprise>) ANumeroCree) \
    M(void, Modifier, (Cardinal, Numero<TXiActiviteEntreprise>) ANumeroActiviteEntreprise, (const Chaine&) ANom) \
    M(void, Supprimer, (Cardinal, Numero<TXiActiviteEntreprise>) ANumeroActiviteEntreprise)
// clang-format on
INTERFACE_SERVICE(IServiceActiviteEntreprise, IInterface, "95603289-C993-44F7-ABFC-9D696B61BADB")
