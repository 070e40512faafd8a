#pragma once
// The sub-families that a model gives to the courses made from it.
#include "objects/engine/TableXi.h"

struct TypeRelationModeleCoursFamille {
    Cardinal Ident = 0;
    Cardinal NumeroModeleCours = 0;
    Cardinal NumeroSousFamille = 0;
};
DECRIRE(TypeRelationModeleCoursFamille, Ident, NumeroModeleCours, NumeroSousFamille)

struct TXiModeleCours;
struct TXiSousFamille;

struct TXiRelationModeleCoursFamille : TXiClientServeur<TypeRelationModeleCoursFamille> {
    Index ParModeleSousFamille{*this, {"NumeroModeleCours", "NumeroSousFamille"}, Unique};
    Index ParSousFamille{*this, {"NumeroSousFamille"}};

    Reference Modele{*this, "NumeroModeleCours", Table<TXiModeleCours>};
    Reference SousFamille{*this, "NumeroSousFamille", Table<TXiSousFamille>};

    // Both answer articles of this table.
    Cardinal RelationModeleSousFamille(Cardinal AModele, Cardinal ASousFamille) const {
        return ParModeleSousFamille.Chercher({.NumeroModeleCours = AModele, .NumeroSousFamille = ASousFamille});
    }
    TableauCardinal SousFamillesDuModele(Cardinal AModele) const {
        return ParModeleSousFamille.ListeNumeros({.NumeroModeleCours = AModele}, 1);
    }
};
