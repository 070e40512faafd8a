/*
 * Describes each import report, while its content lies in the external file that the article
 * refers to.
 */
#pragma once
// The reports of imports, each an external file.
#include "objects/engine/TableXi.h"
#include "objects/values/documents/Type_ProduitMessage.h"

struct TypeRapportDImport {
    Cardinal Ident = 0;
    Chaine Libelle;
    TDateTime Date;
    Cardinal Createur = 0;
    Cardinal NumeroFichierExterne = 0;
    TypeProduitsMessage ProduitsUtilisateurs;
};
DECRIRE(TypeRapportDImport, Ident, Libelle, Date, Createur, NumeroFichierExterne, ProduitsUtilisateurs)

struct TXiFichierExterne;

struct TXiRapportDImport : TXiClientServeur<TypeRapportDImport> {
    // Not unique: two reports may share a label and a date.
    Index ParLibelleDate{*this, {"Libelle", "Date"}};
    Index ParFichierExterne{*this, {"NumeroFichierExterne"}};

    // 0 is accepted, for a report that has no file.
    Reference Fichier{*this, "NumeroFichierExterne", Table<TXiFichierExterne>, ZeroPermis};

    // The label "Notes" gives "Notes.xml".
    static Chaine NomFichierRapport(const Chaine& ALibelle) { return ALibelle + u".xml"; }
};
