#pragma once
// Records that the roll of a course was called in a week.
#include "interfaces/results/ResultatOperationTableau.h"
#include "objects/tables/students/TableSy_Appel.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceAppel(M) \
    M(void, CreerSurModele, (TypeAppel&, Var, Article<TXiAppel>) AAppel, (Cardinal&, Numero<TXiAppel>) ANumeroCree) \
    M(void, Creer, (Cardinal, Numero<TXiCours>) ANumeroCours, (Cardinal) ASemaine, \
      (Cardinal&, Numero<TXiAppel>) ANumeroCree) \
    M(void, Supprimer, (Cardinal, Numero<TXiAppel>) ANumeroAppel) \
    M(Ref<IResultat>, SupprimerTableau, (std::span<const Cardinal>, Numero<TXiAppel>) ATableauAppels, \
      (TypeOptionOperationTableau) AOption)
// clang-format on
INTERFACE_SERVICE(IServiceAppel, IInterface, "D6BCE6A2-716C-4943-A2BA-90752AF622E5")
