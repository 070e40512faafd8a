#pragma once
// Changes the provinces of addresses. One that an address names can't be deleted.
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceProvince(M) \
    M(void, Creer, (const Chaine&) ANom, (Cardinal&, Numero<TXiProvince>) ANumeroCree) \
    M(void, Modifier, (Cardinal, Numero<TXiProvince>) ANumeroProvince, (const Chaine&) ANomProvince) \
    M(void, Supprimer, (Cardinal, Numero<TXiProvince>) ANumeroProvince)
// clang-format on
INTERFACE_SERVICE(IServiceProvince, IInterface, "718E1DA2-3071-4B38-BEEA-DC3E90ADA3CF")
