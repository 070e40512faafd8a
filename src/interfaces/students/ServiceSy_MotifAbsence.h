#pragma once
// Changes the reasons for which students are absent. One of them is the default.
#include "foundation/values/TypesGraphiques.h"
#include "interfaces/results/ResultatOperationTableau.h"
#include "objects/tables/students/TableSy_MotifAbsence.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceMotifAbsence(M) \
    M(void, CreerSurModele, (TypeMotifAbsence&, Var, Article<TXiMotifAbsence>) AMotifAbsence, \
      (Cardinal&, Numero<TXiMotifAbsence>) ANumeroCree) \
    M(void, Creer, (const Chaine&) ALibelle, (Cardinal&, Numero<TXiMotifAbsence>) ANumeroCree) \
    M(void, ModifierLibelle, (Cardinal, Numero<TXiMotifAbsence>) ANumeroMotifAbsence, (const Chaine&) ALibelle) \
    M(void, ModifierCouleur, (Cardinal, Numero<TXiMotifAbsence>) ANumeroMotifAbsence, (TColor) ACouleur) \
    M(void, ModifierTableauCouleur, (std::span<const Cardinal>, Numero<TXiMotifAbsence>) ATableauMotifsAbsence, \
      (TColor) ACouleur, (TypeOptionOperationTableau) AOption) \
    /* The new default; a result says that it is already. */ \
    M(Ref<IResultat>, ModifierParDefaut, (Cardinal, Numero<TXiMotifAbsence>) ANumeroMotifAbsence) \
    M(void, ModifierStatut, (Cardinal, Numero<TXiMotifAbsence>) ANumeroMotifAbsence, (Boolean) AEstJustifie) \
    M(void, ModifierTableauStatut, (std::span<const Cardinal>, Numero<TXiMotifAbsence>) ATableauMotifsAbsence, \
      (Boolean) AEstJustifie, (TypeOptionOperationTableau) AOption) \
    /* Leaves the marks of all others. */ \
    M(void, ModifierEstParDefaut, (Cardinal, Numero<TXiMotifAbsence>) ANumeroMotifAbsence, (Boolean) AEstParDefaut) \
    M(void, ModifierLettreTypeEleve, (Cardinal, Numero<TXiMotifAbsence>) ANumeroMotifAbsence, \
      (Cardinal, Numero<TXiLettreType>) ANumeroLettreType) \
    M(void, ModifierLettreTypeResponsable, (Cardinal, Numero<TXiMotifAbsence>) ANumeroMotifAbsence, \
      (Cardinal, Numero<TXiLettreType>) ANumeroLettreType) \
    M(void, ModifierSMSTypeEleve, (Cardinal, Numero<TXiMotifAbsence>) ANumeroMotifAbsence, \
      (Cardinal, Numero<TXiSMSType>) ANumeroSMSType) \
    M(void, ModifierSMSTypeResponsable, (Cardinal, Numero<TXiMotifAbsence>) ANumeroMotifAbsence, \
      (Cardinal, Numero<TXiSMSType>) ANumeroSMSType) \
    M(void, Supprimer, (Cardinal, Numero<TXiMotifAbsence>) ANumeroMotifAbsence) \
    /* Passes over the default. */ \
    M(Ref<IResultat>, SupprimerTableau, (std::span<const Cardinal>, Numero<TXiMotifAbsence>) ATableauMotifsAbsence, \
      (TypeOptionOperationTableau) AOption)
// clang-format on
INTERFACE_SERVICE(IServiceMotifAbsence, IInterface, "9FAE80E3-EA11-47D6-B5D5-2A6E2D9C4FEA")
