#pragma once
// Keeps the photos of the students, each an external file.
#include "interfaces/results/ResultatOperationTableau.h"
#include "serialisation/containers/FluxSerialisable.h"
#include "transport/services/DeclarationService.h"

using TBooleanDynArray = Octets;  // a Boolean in each

// clang-format off
#define METHODES_PROPRES_IServicePhoto(M) \
    M(void, Creer, (Cardinal, Numero<TXiEleve>) ANumeroEleve, (const Chaine&) APathOriginalSurClient, \
      (const Ref<TFluxSerialisable>&) AStream, (Cardinal&, Numero<TXiPhoto>) ANumeroCree) \
    M(void, Modifier, (Cardinal, Numero<TXiPhoto>) ANumeroPhoto, (const Chaine&) APathOriginalSurClient, \
      (const Ref<TFluxSerialisable>&) AStream) \
    M(void, Retoucher, (Cardinal, Numero<TXiPhoto>) ANumeroPhoto, (const Ref<TFluxSerialisable>&) AStream) \
    M(Ref<IResultat>, SupprimerTableau, (std::span<const Cardinal>, Numero<TXiPhoto>) ATableauPhoto, \
      (TypeOptionOperationTableau) AOption)
// clang-format on
INTERFACE_SERVICE(IServicePhoto, IInterface, "000E7230-D1D8-4135-A2E9-CD4B254143DB")

// Reads them where the files are.
// clang-format off
#define METHODES_PROPRES_IServicePhotoServeur(M) \
    M(void, LirePhoto, (Cardinal, Numero<TXiEleve>) ANumeroEleve, (Ref<TFluxSerialisable>&) AStream) \
    /* The number of photos, then for each the student's ident and the file. */ \
    M(void, LireToutesPhotosEleveDeGroupe, (Cardinal, Numero<TXiRessource>) ANumeroGroupe, \
      (Ref<TFluxSerialisable>&) AStream) \
    M(void, LireToutesPhotosEleveDeClasse, (Cardinal, Numero<TXiRessource>) ANumeroClasse, \
      (Ref<TFluxSerialisable>&) AStream) \
    M(void, FiltrerTableauRessourceAvecPhoto, (std::span<const Cardinal>, Numero<TXiEleve>) ANumerosEleves, \
      (TBooleanDynArray&) AResultat)
// clang-format on
INTERFACE_SERVICE(IServicePhotoServeur, IInterface, "9F4CB6A0-A20A-423C-A8B3-844AEFA83390")
