#pragma once
// Changes the absences of students: periods from a place of one week to a place of another, both included. A student's
// never overlap, nor lie in a locked week: a new one joins those of the same reason, and takes its places from others.
#include "interfaces/results/ResultatOperationTableau.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceAbsenceEleve(M) \
    M(void, AjouterPeriode, (Cardinal, Numero<TXiEleve>) ANumeroEleve, (Cardinal) ASemaineDebut, \
      (Integer) APlaceDebut, (Cardinal) ASemaineFin, (Integer) APlaceFin, (Boolean) AReglee, \
      (Cardinal, Numero<TXiMotifAbsence>) ANuMotif) \
    M(void, SupprimerPeriode, (Cardinal, Numero<TXiEleve>) ANumeroEleve, (Cardinal) ASemaineDebut, \
      (Integer) APlaceDebut, (Cardinal) ASemaineFin, (Integer) APlaceFin) \
    M(void, ModifierReglement, (Cardinal, Numero<TXiAbsenceEleve>) ANumeroAbsenceEleve, (Boolean) AReglee) \
    M(Ref<IResultat>, ModifierReglementTableau, \
      (std::span<const Cardinal>, Numero<TXiAbsenceEleve>) ATableauAbsences, (Boolean) AReglee, \
      (TypeOptionOperationTableau) AOption) \
    M(void, ModifierMotif, (Cardinal, Numero<TXiAbsenceEleve>) ANumeroAbsenceEleve, \
      (Cardinal, Numero<TXiMotifAbsence>) ANumeroMotifAbsence) \
    M(Ref<IResultat>, ModifierMotifAbsenceTableau, \
      (std::span<const Cardinal>, Numero<TXiAbsenceEleve>) ATableauAbsences, \
      (Cardinal, Numero<TXiMotifAbsence>) ANumeroMotifAbsence, (TypeOptionOperationTableau) AOption) \
    M(void, ModifierLettreTypeEleve, (Cardinal, Numero<TXiAbsenceEleve>) ANumeroAbsenceEleve, \
      (Cardinal, Numero<TXiLettreType>) ANumeroLettreTypeEleve) \
    M(Ref<IResultat>, ModifierLettreTypeEleveTableau, \
      (std::span<const Cardinal>, Numero<TXiAbsenceEleve>) ATableauAbsences, \
      (Cardinal, Numero<TXiLettreType>) ANumeroLettreTypeEleve, (TypeOptionOperationTableau) AOption) \
    M(void, ModifierLettreTypeResponsable, (Cardinal, Numero<TXiAbsenceEleve>) ANumeroAbsenceEleve, \
      (Cardinal, Numero<TXiLettreType>) ANumeroLettreTypeResponsable) \
    M(Ref<IResultat>, ModifierLettreTypeResponsableTableau, \
      (std::span<const Cardinal>, Numero<TXiAbsenceEleve>) ATableauAbsences, \
      (Cardinal, Numero<TXiLettreType>) ANumeroLettreTypeResponsable, (TypeOptionOperationTableau) AOption) \
    M(void, ModifierSMSTypeEleve, (Cardinal, Numero<TXiAbsenceEleve>) ANumeroAbsenceEleve, \
      (Cardinal, Numero<TXiSMSType>) ANumeroSMSTypeEleve) \
    M(Ref<IResultat>, ModifierSMSTypeEleveTableau, \
      (std::span<const Cardinal>, Numero<TXiAbsenceEleve>) ATableauAbsences, \
      (Cardinal, Numero<TXiSMSType>) ANumeroSMSTypeEleve, (TypeOptionOperationTableau) AOption) \
    M(void, ModifierSMSTypeResponsable, (Cardinal, Numero<TXiAbsenceEleve>) ANumeroAbsenceEleve, \
      (Cardinal, Numero<TXiSMSType>) ANumeroSMSTypeResponsable) \
    M(Ref<IResultat>, ModifierSMSTypeResponsableTableau, \
      (std::span<const Cardinal>, Numero<TXiAbsenceEleve>) ATableauAbsences, \
      (Cardinal, Numero<TXiSMSType>) ANumeroSMSTypeResponsable, (TypeOptionOperationTableau) AOption) \
    M(void, ModifierCompteurLettresEnvoyees, (Cardinal, Numero<TXiAbsenceEleve>) ANumeroAbsenceEleve, \
      (Integer) ANombreLettresEnvoyees) \
    M(void, ModifierCompteurSMSEnvoyes, (Cardinal, Numero<TXiAbsenceEleve>) ANumeroAbsenceEleve, \
      (Integer) ANombreSMSEnvoyes) \
    M(void, Supprimer, (Cardinal, Numero<TXiAbsenceEleve>) ANumeroAbsenceEleve) \
    M(Ref<IResultat>, SupprimerTableau, (std::span<const Cardinal>, Numero<TXiAbsenceEleve>) ATableauAbsences, \
      (TypeOptionOperationTableau) AOption)
// clang-format on
INTERFACE_SERVICE(IServiceAbsenceEleve, IInterface, "DA117C39-30F5-414F-BDFC-3EE0CA495D6E")
