#pragma once
// The documents of internships, each an external file.
#include "objects/engine/TableXi.h"

struct TypeDocumentDeStage {
    Cardinal Ident = 0;
    Cardinal NumeroStage = 0;
    Cardinal NumeroFichierExterne = 0;
    Chaine PathOriginalSurClient;
};
DECRIRE(TypeDocumentDeStage, Ident, NumeroStage, NumeroFichierExterne, PathOriginalSurClient)

struct TXiFichierExterne;
struct TXiStage;

struct TXiDocumentDeStage : TXiClientServeur<TypeDocumentDeStage> {
    Index ParStage{*this, {"NumeroStage"}};
    Index ParFichierExterne{*this, {"NumeroFichierExterne"}};

    Reference Stage{*this, "NumeroStage", Table<TXiStage>};
    Reference Fichier{*this, "NumeroFichierExterne", Table<TXiFichierExterne>};

    TableauCardinal DocumentsDuStage(Cardinal AStage) const { return ParStage.ListeNumeros({.NumeroStage = AStage}); }
    // Where a document is stored: in a folder named by the internship's ident. Raises EExceptionArticleInexistant.
    Chaine CheminRelatifDocument(Cardinal AStage, const Chaine& ANomFichier) const;
};
