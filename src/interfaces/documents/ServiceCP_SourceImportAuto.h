#pragma once
// Keeps the record of the runs of automatic imports.
#include "objects/values/documents/Type_ProduitMessage.h"
#include "serialisation/results/Resultat.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceSourceImportAuto(M) \
    M(Ref<IResultat>, Creer, (const Chaine&) ATypeDonnees, (TDateTime) ADateDImport, (Boolean) ASansErreur, \
      (Integer) ALignesOK, (const Chaine&) ACauseErreur, (const Chaine&) ACheminFichier, \
      (const Chaine&) ANomFichier, (TDateTime) ADateModifFichier, (TypeProduitsMessage) AProduitsUtilisateurs, \
      (Cardinal&, Numero<TXiSourceImportAuto>) ANumeroCree) \
    M(Ref<IResultat>, SupprimerAnciennes, (const Chaine&) ATypeDonnees, (TDateTime) ADateLimite) \
    M(Ref<IResultat>, Supprimer, (Cardinal, Numero<TXiSourceImportAuto>) ANumeroSourceImportAuto)
// clang-format on
INTERFACE_SERVICE(IServiceSourceImportAuto, IInterface, "7043D723-6B77-44BB-A771-99DF4D63C167")
