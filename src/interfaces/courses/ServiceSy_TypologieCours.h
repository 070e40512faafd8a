#pragma once
// Changes the types of courses.
#include "foundation/values/TypesGraphiques.h"
#include "interfaces/results/ResultatOperationTableau.h"
#include "objects/values/courses/Type_AppelObligTypologieCours.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceTypologieCours(M) \
    M(void, Creer, (const Chaine&) ANom, (Cardinal&, Numero<TXiTypologieCours>) ANumeroCree) \
    M(void, ModifierNom, (Cardinal, Numero<TXiTypologieCours>) ANumeroTypologieCours, (const Chaine&) ANom) \
    M(void, ModifierDuree, (Cardinal, Numero<TXiTypologieCours>) ANumeroTypologieCours, (Integer) ADuree) \
    M(void, ModifierCouleur, (Cardinal, Numero<TXiTypologieCours>) ANumeroTypologieCours, (TColor) ACouleur) \
    M(void, ModifierAppelObligatoire, (Cardinal, Numero<TXiTypologieCours>) ANumeroTypologieCours, \
      (TypeAppelObligTypologieCours) AAppelObligatoire) \
    M(Ref<IResultat>, ModifierAppelObligatoireTableau, \
      (std::span<const Cardinal>, Numero<TXiTypologieCours>) ATableauTypologieCours, \
      (TypeAppelObligTypologieCours) AAppelObligatoire, (TypeOptionOperationTableau) AOption) \
    M(void, Supprimer, (Cardinal, Numero<TXiTypologieCours>) ANumeroTypologieCours) \
    M(Ref<IResultat>, SupprimerTableau, (std::span<const Cardinal>, Numero<TXiTypologieCours>) ATableauTypologieCours, \
      (TypeOptionOperationTableau) AOption)
// clang-format on
INTERFACE_SERVICE(IServiceTypologieCours, IInterface, "BDC05169-87FA-41E2-A393-8EBDA4D5FF31")
