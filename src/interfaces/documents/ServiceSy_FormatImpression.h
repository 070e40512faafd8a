#pragma once
// Changes the print formats, each an external file.
#include "objects/tables/documents/TableSy_FormatImpression.h"
#include "serialisation/containers/FluxSerialisable.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceFormatImpression(M) \
    M(void, Creer, (const Chaine&) ANomDuFormat, (TypeGenreFormatImpression) AGenreFormat, \
      (const Ref<TFluxSerialisable>&) AStreamFichier) \
    M(void, ModifierNom, (Cardinal, Numero<TXiFormatImpression>) ANumeroFormatImpression, \
      (const Chaine&) ANomDuFormat) \
    M(void, RecupererStreamFichier, (Cardinal, Numero<TXiFormatImpression>) ANumeroFormatImpression, \
      (Ref<TFluxSerialisable>&) AStreamFichier) \
    M(void, ModifierStreamFichier, (Cardinal, Numero<TXiFormatImpression>) ANumeroFormatImpression, \
      (const Ref<TFluxSerialisable>&) AStreamFichier) \
    M(void, Supprimer, (Cardinal, Numero<TXiFormatImpression>) ANumeroFormatImpression) \
    /* The file stays. */ \
    M(void, SupprimerArticle, (Cardinal, Numero<TXiFormatImpression>) ANumeroFormatImpression) \
    M(void, VerifierStreamFichier, (Cardinal, Numero<TXiFormatImpression>) ANumeroFormatImpression, \
      (Boolean&) AFichierSynchrone)
// clang-format on
INTERFACE_SERVICE(IServiceFormatImpression, IInterface, "830BFEE8-D816-4037-960A-3CF8732547AD")
