#pragma once
// The documents attached to resources, each an external file.
#include "objects/engine/TableXi.h"

struct TypeDocumentJoint {
    Cardinal Ident = 0;
    Cardinal NumeroRessource = 0;
    Cardinal NumeroFichierExterne = 0;
    Chaine PathOriginalSurClient;
};
DECRIRE(TypeDocumentJoint, Ident, NumeroRessource, NumeroFichierExterne, PathOriginalSurClient)

struct TXiFichierExterne;
struct TXiRessource;

struct TXiDocumentJoint : TXiClientServeur<TypeDocumentJoint> {
    Index ParRessource{*this, {"NumeroRessource"}};
    Index ParFichierExterne{*this, {"NumeroFichierExterne"}};

    Reference Ressource{*this, "NumeroRessource", Table<TXiRessource>};
    Reference Fichier{*this, "NumeroFichierExterne", Table<TXiFichierExterne>};

    TableauCardinal DocumentsDeLaRessource(Cardinal ARessource) const {
        return ParRessource.ListeNumeros({.NumeroRessource = ARessource});
    }
    // Where a document is stored: in a folder named by the resource's ident. Raises EExceptionArticleInexistant.
    Chaine CheminRelatifDocument(Cardinal ARessource, const Chaine& ANomFichier) const;
};
