#pragma once
// Changes the cancellations of courses: their reason, their link to the course, and the way back to a course.
#include "interfaces/results/ResultatOperationTableau.h"
#include "serialisation/values/Domaine.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceAnnulationCours(M) \
    M(void, ModifierMotif, (Cardinal, Numero<TXiAnnulationCours>) ANumeroAnnulationCours, \
      (Cardinal, Numero<TXiMotifAnnulation>) ANumeroMotif) \
    M(void, SupprimerLienCours, (Cardinal, Numero<TXiAnnulationCours>) ANumeroAnnulationCours) \
    M(void, ModifierMotifTableau, (std::span<const Cardinal>, Numero<TXiAnnulationCours>) ATableauAnnulations, \
      (Cardinal, Numero<TXiMotifAnnulation>) ANumeroMotif, (TypeOptionOperationTableau) AOption) \
    M(void, Supprimer, (Cardinal, Numero<TXiAnnulationCours>) ANumeroAnnulationCours) \
    M(Ref<IResultat>, SupprimerTableau, (std::span<const Cardinal>, Numero<TXiAnnulationCours>) ATableauAnnulations, \
      (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, CreerCours, (Cardinal, Numero<TXiAnnulationCours>) ANumeroAnnulationCours, \
      (const TypeDomaine&) ADomaineCreation, (Cardinal&, Numero<TXiCours>) ANumeroCours)
// clang-format on
INTERFACE_SERVICE(IServiceAnnulationCours, IInterface, "AF93A5AB-E19B-4D96-BC15-DC98FAA87924")
