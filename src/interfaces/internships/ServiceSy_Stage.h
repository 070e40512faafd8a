#pragma once
// Changes the internships, their dates among them.
#include "interfaces/results/ResultatOperationTableau.h"
#include "objects/values/internships/Type_IntervalDatetime.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceStage(M) \
    M(void, CreerStage, (Cardinal, Numero<TXiEleve>) ANumeroEtudiant, \
      (Cardinal, Numero<TXiEntreprise>) ANumeroEntreprise, (Cardinal, Numero<TXiMaitreDeStage>) ANumeroMaitreDeStage, \
      (Cardinal&, Numero<TXiStage>) ANumeroCree) \
    M(void, CreerStageEtudiant, (Cardinal, Numero<TXiEleve>) ANumeroEtudiant, \
      (Cardinal&, Numero<TXiStage>) ANumeroCree) \
    M(void, CreerStageEtudiantEntreprise, (Cardinal, Numero<TXiEleve>) ANumeroEtudiant, \
      (Cardinal, Numero<TXiEntreprise>) ANumeroEntreprise, (Cardinal&, Numero<TXiStage>) ANumeroCree) \
    M(void, Supprimer, (Cardinal, Numero<TXiStage>) ANumeroStage) \
    M(Ref<IResultat>, SupprimerTableau, (std::span<const Cardinal>, Numero<TXiStage>) ATableauStage, \
      (TypeOptionOperationTableau) AOption) \
    M(void, ModifierEtudiant, (Cardinal, Numero<TXiStage>) ANumeroStage, (Cardinal, Numero<TXiEleve>) ANumeroEtudiant) \
    /* Replaces those of this year. */ \
    M(void, ModifierDates, (Cardinal, Numero<TXiStage>) ANumeroStage, (const TIntervalDatetimeDynArray&) ADates) \
    M(void, ModifierEntreprise, (Cardinal, Numero<TXiStage>) ANumeroStage, \
      (Cardinal, Numero<TXiEntreprise>) ANumeroEntreprise) \
    M(void, ModifierMaitreDeStage, (Cardinal, Numero<TXiStage>) ANumeroStage, \
      (Cardinal, Numero<TXiMaitreDeStage>) ANumeroMaitreDeStage) \
    M(void, ModifierSujet, (Cardinal, Numero<TXiStage>) ANumeroStage, (const Chaine&) ASujet)
// clang-format on
INTERFACE_SERVICE(IServiceStage, IInterface, "5C34327E-E48D-42EB-8EB4-EB07081CCD27")
