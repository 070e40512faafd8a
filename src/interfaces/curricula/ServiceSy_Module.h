#pragma once
// Changes the modules, which bring their subjects into each curriculum that holds them.
#include "interfaces/results/ResultatOperationTableau.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceModule(M) \
    M(void, Creer, (const Chaine&) ALibelle, (Cardinal&, Numero<TXiModule>) ANumeroCree) \
    M(void, CreerAvecCode, (const Chaine&) ALibelle, (const Chaine&) ACode, \
      (Cardinal&, Numero<TXiModule>) ANumeroCree) \
    M(void, Dupliquer, (Cardinal, Numero<TXiModule>) ANumeroModuleADupliquer, \
      (Cardinal&, Numero<TXiModule>) ANumeroCree) \
    M(Ref<IResultat>, DupliquerTableau, (std::span<const Cardinal>, Numero<TXiModule>) ATableauModules, \
      (TableauCardinal&, Numero<TXiModule>) AModulesCrees, (TypeOptionOperationTableau) AOption) \
    M(void, ModifierLibelle, (Cardinal, Numero<TXiModule>) ANumeroModule, (const Chaine&) ALibelle) \
    M(void, ModifierCode, (Cardinal, Numero<TXiModule>) ANumeroModule, (const Chaine&) ACode) \
    M(void, ModifierProprio, (Cardinal, Numero<TXiModule>) ANumeroModule, \
      (Cardinal, Numero<TXiCopieUtilisateur>) ANumeroCopieUtilisateur) \
    M(Ref<IResultat>, ModifierProprioTableau, (std::span<const Cardinal>, Numero<TXiModule>) ATableauModules, \
      (Cardinal, Numero<TXiCopieUtilisateur>) ANumeroCopieUtilisateur, (TypeOptionOperationTableau) AOption) \
    M(void, Supprimer, (Cardinal, Numero<TXiModule>) ANumeroModule) \
    M(Ref<IResultat>, SupprimerTableau, (std::span<const Cardinal>, Numero<TXiModule>) ATableauModules, \
      (TypeOptionOperationTableau) AOption)
// clang-format on
INTERFACE_SERVICE(IServiceModule, IInterface, "F816C161-4206-45AA-9F49-C1C62EFB4BD5")
