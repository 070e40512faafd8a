#pragma once
// Changes the templates of letters, each with its document. The methods that all the maker's products share come first,
// then those of this one.
#include "interfaces/results/ResultatOperationTableau.h"
#include "objects/tables/documents/TableSy_LettreType.h"
#include "objects/values/documents/Type_CategorieMessage.h"
#include "objects/values/documents/Type_GenreIndividuMessage.h"
#include "objects/values/documents/Type_OptionVisibiliteMessage.h"
#include "serialisation/containers/FluxSerialisable.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceLettreTypeCP(M) \
    M(Ref<IResultat>, ModifierNomFichier, (Cardinal, Numero<TXiLettreType>) ANumeroLettreType, \
      (const Chaine&) ANomFichier) \
    M(Ref<IResultat>, ModifierStreamFichier, (Cardinal, Numero<TXiLettreType>) ANumeroLettreType, \
      (const Ref<TFluxSerialisable>&) AStreamFichier, (Boolean) AFichierPhysiqueSeulement) \
    M(Ref<IResultat>, ModifierEnregistrementStreamFichier, (Cardinal, Numero<TXiLettreType>) ANumeroLettreType, \
      (const Ref<TFluxSerialisable>&) AStreamFichier) \
    M(Ref<IResultat>, ModifierLibelle, (Cardinal, Numero<TXiLettreType>) ANumeroLettreType, (const Chaine&) ALibelle) \
    /* The reminder is named by its ident. */ \
    M(Ref<IResultat>, ModifierIdentLettreTypeSuivante, (Cardinal, Numero<TXiLettreType>) ANumeroLettreType, \
      (Cardinal) AIdentLettreTypeSuivante) \
    M(Ref<IResultat>, ModifierDelaiLettreTypeSuivante, (Cardinal, Numero<TXiLettreType>) ANumeroLettreType, \
      (Cardinal) ADelaiLettreTypeSuivante) \
    M(Ref<IResultat>, ModifierProposeeParDefaut, (Cardinal, Numero<TXiLettreType>) ANumeroLettreType, \
      (Boolean) AProposeeParDefaut) \
    M(Ref<IResultat>, ModifierProposeeParDefautTableau, \
      (std::span<const Cardinal>, Numero<TXiLettreType>) ATableauLettresTypes, (Boolean) AProposeeParDefaut, \
      (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, ModifierFichierPresent, (Cardinal, Numero<TXiLettreType>) ANumeroLettreType, \
      (Boolean) AFichierPresent) \
    M(Ref<IResultat>, ModifierEntete, (Cardinal, Numero<TXiLettreType>) ANumeroLettreType, \
      (Cardinal, Numero<TXiEntete>) ANumeroEntete) \
    M(Ref<IResultat>, RestaurerLettreOriginale, (Cardinal, Numero<TXiLettreType>) ANumeroLettreType) \
    M(Ref<IResultat>, Supprimer, (Cardinal, Numero<TXiLettreType>) ANumeroLettreType) \
    M(Ref<IResultat>, SupprimerTableau, (std::span<const Cardinal>, Numero<TXiLettreType>) ATableauLettresTypes, \
      (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, SupprimerToutes, (TypeOptionOperationTableau) AOption)
// clang-format on
INTERFACE_SERVICE(IServiceLettreTypeCP, IInterface, "2C50A92F-93AC-4DF1-B717-6E5118174560")

// clang-format off
#define METHODES_PROPRES_IServiceLettreType(M) \
    M(Ref<IResultat>, Creer, (const Chaine&) ANomFichier, (const Ref<TFluxSerialisable>&) AStreamFichier, \
      (TypeOrigineCreationLettreType) AOrigineCreation, (const Chaine&) ALibelle, (TypeCategorieMessage) ACategorie, \
      (TDateTime) ADateCreation, (TypeGenreIndividuMessage) AGenreDestinataire, \
      (TypeGenreIndividuMessage) AGenreCible, (TypeOptionsVisibiliteMessage) AOptionsVisibilite, \
      (Cardinal&, Numero<TXiLettreType>) ANumeroCree) \
    M(Ref<IResultat>, ModifierCategorie, (Cardinal, Numero<TXiLettreType>) ANumeroLettreType, \
      (TypeCategorieMessage) ACategorie)
// clang-format on
INTERFACE_SERVICE(IServiceLettreType, IServiceLettreTypeCP, "66DA0DB8-8604-4C1D-AA50-D805120F577A")

// Reads their documents where the files are.
// clang-format off
#define METHODES_PROPRES_IServiceLettreTypeServeur(M) \
    M(Ref<IResultat>, RecupererStreamFichier, (Cardinal, Numero<TXiLettreType>) ANumeroLettreType, \
      (Ref<TFluxSerialisable>&) AStreamFichier)
// clang-format on
INTERFACE_SERVICE(IServiceLettreTypeServeur, IInterface, "52CD4C7E-7831-41D5-B553-BA9821D8BFC5")
