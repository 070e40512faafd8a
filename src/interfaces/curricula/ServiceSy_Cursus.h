#pragma once
// Changes the curricula and the modules that they hold. A subject stands once in a curriculum, modules included.
#include "interfaces/results/ResultatOperationTableau.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceCursus(M) \
    M(void, Creer, (const Chaine&) ALibelle, (const Chaine&) ACode, (Cardinal&, Numero<TXiCursus>) ANumeroCree) \
    M(void, AjouterModule, (Cardinal, Numero<TXiCursus>) ANumeroCursus, (Cardinal, Numero<TXiModule>) ANumeroModule, \
      (Cardinal&, Numero<TXiRelationCursusModule>) ANumeroCree) \
    M(Ref<IResultat>, AjouterModules, (Cardinal, Numero<TXiCursus>) ANumeroCursus, \
      (std::span<const Cardinal>, Numero<TXiModule>) ATableauModules, (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, AjouterModulesPourTableau, (std::span<const Cardinal>, Numero<TXiCursus>) ATableauCursus, \
      (std::span<const Cardinal>, Numero<TXiModule>) ATableauModules, (TypeOptionOperationTableau) AOption) \
    M(void, Dupliquer, (Cardinal, Numero<TXiCursus>) ANumeroCursusADupliquer, \
      (Cardinal&, Numero<TXiCursus>) ANumeroCree) \
    M(Ref<IResultat>, DupliquerTableau, (std::span<const Cardinal>, Numero<TXiCursus>) ATableauCursus, \
      (TableauCardinal&, Numero<TXiCursus>) ACursusCrees, (TypeOptionOperationTableau) AOption) \
    M(void, ModifierLibelle, (Cardinal, Numero<TXiCursus>) ANumeroCursus, (const Chaine&) ALibelle) \
    M(void, ModifierCode, (Cardinal, Numero<TXiCursus>) ANumeroCursus, (const Chaine&) ACode) \
    M(void, ModifierProprio, (Cardinal, Numero<TXiCursus>) ANumeroCursus, \
      (Cardinal, Numero<TXiCopieUtilisateur>) ANumeroCopieUtilisateur) \
    M(Ref<IResultat>, ModifierProprioTableau, (std::span<const Cardinal>, Numero<TXiCursus>) ATableauCursus, \
      (Cardinal, Numero<TXiCopieUtilisateur>) ANumeroCopieUtilisateur, (TypeOptionOperationTableau) AOption) \
    M(void, Supprimer, (Cardinal, Numero<TXiCursus>) ANumeroCursus) \
    M(Ref<IResultat>, SupprimerTableau, (std::span<const Cardinal>, Numero<TXiCursus>) ATableauCursus, \
      (TypeOptionOperationTableau) AOption) \
    M(void, EnleverModule, (Cardinal, Numero<TXiCursus>) ANumeroCursus, (Cardinal, Numero<TXiModule>) ANumeroModule) \
    M(Ref<IResultat>, EnleverTableauModules, (Cardinal, Numero<TXiCursus>) ANumeroCursus, \
      (std::span<const Cardinal>, Numero<TXiModule>) ATableauModules, (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, Enlever, (std::span<const Cardinal>, Numero<TXiCursus>) ATableauCursus, \
      (std::span<const Cardinal>, Numero<TXiModule>) ATableauModules, \
      (std::span<const Cardinal>, Numero<TXiMatiereCursus>) ATableauMatieresCursus, \
      (std::span<const Cardinal>, Numero<TXiLibelleMatiereCursus>) ATableauLibelles, \
      (TypeOptionOperationTableau) AOption)
// clang-format on
INTERFACE_SERVICE(IServiceCursus, IInterface, "97AA8C7A-A4E2-48E7-9FE9-8C117C86CCDF")
