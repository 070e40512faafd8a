#pragma once
// Changes the tutorial groups, which are parts of a class.
#include "interfaces/resources/ServiceSy_Ressource.h"
#include "interfaces/results/ResultatOperationTableau.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceTD(M) \
    M(void, Creer, (const Chaine&) ACode, (const Chaine&) ANom, (Cardinal, Numero<TXiPartition>) ANumeroPartition, \
      (Boolean) ACreerRelationsTDs, (Cardinal) AEffectif, (Cardinal&, Numero<TXiRessource>) ANumeroCree) \
    M(Ref<IResultat>, CreerPourTableauPartition, (const Chaine&) ACode, (const Chaine&) ANom, \
      (std::span<const Cardinal>, Numero<TXiPartition>) ATableauPartitions, (Boolean) ACreerRelationsTDs, \
      (Cardinal) AEffectif, (TypeOptionOperationTableau) AOption, \
      (TableauCardinal&, Numero<TXiRessource>) ANumerosCrees) \
    M(void, ModifierHorsEnseignement, (Cardinal, Numero<TXiRessource>) ANumeroRessource, (Boolean) AHorsEnseignement) \
    M(Ref<IResultat>, ModifierHorsEnseignementTableau, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, (Boolean) AHorsEnseignement, \
      (TypeOptionOperationTableau) AOption)
// clang-format on
INTERFACE_SERVICE(IServiceTD, IServiceRessource, "E059EF90-27A0-4B33-91CB-8AAC9449CBF5")
