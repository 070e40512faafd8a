#pragma once
// Changes the templates of e-mails. The methods that all the maker's products share come first, then those of this one.
#include "objects/tables/documents/TableSy_MailType.h"
#include "serialisation/results/Resultat.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceMailTypeCP(M) \
    M(Ref<IResultat>, ModifierLibelle, (Cardinal, Numero<TXiMailType>) ANumeroMailType, (const Chaine&) ALibelle) \
    M(Ref<IResultat>, ModifierObjet, (Cardinal, Numero<TXiMailType>) ANumeroMailType, (const Chaine&) AObjet) \
    M(Ref<IResultat>, ModifierTexte, (Cardinal, Numero<TXiMailType>) ANumeroMailType, (const Chaine&) ATexte) \
    M(Ref<IResultat>, Supprimer, (Cardinal, Numero<TXiMailType>) ANumeroMailType)
// clang-format on
INTERFACE_SERVICE(IServiceMailTypeCP, IInterface, "154740FA-D5EC-432A-9C2C-03720BC61CDE")

// clang-format off
#define METHODES_PROPRES_IServiceMailType(M) \
    M(Ref<IResultat>, Creer, (TypeOrigineCreationMailType) AOrigineCreation, (TypeCategorieModeleMail) ACategorie, \
      (const Chaine&) ALibelle, (const Chaine&) AObjet, (const Chaine&) ATexte, \
      (TypeOptionsVisibiliteMessage) AOptionsVisibilite, (Cardinal&, Numero<TXiMailType>) ANumeroCree) \
    M(Ref<IResultat>, Modifier, (Cardinal, Numero<TXiMailType>) ANumeroMailType, \
      (TypeOrigineCreationMailType) AOrigineCreation, (TypeCategorieModeleMail) ACategorie, (const Chaine&) ALibelle, \
      (const Chaine&) AObjet, (const Chaine&) ATexte, (TypeOptionsVisibiliteMessage) AOptionsVisibilite)
// clang-format on
INTERFACE_SERVICE(IServiceMailType, IServiceMailTypeCP, "B39AD632-1A0F-48D9-BC6D-C7F1D9CF3F73")
