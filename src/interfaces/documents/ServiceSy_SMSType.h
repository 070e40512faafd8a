#pragma once
// Changes the templates of SMS. The methods that all the maker's products share come first, then those of this one.
#include "interfaces/results/ResultatOperationTableau.h"
#include "objects/tables/documents/TableSy_SMSType.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceSMSTypeCP(M) \
    M(Ref<IResultat>, ModifierLibelle, (Cardinal, Numero<TXiSMSType>) ANumeroSMSType, (const Chaine&) ALibelle) \
    M(Ref<IResultat>, ModifierTexte, (Cardinal, Numero<TXiSMSType>) ANumeroSMSType, (const Chaine&) ATexte) \
    M(Ref<IResultat>, ModifierProposeParDefaut, (Cardinal, Numero<TXiSMSType>) ANumeroSMSType, \
      (Boolean) AProposeParDefaut) \
    M(Ref<IResultat>, ModifierProposeParDefautTableau, \
      (std::span<const Cardinal>, Numero<TXiSMSType>) ATableauSMSTypes, (Boolean) AProposeParDefaut, \
      (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, Supprimer, (Cardinal, Numero<TXiSMSType>) ANumeroSMSType)
// clang-format on
INTERFACE_SERVICE(IServiceSMSTypeCP, IInterface, "E82F4905-A394-42E7-B7E7-48BFAF99B5A8")

// clang-format off
#define METHODES_PROPRES_IServiceSMSType(M) \
    M(Ref<IResultat>, Creer, (TypeOrigineCreationSMSType) AOrigineCreation, \
      (TypeGenreIndividuMessage) AGenreDestinataire, (TypeCategorieMessage) ACategorie, (const Chaine&) ALibelle, \
      (const Chaine&) ATexte, (TypeOptionsVisibiliteMessage) AOptionsVisibilite, \
      (Cardinal&, Numero<TXiSMSType>) ANumeroCree) \
    M(Ref<IResultat>, Modifier, (Cardinal, Numero<TXiSMSType>) ANumeroSMSType, \
      (TypeOrigineCreationSMSType) AOrigineCreation, (TypeGenreIndividuMessage) AGenreDestinataire, \
      (TypeCategorieMessage) ACategorie, (const Chaine&) ALibelle, (const Chaine&) ATexte, \
      (Boolean) AProposeParDefaut, (TypeOptionsVisibiliteMessage) AOptionsVisibilite) \
    M(Ref<IResultat>, ModifierGenreDestinataire, (Cardinal, Numero<TXiSMSType>) ANumeroSMSType, \
      (TypeGenreIndividuMessage) AGenreDestinataire) \
    M(Ref<IResultat>, ModifierCategorie, (Cardinal, Numero<TXiSMSType>) ANumeroSMSType, \
      (TypeCategorieMessage) ACategorie)
// clang-format on
INTERFACE_SERVICE(IServiceSMSType, IServiceSMSTypeCP, "8ABABB66-A81E-4DA4-B1ED-1D1B0674318D")
