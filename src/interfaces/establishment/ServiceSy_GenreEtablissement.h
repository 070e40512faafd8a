#pragma once
// Changes the kinds of establishments.
#include "objects/tables/establishment/TableSy_GenreEtablissement.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceGenreEtablissement(M) \
    M(void, CreerSurModele, (TypeGenreEtablissement&, Var, Article<TXiGenreEtablissement>) AGenreEtablissement, \
      (Cardinal&, Numero<TXiGenreEtablissement>) ANumeroCree) \
    M(void, Creer, (const Chaine&) ALibelle, (Cardinal&, Numero<TXiGenreEtablissement>) ANumeroCree) \
    M(void, ModifierLibelle, (Cardinal, Numero<TXiGenreEtablissement>) ANumeroGenreEtablissement, \
      (const Chaine&) ALibelle) \
    M(void, Supprimer, (Cardinal, Numero<TXiGenreEtablissement>) ANumeroGenreEtablissement)
// clang-format on
INTERFACE_SERVICE(IServiceGenreEtablissement, IInterface, "BDABB81C-79A7-4C2A-B9D7-EA5EA7173EA2")
