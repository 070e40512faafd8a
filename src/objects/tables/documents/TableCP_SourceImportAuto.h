/*
 * Logs automatic imports, one article for each run, with its outcome and the file's folder, name
 * and date.
 */
#pragma once
// The runs of automatic imports, and the file that each has read.
#include "objects/engine/TableXi.h"
#include "objects/values/documents/Type_ProduitMessage.h"

struct TypeSourceImportAuto {
    Cardinal Ident = 0;
    Chaine TypeDonnees;
    TDateTime DateDImport;
    Boolean SansErreur = false;
    Integer LignesOK = 0;
    Chaine CauseErreur;
    Chaine CheminFichier;  // its folder
    Chaine NomFichier;
    TDateTime DateModifFichier;
    TypeProduitsMessage ProduitsUtilisateurs;
};
DECRIRE(TypeSourceImportAuto, Ident, TypeDonnees, DateDImport, SansErreur, LignesOK, CauseErreur, CheminFichier,
        NomFichier, DateModifFichier, ProduitsUtilisateurs)

struct TXiSourceImportAuto : TXiClientServeur<TypeSourceImportAuto> {
    // A type of data can't have two runs with the same outcome and date; a success and a failure
    // of the same moment can stand together.
    Index ParTypeSuccesDate{*this, {"TypeDonnees", "SansErreur", "!DateDImport"}, Unique};
};
