#pragma once
// Keeps the reports of imports, each with its external file.
#include "objects/values/documents/Type_ProduitMessage.h"
#include "serialisation/containers/FluxSerialisable.h"
#include "serialisation/results/Resultat.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceRapportDImport(M) \
    M(Ref<IResultat>, Creer, (const Chaine&) ALibelle, (TDateTime) ADate, (Cardinal) ACreateur, \
      (const Ref<TFluxSerialisable>&) AStreamFichier, (TypeProduitsMessage) AProduitsUtilisateurs, \
      (Cardinal&, Numero<TXiRapportDImport>) ANumeroCree) \
    M(Ref<IResultat>, Modifier, (Cardinal, Numero<TXiRapportDImport>) ANumeroRapportDImport, (TDateTime) ADate, \
      (Cardinal) ACreateur, (const Ref<TFluxSerialisable>&) AStreamFichier) \
    M(Ref<IResultat>, Supprimer, (Cardinal, Numero<TXiRapportDImport>) ANumeroRapportDImport) \
    M(void, RecupererStreamFichier, (Cardinal, Numero<TXiRapportDImport>) ANumeroRapportDImport, \
      (Ref<TFluxSerialisable>&) AStream)
// clang-format on
INTERFACE_SERVICE(IServiceRapportDImport, IInterface, "A6305D13-D851-4513-B915-07D0B56EDA45")
