#pragma once
// Changes the texts at the start and the end of each place of the day, and where they are shown.
#include "objects/values/LibellesHeure.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceLibelleHeure(M) \
    M(void, ModifierHoraire, (TypePositionPlage) APosition, (Integer) APlace, (const Chaine&) AHoraire) \
    M(void, ModifierVisibleEcranZod, (TypePositionPlage) APosition, (Integer) APlace, (Boolean) AVisible) \
    M(void, ModifierVisibleImpressionZod, (TypePositionPlage) APosition, (Integer) APlace, (Boolean) AVisible) \
    M(void, ModifierVisibleEcranPlanning, (TypePositionPlage) APosition, (Integer) APlace, (Boolean) AVisible) \
    M(void, ModifierVisibleImpressionPlanning, (TypePositionPlage) APosition, (Integer) APlace, (Boolean) AVisible) \
    /* The three arrays have the same length, and go by increasing places. */ \
    M(void, ModifierTableauHoraire, (std::span<const Integer>) ATableauPlaces, \
      (std::span<const Chaine>) ATableauHorairesDebut, (std::span<const Chaine>) ATableauHorairesFin) \
    M(void, ModifierTableauVisibleEcranZod, (std::span<const Integer>) ATableauPlaces, \
      (std::span<const Byte>) ATableauVisiblesDebut, (std::span<const Byte>) ATableauVisiblesFin) \
    M(void, ModifierTableauVisibleImpressionZod, (std::span<const Integer>) ATableauPlaces, \
      (std::span<const Byte>) ATableauVisiblesDebut, (std::span<const Byte>) ATableauVisiblesFin) \
    M(void, ModifierTableauVisibleEcranPlanning, (std::span<const Integer>) ATableauPlaces, \
      (std::span<const Byte>) ATableauVisiblesDebut, (std::span<const Byte>) ATableauVisiblesFin) \
    M(void, ModifierTableauVisibleImpressionPlanning, (std::span<const Integer>) ATableauPlaces, \
      (std::span<const Byte>) ATableauVisiblesDebut, (std::span<const Byte>) ATableauVisiblesFin)
// clang-format on
INTERFACE_SERVICE(IServiceLibelleHeure, IInterface, "CD0B359F-5476-4F45-80D4-4CC031882542")
