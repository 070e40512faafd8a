#pragma once
// Changes the family situations of guardians. Those who have a deleted one are left without.
#include "interfaces/results/ResultatOperationTableau.h"
#include "objects/tables/students/TableSy_Situation.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceSituation(M) \
    M(void, CreerSurModele, (TypeSituation&, Var, Article<TXiSituation>) ASituation, \
      (Cardinal&, Numero<TXiSituation>) ANumeroCree) \
    M(void, Creer, (const Chaine&) ALibelle, (Cardinal&, Numero<TXiSituation>) ANumeroCree) \
    M(void, ModifierLibelle, (Cardinal, Numero<TXiSituation>) ANumeroSituation, (const Chaine&) ALibelle) \
    M(void, Supprimer, (Cardinal, Numero<TXiSituation>) ANumeroSituation) \
    M(Ref<IResultat>, SupprimerTableau, (std::span<const Cardinal>, Numero<TXiSituation>) ATableauSituations, \
      (TypeOptionOperationTableau) AOption)
// clang-format on
INTERFACE_SERVICE(IServiceSituation, IInterface, "134B882E-F4A9-4A64-899E-5A41E9AA1A12")
