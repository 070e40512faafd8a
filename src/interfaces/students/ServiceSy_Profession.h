#pragma once
// Changes the professions of guardians. Those who have a deleted one are left without.
#include "interfaces/results/ResultatOperationTableau.h"
#include "objects/tables/students/TableSy_Profession.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceProfession(M) \
    M(void, CreerSurModele, (TypeProfession&, Var, Article<TXiProfession>) AProfession, \
      (Cardinal&, Numero<TXiProfession>) ANumeroCree) \
    M(void, Creer, (const Chaine&) ALibelle, (Cardinal&, Numero<TXiProfession>) ANumeroCree) \
    M(void, ModifierLibelle, (Cardinal, Numero<TXiProfession>) ANumeroProfession, (const Chaine&) ALibelle) \
    M(void, Supprimer, (Cardinal, Numero<TXiProfession>) ANumeroProfession) \
    M(Ref<IResultat>, SupprimerTableau, (std::span<const Cardinal>, Numero<TXiProfession>) ATableauProfessions, \
      (TypeOptionOperationTableau) AOption)
// clang-format on
INTERFACE_SERVICE(IServiceProfession, IInterface, "ECBA8CB8-65D7-4AE7-8FA6-DB45B9BC98E7")
