#pragma once
// Changes the options, which are parts of a class.
#include "interfaces/resources/ServiceSy_Ressource.h"
#include "interfaces/results/ResultatOperationTableau.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceOption(M) \
    M(void, Creer, (const Chaine&) ACode, (const Chaine&) ANom, (Cardinal, Numero<TXiPartition>) ANumeroPartition, \
      (Cardinal) AEffectif, (Cardinal&, Numero<TXiRessource>) ANumeroCree) \
    M(Ref<IResultat>, CreerPourTableauPartition, (const Chaine&) ACode, (const Chaine&) ANom, \
      (std::span<const Cardinal>, Numero<TXiPartition>) ATableauPartition, (Cardinal) AEffectif, \
      (TypeOptionOperationTableau) AOption, (TableauCardinal&, Numero<TXiRessource>) ANumerosCrees)
// clang-format on
INTERFACE_SERVICE(IServiceOption, IServiceRessource, "8C02A304-9C44-4C44-95C2-4A55D3D824A9")
