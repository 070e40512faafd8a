#pragma once
// Changes the establishments.
#include "objects/tables/establishment/TableSy_Etablissement.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceEtablissement(M) \
    M(void, Creer, (Cardinal) ARangEtablissement, (const Chaine&) ANumeroRNE, \
      (Cardinal&, Numero<TXiEtablissement>) ANumeroCree) \
    M(void, ModifierNom, (Cardinal, Numero<TXiEtablissement>) ANumeroEtablissement, (const Chaine&) ANom) \
    M(void, ModifierRang, (Cardinal, Numero<TXiEtablissement>) ANumeroEtablissement, (Cardinal) ARangEtablissement) \
    M(void, ModifierAdresse, (Cardinal, Numero<TXiEtablissement>) ANumeroEtablissement, (const Chaine&) AAdresse) \
    M(void, ModifierGenreEtablissement, (Cardinal, Numero<TXiEtablissement>) ANumeroEtablissement, \
      (Cardinal, Numero<TXiGenreEtablissement>) ANumeroGenreEtablissement) \
    M(void, ModifierNumeroRNE, (Cardinal, Numero<TXiEtablissement>) ANumeroEtablissement, (const Chaine&) ANumeroRNE) \
    M(void, ModifierCP, (Cardinal, Numero<TXiEtablissement>) ANumeroEtablissement, (const Chaine&) ACodePostal) \
    M(void, ModifierVille, (Cardinal, Numero<TXiEtablissement>) ANumeroEtablissement, (const Chaine&) AVille) \
    M(void, ModifierTelSecretariat, (Cardinal, Numero<TXiEtablissement>) ANumeroEtablissement, \
      (const Chaine&) ATelSecretariat) \
    M(void, ModifierFax, (Cardinal, Numero<TXiEtablissement>) ANumeroEtablissement, (const Chaine&) AFax) \
    M(void, ModifierOrigineConstruction, (Cardinal, Numero<TXiEtablissement>) ANumeroEtablissement, \
      (TypeOrigineConstruction) AOrigineConstruction) \
    M(void, ModifierCheminExportVindalor, (Cardinal, Numero<TXiEtablissement>) ANumeroEtablissement, \
      (const Chaine&) ACheminExportVindalor) \
    M(void, ModifierNumeroHebergement, (Cardinal, Numero<TXiEtablissement>) ANumeroEtablissement, \
      (const Chaine&) ANumeroHebergement)
// clang-format on
INTERFACE_SERVICE(IServiceEtablissement, IInterface, "5D981312-A820-4519-BA00-D48C38EBEC75")
