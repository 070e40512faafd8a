#pragma once
// Gives classes and their parts their curricula, for the year or for periods of a calendar, and says which contributions of
// each they follow.
#include "interfaces/results/ResultatOperationTableau.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceRessourceCursus(M) \
    M(void, AffecterUnCursusALaRessource, (Cardinal, Numero<TXiRessource>) ANumeroRessource, \
      (Cardinal, Numero<TXiCursus>) ANumeroCursus, (Cardinal, Numero<TXiCalendrier>) ANumeroCalendrier, \
      (Cardinal) APeriodeCalendrier, (Cardinal&, Numero<TXiRessourceCursus>) ANumeroCree) \
    M(Ref<IResultat>, AffecterUnCursusAuxRessources, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, \
      (Cardinal, Numero<TXiCursus>) ANumeroCursus, (Cardinal, Numero<TXiCalendrier>) ANumeroCalendrier, \
      (Cardinal) APeriodeCalendrier, (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, AffecterLesCursusDeLaRessource, (Cardinal, Numero<TXiRessource>) ANumeroRessourceInit, \
      (Cardinal, Numero<TXiRessource>) ANumeroRessourceDest, (TypeOptionOperationTableau) AOption) \
    M(void, AffecterLesNumerosCursusParPeriode, (Cardinal, Numero<TXiRessource>) ANumeroRessource, \
      (Cardinal, Numero<TXiCalendrier>) ANumeroCalendrier, \
      (std::span<const Cardinal>, Numero<TXiCursus>) ANumerosCursus) \
    M(void, PersonnaliserLeCursus, (Cardinal, Numero<TXiRessourceCursus>) ANumeroRessourceCursus, \
      (Cardinal, Numero<TXiMatiereCursus>) ANumeroMatiereCursus, (Cardinal, Numero<TXiTypologieCours>) ANumeroType, \
      (Boolean) AEstCoche) \
    M(Ref<IResultat>, PersonnaliserTableauCursus, \
      (std::span<const Cardinal>, Numero<TXiRessourceCursus>) ATableauRessourceCursus, \
      (Cardinal, Numero<TXiMatiereCursus>) ANumeroMatiereCursus, (Cardinal, Numero<TXiTypologieCours>) ANumeroType, \
      (Boolean) AEstCoche, (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, PersonnaliserCursusDeRessourcesEtTypeTableau, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, \
      (Cardinal, Numero<TXiTypologieCours>) ANumeroType, (Boolean) AEstCoche, (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, EnleverCursusAuxRessourcesTableau, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, \
      (Cardinal, Numero<TXiCursus>) ANumeroCursus, (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, EnleverTousLesCursusDeLaRessource, (Cardinal, Numero<TXiRessource>) ANumeroRessource, \
      (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, EnleverTousLesCursusAuTableau, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, EnleverToutesLesPersonnalisationsDApportCursus, \
      (Cardinal, Numero<TXiApportCursus>) ANumeroApportCursus, (TypeOptionOperationTableau) AOption)
// clang-format on
INTERFACE_SERVICE(IServiceRessourceCursus, IInterface, "1BC92C1A-3174-41F4-9DBC-FF8425AB7DBC")
