#pragma once
// Changes the sub-families. Deleting one takes its elements out of it.
#include "interfaces/results/ResultatOperationTableau.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceSousFamille(M) \
    M(void, Creer, (const Chaine&) ANom, (Cardinal, Numero<TXiFamille>) ANumeroFamille, \
      (Cardinal&, Numero<TXiSousFamille>) ANumeroCree) \
    M(void, ModifierNom, (Cardinal, Numero<TXiSousFamille>) ANumeroSousFamille, (const Chaine&) ANom) \
    M(void, Supprimer, (Cardinal, Numero<TXiSousFamille>) ANumeroSousFamille) \
    M(Ref<IResultat>, SupprimerTableau, (std::span<const Cardinal>, Numero<TXiSousFamille>) ATableauSousFamilles, \
      (TypeOptionOperationTableau) AOption)
// clang-format on
INTERFACE_SERVICE(IServiceSousFamille, IInterface, "356D8E0B-A15E-4B5B-88DF-76707D440E9B")
