#pragma once
// Changes the classes, as the resources that they are.
#include "interfaces/resources/ServiceSy_Ressource.h"

// clang-format off
#define METHODES_PROPRES_IServiceClasse(M) \
    M(void, Creer, (const Chaine&) ACode, (const Chaine&) ANom, (Integer) AEffectif, \
      (Cardinal&, Numero<TXiRessource>) ANumeroCree) \
    M(Ref<IResultat>, ModifierLiensSelonEleves, (Cardinal, Numero<TXiRessource>) ANumeroRessource, \
      (Boolean) ALiensSelonEleves) \
    M(Ref<IResultat>, ModifierLiensSelonElevesDuTableau, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauClasses, (Boolean) ALiensSelonEleves, \
      (TypeOptionOperationTableau) AOption)
// clang-format on
INTERFACE_SERVICE(IServiceClasse, IServiceRessource, "00FD83B8-2466-4365-9788-9B0026804D9A")
