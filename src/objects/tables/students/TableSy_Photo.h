#pragma once
// The photos of students, each an external file.
#include "objects/engine/TableXi.h"

struct TypePhoto {
    Cardinal Ident = 0;
    Cardinal NumeroEleve = 0;
    Cardinal NumeroFichierExterne = 0;
    Chaine PathOriginalSurClient;
};
DECRIRE(TypePhoto, Ident, NumeroEleve, NumeroFichierExterne, PathOriginalSurClient)

struct TXiEleve;
struct TXiFichierExterne;

struct TXiPhoto : TXiClientServeur<TypePhoto> {
    Index ParEleve{*this, {"NumeroEleve"}};
    Index ParFichierExterne{*this, {"NumeroFichierExterne"}};

    Reference Eleve{*this, "NumeroEleve", Table<TXiEleve>};
    Reference Fichier{*this, "NumeroFichierExterne", Table<TXiFichierExterne>};

    TableauCardinal PhotosDeLEleve(Cardinal AEleve) const { return ParEleve.ListeNumeros({.NumeroEleve = AEleve}); }
    // Where a picture is stored: in one folder for all students.
    static Chaine CheminRelatifPhoto(Cardinal AEleve, const Chaine& ANomFichier);
};
