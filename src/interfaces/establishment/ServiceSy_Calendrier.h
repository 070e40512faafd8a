#pragma once
// Changes the calendars that classes follow. Exactly one is the default.
#include "interfaces/results/ResultatOperationTableau.h"
#include "objects/tables/establishment/TableSy_Calendrier.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceCalendrier(M) \
    M(void, Creer, (const Chaine&) ALibelle, (Cardinal, Numero<TXiCalendrier>) ANumeroModele, \
      (Boolean) AEstParDefaut, (Cardinal&, Numero<TXiCalendrier>) ANumeroCree) \
    M(void, Modifier, (Cardinal, Numero<TXiCalendrier>) ANumeroCalendrier, \
      (TypeCalendrier&, Var, Article<TXiCalendrier>) ACalendrier) \
    M(void, ModifierLibelle, (Cardinal, Numero<TXiCalendrier>) ANumeroCalendrier, (const Chaine&) ALibelle) \
    M(Ref<IResultat>, ModifierParDefaut, (Cardinal, Numero<TXiCalendrier>) ANumeroCalendrier) \
    M(Ref<IResultat>, ModifierProprietaire, (Cardinal, Numero<TXiCalendrier>) ANumeroCalendrier, \
      (Cardinal, Numero<TXiCopieUtilisateur>) ANumeroProprietaire) \
    M(Ref<IResultat>, ModifierProprietaireTableau, \
      (std::span<const Cardinal>, Numero<TXiCalendrier>) ATableauCalendriers, \
      (Cardinal, Numero<TXiCopieUtilisateur>) ANumeroProprietaire, (TypeOptionOperationTableau) AOption) \
    M(void, Supprimer, (Cardinal, Numero<TXiCalendrier>) ANumeroCalendrier) \
    M(Ref<IResultat>, SupprimerTableau, (std::span<const Cardinal>, Numero<TXiCalendrier>) ATableauCalendriers, \
      (TypeOptionOperationTableau) AOption)
// clang-format on
INTERFACE_SERVICE(IServiceCalendrier, IInterface, "62BE2A43-1FE8-4318-AA38-0DF373B03E58")
