#pragma once
// Changes the links between students and their guardians.
#include "interfaces/results/ResultatOperationTableau.h"
#include "objects/tables/students/TableSy_LienParente.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceLienParente(M) \
    M(void, CreerSurModele, (TypeLienParente&, Var, Article<TXiLienParente>) ALienParente, \
      (Cardinal&, Numero<TXiLienParente>) ANumeroCree) \
    M(void, Creer, (const Chaine&) ALibelle, (Cardinal&, Numero<TXiLienParente>) ANumeroCree) \
    M(void, Modifier, (Cardinal, Numero<TXiLienParente>) ANumeroLienParente, \
      (TypeLienParente&, Var, Article<TXiLienParente>) ALienParente) \
    M(void, ModifierLibelle, (Cardinal, Numero<TXiLienParente>) ANumeroLienParente, (const Chaine&) ALibelle) \
    M(void, Supprimer, (Cardinal, Numero<TXiLienParente>) ANumeroLienParente) \
    M(Ref<IResultat>, SupprimerTableau, (std::span<const Cardinal>, Numero<TXiLienParente>) ATableauLiensParente, \
      (TypeOptionOperationTableau) AOption)
// clang-format on
INTERFACE_SERVICE(IServiceLienParente, IInterface, "47AA8B82-B110-4DCE-BA9C-756445397080")
