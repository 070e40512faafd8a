#pragma once
// Keeps the documents of teachers, each an external file, and lists them in the contents of programmes.
#include "interfaces/results/ResultatOperationTableau.h"
#include "serialisation/containers/FluxSerialisable.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceDocumentJoint(M) \
    M(void, Creer, (Cardinal, Numero<TXiRessource>) ANumeroProfesseur, (const Chaine&) ANom, \
      (const Chaine&) APathOriginalSurClient, (const Ref<TFluxSerialisable>&) AStream, \
      (Cardinal, Numero<TXiProgrammeContenu>) ANumeroProgrammeContenu, \
      (Cardinal&, Numero<TXiDocumentJoint>) ANumeroCree) \
    M(void, Modifier, (Cardinal, Numero<TXiDocumentJoint>) ANumeroDocumentJoint, \
      (const Chaine&) APathOriginalSurClient, (const Ref<TFluxSerialisable>&) AStream) \
    M(void, ModifierNom, (Cardinal, Numero<TXiDocumentJoint>) ANumeroDocumentJoint, (const Chaine&) ANomDocumentJoint) \
    M(void, AjouterAuProgrammeContenu, (Cardinal, Numero<TXiDocumentJoint>) ANumeroDocumentJoint, \
      (Cardinal, Numero<TXiProgrammeContenu>) ANumeroProgrammeContenu) \
    M(void, EnleverAuProgrammeContenu, (Cardinal, Numero<TXiDocumentJoint>) ANumeroDocumentJoint, \
      (Cardinal, Numero<TXiProgrammeContenu>) ANumeroProgrammeContenu) \
    M(Ref<IResultat>, SupprimerTableau, (std::span<const Cardinal>, Numero<TXiDocumentJoint>) ATableauDocumentJoints, \
      (TypeOptionOperationTableau) AOption)
// clang-format on
INTERFACE_SERVICE(IServiceDocumentJoint, IInterface, "D93BCA04-F7F0-4779-B58A-1E748E038616")

// Reads them where the files are.
// clang-format off
#define METHODES_PROPRES_IServiceDocumentJointServeur(M) \
    M(Boolean, RecupererDocumentJointClient, (Cardinal, Numero<TXiDocumentJoint>) ANumeroDocumentJoint, \
      (Ref<TFluxSerialisable>&) AStream)
// clang-format on
INTERFACE_SERVICE(IServiceDocumentJointServeur, IInterface, "54F83237-FA3C-4E4B-9712-B3F12DD57F6C")
