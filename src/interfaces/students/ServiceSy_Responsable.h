#pragma once
// Changes the guardians of students. Deleting one takes their relations, and has letters and SMS forget them.
#include "interfaces/results/ResultatOperationTableau.h"
#include "objects/tables/students/TableSy_Responsable.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceResponsable(M) \
    M(void, CreerSurModele, (TypeResponsable&, Var, Article<TXiResponsable>) AResponsable, \
      (Cardinal&, Numero<TXiResponsable>) ANumeroCree) \
    M(void, Modifier, (Cardinal, Numero<TXiResponsable>) ANumeroResponsable, \
      (TypeResponsable&, Var, Article<TXiResponsable>) AResponsable) \
    M(void, ModifierVille, (Cardinal, Numero<TXiResponsable>) ANumeroResponsable, \
      (Cardinal, Numero<TXiLieu>) ANumeroVille) \
    M(Ref<IResultat>, ModifierVilleTableau, (std::span<const Cardinal>, Numero<TXiResponsable>) ATableauResponsables, \
      (Cardinal, Numero<TXiLieu>) ANumeroVille, (TypeOptionOperationTableau) AOption) \
    M(void, ModifierPays, (Cardinal, Numero<TXiResponsable>) ANumeroResponsable, \
      (Cardinal, Numero<TXiPays>) ANumeroPays) \
    M(Ref<IResultat>, ModifierPaysTableau, (std::span<const Cardinal>, Numero<TXiResponsable>) ATableauResponsables, \
      (Cardinal, Numero<TXiPays>) ANumeroPays, (TypeOptionOperationTableau) AOption) \
    M(void, ModifierDestinataireEnvoiInfo, (Cardinal, Numero<TXiResponsable>) ANumeroResponsable, \
      (Boolean) ADestinataireEnvoiInfo) \
    M(Ref<IResultat>, ModifierDestinataireEnvoiInfoTableau, \
      (std::span<const Cardinal>, Numero<TXiResponsable>) ATableauResponsables, (Boolean) ADestinataireEnvoiInfo, \
      (TypeOptionOperationTableau) AOption) \
    M(void, ModifierSituation, (Cardinal, Numero<TXiResponsable>) ANumeroResponsable, \
      (Cardinal, Numero<TXiSituation>) ANumeroSituation) \
    M(Ref<IResultat>, ModifierSituationTableau, \
      (std::span<const Cardinal>, Numero<TXiResponsable>) ATableauResponsables, \
      (Cardinal, Numero<TXiSituation>) ANumeroSituation, (TypeOptionOperationTableau) AOption) \
    M(void, ModifierProfession, (Cardinal, Numero<TXiResponsable>) ANumeroResponsable, \
      (Cardinal, Numero<TXiProfession>) ANumeroProfession) \
    M(Ref<IResultat>, ModifierProfessionTableau, \
      (std::span<const Cardinal>, Numero<TXiResponsable>) ATableauResponsables, \
      (Cardinal, Numero<TXiProfession>) ANumeroProfession, (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, ModifierAutorisationSMS, (Cardinal, Numero<TXiResponsable>) ANumeroResponsable, \
      (Boolean) AAutorisationSMS) \
    M(Ref<IResultat>, ModifierAutorisationSMSTableau, \
      (std::span<const Cardinal>, Numero<TXiResponsable>) ATableauResponsables, (Boolean) AAutorisationSMS, \
      (TypeOptionOperationTableau) AOption) \
    M(void, ModifierCivilite, (Cardinal, Numero<TXiResponsable>) ANumeroResponsable, \
      (Cardinal, Numero<TXiCivilite>) ANumeroCivilite) \
    M(Ref<IResultat>, ModifierCiviliteTableau, \
      (std::span<const Cardinal>, Numero<TXiResponsable>) ATableauResponsables, \
      (Cardinal, Numero<TXiCivilite>) ANumeroCivilite, (TypeOptionOperationTableau) AOption) \
    M(void, ModifierProvince, (Cardinal, Numero<TXiResponsable>) ANumeroResponsable, \
      (Cardinal, Numero<TXiProvince>) ANumeroProvince) \
    M(Ref<IResultat>, ModifierProvinceTableau, \
      (std::span<const Cardinal>, Numero<TXiResponsable>) ATableauResponsables, \
      (Cardinal, Numero<TXiProvince>) ANumeroProvince, (TypeOptionOperationTableau) AOption) \
    M(void, Supprimer, (Cardinal, Numero<TXiResponsable>) ANumeroResponsable) \
    M(Ref<IResultat>, SupprimerTableau, (std::span<const Cardinal>, Numero<TXiResponsable>) ATableauResponsables, \
      (TypeOptionOperationTableau) AOption) \
    M(void, ModifierTelephonePortableIndicatif, (Cardinal, Numero<TXiResponsable>) ANumeroResponsable, \
      (const Chaine&) AIndicatif) \
    M(Ref<IResultat>, ModifierTelephonePortableIndicatifTableau, \
      (std::span<const Cardinal>, Numero<TXiResponsable>) ATableauResponsables, (const Chaine&) AIndicatif, \
      (TypeOptionOperationTableau) AOption)
// clang-format on
INTERFACE_SERVICE(IServiceResponsable, IInterface, "B6BE6F80-F2FB-4A30-80D3-8EEB35339204")
