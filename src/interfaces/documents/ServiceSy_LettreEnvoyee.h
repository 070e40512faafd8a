#pragma once
// Keeps the letters and e-mails that have been sent, each with its document. The methods that all the maker's products
// share come first, then those of this one.
#include "interfaces/results/ResultatOperationTableau.h"
#include "objects/values/documents/Type_CategorieMessage.h"
#include "objects/values/documents/Type_GenreIndividuMessage.h"
#include "objects/values/documents/Type_MediaLettreEnvoyee.h"
#include "serialisation/containers/FluxSerialisable.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceLettreEnvoyeeCP(M) \
    M(Ref<IResultat>, ModifierLettreType, (Cardinal, Numero<TXiLettreEnvoyee>) ANumeroLettreEnvoyee, \
      (Cardinal, Numero<TXiLettreType>) ANumeroLettreType) \
    M(Ref<IResultat>, ModifierLettreTypeTableau, \
      (std::span<const Cardinal>, Numero<TXiLettreEnvoyee>) ATableauLettresEnvoyees, \
      (Cardinal, Numero<TXiLettreType>) ANumeroLettreType, (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, ModifierDateEnvoi, (Cardinal, Numero<TXiLettreEnvoyee>) ANumeroLettreEnvoyee, \
      (TDateTime) ADateEnvoi) \
    M(Ref<IResultat>, ModifierMedia, (Cardinal, Numero<TXiLettreEnvoyee>) ANumeroLettreEnvoyee, \
      (TypeMediaLettreEnvoyee) AMedia) \
    M(Ref<IResultat>, ModifierMediaTableau, \
      (std::span<const Cardinal>, Numero<TXiLettreEnvoyee>) ATableauLettresEnvoyees, (TypeMediaLettreEnvoyee) AMedia, \
      (TypeOptionOperationTableau) AOption) \
    /* Whether the file of a letter goes with it. */ \
    M(Ref<IResultat>, ChangeModeSuppressionFichierExterne, (Boolean) AOn, (Boolean&) AOnPrecedent) \
    M(Ref<IResultat>, SupprimerToutesAvant, (TDateTime) ADateLimite, (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, Supprimer, (Cardinal, Numero<TXiLettreEnvoyee>) ANumeroLettreEnvoyee) \
    M(Ref<IResultat>, SupprimerTableau, (std::span<const Cardinal>, Numero<TXiLettreEnvoyee>) ATableauLettresEnvoyees, \
      (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, SupprimerToutes, (TypeOptionOperationTableau) AOption)
// clang-format on
INTERFACE_SERVICE(IServiceLettreEnvoyeeCP, IInterface, "37557083-4338-4BE0-AAA0-AABC05773E2F")

// clang-format off
#define METHODES_PROPRES_IServiceLettreEnvoyee(M) \
    M(Ref<IResultat>, Creer, (const Chaine&) ANomFichier, (const Ref<TFluxSerialisable>&) AStreamFichier, \
      (TypeGenreIndividuMessage) AGenreDestinataire, (const Chaine&) ANomDestinataire, \
      (Cardinal, Individu("AGenreDestinataire")) ANumeroDestinataire, (TypeGenreIndividuMessage) AGenreCible, \
      (const Chaine&) ANomCible, (const Chaine&) ANomClasseCible, (Cardinal, Individu("AGenreCible")) ANumeroCible, \
      (TypeCategorieMessage) ACategorie, (TDateTime) ADateEnvoi, (const Chaine&) ALibelleLettreType, \
      (Cardinal, Numero<TXiLettreType>) ANumeroLettreType, (Cardinal, Numero<TXiEntete>) ANumeroEntete, \
      (TypeMediaLettreEnvoyee) AMedia, (Cardinal&, Numero<TXiLettreEnvoyee>) ANumeroCree) \
    /* Somebody goes: their letters keep the name, and lose the number. */ \
    M(void, GererSuppressionCibleOuDestinataire, (TypeGenreIndividuMessage) AGenreCibleOuDestinataire, \
      (Cardinal, Individu("AGenreCibleOuDestinataire")) ANumeroCibleOuDestinataire)
// clang-format on
INTERFACE_SERVICE(IServiceLettreEnvoyee, IServiceLettreEnvoyeeCP, "38A4B43E-6D70-4341-9A53-C84DB226E520")

// Reads their documents where the files are.
// clang-format off
#define METHODES_PROPRES_IServiceLettreEnvoyeeServeur(M) \
    M(Ref<IResultat>, RecupererStreamFichier, (Cardinal, Numero<TXiLettreEnvoyee>) ANumeroLettreEnvoyee, \
      (Ref<TFluxSerialisable>&) AStreamFichier)
// clang-format on
INTERFACE_SERVICE(IServiceLettreEnvoyeeServeur, IInterface, "D1555D58-98A6-4BD8-B06E-5C88F04C5DCF")
