#pragma once
// Changes the partitions of classes. Each class keeps one without a name.
#include "interfaces/results/ResultatOperationTableau.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServicePartition(M) \
    M(void, Creer, (const Chaine&) ANom, (Cardinal, Numero<TXiRessource>) ANumeroClasse, \
      (Cardinal&, Numero<TXiPartition>) ANumeroCree) \
    M(Ref<IResultat>, CreerPourTableauClasse, (const Chaine&) ANom, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauClasse, (TypeOptionOperationTableau) AOption) \
    /* With its parts, under the first name that is free. */ \
    M(void, DupliquerPourLaClasse, (Cardinal, Numero<TXiPartition>) ANumeroPartition, \
      (Cardinal, Numero<TXiRessource>) ANumeroClasse, (Cardinal&, Numero<TXiPartition>) ANumeroCree) \
    M(void, ModifierNom, (Cardinal, Numero<TXiPartition>) ANumeroPartition, (const Chaine&) ANom) \
    M(Ref<IResultat>, ModifierNomPourTableauClasses, (std::span<const Cardinal>, Numero<TXiRessource>) ATableauClasse, \
      (const Chaine&) AAncienNom, (const Chaine&) ANouveauNom, (TypeOptionOperationTableau) AOption) \
    /* With its parts. */ \
    M(void, Supprimer, (Cardinal, Numero<TXiPartition>) ANumeroPartition, (Boolean) ASurSuppressionPromotion) \
    M(Ref<IResultat>, SupprimerTableau, (std::span<const Cardinal>, Numero<TXiPartition>) ATableauPartitions, \
      (Boolean) ASurSuppressionPromotion, (TypeOptionOperationTableau) AOption)
// clang-format on
INTERFACE_SERVICE(IServicePartition, IInterface, "8D5193C2-0D77-40F7-81B5-27C99611F202")
