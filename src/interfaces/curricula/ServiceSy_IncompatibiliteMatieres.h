#pragma once
// Says which subjects may not be taught together. A pair is two articles, one each way; a subject may also be
// incompatible with itself.
#include "interfaces/results/ResultatOperationTableau.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceIncompatibiliteMatieres(M) \
    M(void, Creer, (Cardinal, Numero<TXiMatiere>) ANumeroMatiere1, (Cardinal, Numero<TXiMatiere>) ANumeroMatiere2, \
      (Cardinal&, Numero<TXiRelationMatieres>) ANumeroCree) \
    M(void, RendreCompatible, (Cardinal, Numero<TXiMatiere>) ANumeroMatiere1, \
      (Cardinal, Numero<TXiMatiere>) ANumeroMatiere2) \
    /* The whole pair, by either of its articles. */ \
    M(void, Supprimer, (Cardinal, Numero<TXiRelationMatieres>) ANumeroRelationMatieres) \
    M(Ref<IResultat>, SupprimerTableau, \
      (std::span<const Cardinal>, Numero<TXiRelationMatieres>) ATableauIncompatibiliteMatieres, \
      (TypeOptionOperationTableau) AOption)
// clang-format on
INTERFACE_SERVICE(IServiceIncompatibiliteMatieres, IInterface, "DAA6029B-94C2-4E98-9BAA-05CF80CC1E4A")
