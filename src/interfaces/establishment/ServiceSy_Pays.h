#pragma once
// Changes the countries and their nationalities.
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServicePays(M) \
    M(void, Creer, (const Chaine&) ANom, (const Chaine&) ANationalite, (const Chaine&) ACode, \
      (Cardinal&, Numero<TXiPays>) ANumeroCree) \
    M(void, ModifierNom, (Cardinal, Numero<TXiPays>) ANumeroPays, (const Chaine&) ANomPays) \
    M(void, ModifierNationalite, (Cardinal, Numero<TXiPays>) ANumeroPays, (const Chaine&) ANationalitePays) \
    M(void, ModifierCode, (Cardinal, Numero<TXiPays>) ANumeroPays, (const Chaine&) ACodePays) \
    M(void, Supprimer, (Cardinal, Numero<TXiPays>) ANumeroPays)
// clang-format on
INTERFACE_SERVICE(IServicePays, IInterface, "15B164AB-976E-43F3-A412-CD2221F87899")
