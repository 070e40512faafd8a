#pragma once
// Keeps the documents of internships, each an external file.
#include "interfaces/results/ResultatOperationTableau.h"
#include "serialisation/containers/FluxSerialisable.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceDocumentDeStage(M) \
    M(void, Creer, (Cardinal, Numero<TXiStage>) ANumeroStage, (const Chaine&) ANom, \
      (const Chaine&) APathOriginalSurClient, (const Ref<TFluxSerialisable>&) AStream, \
      (Cardinal&, Numero<TXiDocumentDeStage>) ANumeroCree) \
    M(void, Modifier, (Cardinal, Numero<TXiDocumentDeStage>) ANumeroDocumentDeStage, \
      (const Chaine&) APathOriginalSurClient, (const Ref<TFluxSerialisable>&) AStream) \
    M(void, ModifierNom, (Cardinal, Numero<TXiDocumentDeStage>) ANumeroDocumentDeStage, (const Chaine&) ANom) \
    M(Ref<IResultat>, SupprimerTableau, \
      (std::span<const Cardinal>, Numero<TXiDocumentDeStage>) ATableauDocumentsDeStage, \
      (TypeOptionOperationTableau) AOption)
// clang-format on
INTERFACE_SERVICE(IServiceDocumentDeStage, IInterface, "EAD4C607-D7FA-4D07-AF57-FDC9D6CCCEC3")

// Reads them where the files are.
// clang-format off
#define METHODES_PROPRES_IServiceDocumentDeStageServeur(M) \
    M(Boolean, RecupererDocumentDeStageClient, (Cardinal, Numero<TXiDocumentDeStage>) ANumeroDocumentDeStage, \
      (Ref<TFluxSerialisable>&) AStream)
// clang-format on
INTERFACE_SERVICE(IServiceDocumentDeStageServeur, IInterface, "6158A47C-EF3C-488A-B370-076C7FCFC113")
