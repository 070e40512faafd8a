#pragma once
// Changes the rooms. One that stands for several is a group, which rooms can join.
#include "interfaces/resources/ServiceSy_Ressource.h"
#include "interfaces/results/ResultatOperationTableau.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceSalle(M) \
    M(void, Creer, (const Chaine&) ACode, (const Chaine&) ANom, (Cardinal) AEffectif, \
      (Cardinal&, Numero<TXiRessource>) ANumeroCree) \
    M(Ref<IResultat>, ModifierNBSalleDuTableau, (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, \
      (Integer) ANbSalle, (TypeOptionOperationTableau) AOption) \
    M(void, ModifierNombreSalles, (Cardinal, Numero<TXiRessource>) ANumeroRessource, (Integer) ANombreSalles) \
    /* A group takes its rooms along. */ \
    M(void, ModifierSite, (Cardinal, Numero<TXiRessource>) ANumeroRessource, (Cardinal, Numero<TXiSite>) ANumeroSite) \
    M(Ref<IResultat>, ModifierSiteDuTableau, (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, \
      (Cardinal, Numero<TXiSite>) ANumeroSite, (TypeOptionOperationTableau) AOption) \
    /* Out of any group when it is 0. */ \
    M(void, ModifierGroupeDeSalleDuTableau, (std::span<const Cardinal>, Numero<TXiRessource>) ATableauSalles, \
      (Cardinal, Numero<TXiRessource>) ANumeroGroupe, (TypeOptionOperationTableau) AOption) \
    M(void, DissocierLesSallesDuGroupe, (Cardinal, Numero<TXiRessource>) ANumeroRessource) \
    M(void, AjouterLibelleSalle, (Cardinal, Numero<TXiRessource>) ANumeroRessource, (const Chaine&) ALibelle, \
      (Boolean) APourCreation, (Cardinal&, Numero<TXiLibelleSalle>) ANumeroCree) \
    M(void, EffacerLibelleSalle, (Cardinal, Numero<TXiRessource>) ANumeroRessource) \
    M(Ref<IResultat>, ModifierAccessibleALaReservationTableau, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, (Boolean) AAccessible, \
      (TypeOptionOperationTableau) AOption)
// clang-format on
INTERFACE_SERVICE(IServiceSalle, IServiceRessource, "035F3226-642E-4B20-B07A-2A31A895EEFF")
