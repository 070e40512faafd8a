#pragma once
// Keeps the SMS that have been sent. The methods that all the maker's products share come first, then those of this one.
#include "interfaces/results/ResultatOperationTableau.h"
#include "objects/values/documents/Type_GenreIndividuMessage.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceSMSEnvoyeCP(M) \
    M(Ref<IResultat>, ModifierSMSType, (Cardinal, Numero<TXiSMSEnvoye>) ANumeroSMSEnvoye, \
      (Cardinal, Numero<TXiSMSType>) ANumeroSMSType) \
    M(Ref<IResultat>, ModifierSMSTypeTableau, (std::span<const Cardinal>, Numero<TXiSMSEnvoye>) ATableauSMSEnvoyes, \
      (Cardinal, Numero<TXiSMSType>) ANumeroSMSType, (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, ModifierEtat, (Cardinal, Numero<TXiSMSEnvoye>) ANumeroSMSEnvoye, (Integer) ACodeStatut, \
      (const Chaine&) AErreur, (Double) ACout) \
    M(Ref<IResultat>, Supprimer, (Cardinal, Numero<TXiSMSEnvoye>) ANumeroSMSEnvoye) \
    M(Ref<IResultat>, SupprimerTableau, (std::span<const Cardinal>, Numero<TXiSMSEnvoye>) ATableauSMSEnvoyes, \
      (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, SupprimerTous, (TypeOptionOperationTableau) AOption)
// clang-format on
INTERFACE_SERVICE(IServiceSMSEnvoyeCP, IInterface, "614FE79B-4A86-4EFB-B57A-1ECC3D7B26A8")

// clang-format off
#define METHODES_PROPRES_IServiceSMSEnvoye(M) \
    M(Ref<IResultat>, Creer, (const Chaine&) AVDSMID, (TDateTime) ADateEnvoi, (TypeGenreIndividuMessage) AGenreCible, \
      (const Chaine&) ANomCible, (const Chaine&) ANomClasseCible, (Cardinal, Individu("AGenreCible")) ANumeroCible, \
      (TypeGenreIndividuMessage) AGenreDestinataire, (const Chaine&) ANomDestinataire, \
      (const Chaine&) ATelDestinataire, (Cardinal, Individu("AGenreDestinataire")) ANumeroDestinataire, \
      (const Chaine&) ALibelleSMSType, (Cardinal, Numero<TXiSMSType>) ANumeroSMSType, (const Chaine&) ATexte, \
      (Cardinal&, Numero<TXiSMSEnvoye>) ANumeroCree) \
    /* Somebody goes: their SMS keep the name, and lose the number. */ \
    M(void, GererSuppressionCibleOuDestinataire, (TypeGenreIndividuMessage) AGenreCibleOuDestinataire, \
      (Cardinal, Individu("AGenreCibleOuDestinataire")) ANumeroCibleOuDestinataire)
// clang-format on
INTERFACE_SERVICE(IServiceSMSEnvoye, IServiceSMSEnvoyeCP, "F19FF407-D5F8-4630-9ACC-E574B1A8790F")
