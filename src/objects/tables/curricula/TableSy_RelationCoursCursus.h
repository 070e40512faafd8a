#pragma once
// The curricula to which a course belongs.
#include "objects/engine/TableXi.h"

struct TypeRelationCoursCursus {
    Cardinal Ident = 0;
    Cardinal NumeroCours = 0;
    Cardinal NumeroCursus = 0;
};
DECRIRE(TypeRelationCoursCursus, Ident, NumeroCours, NumeroCursus)

struct TXiCours;
struct TXiCursus;

struct TXiRelationCoursCursus : TXiClientServeur<TypeRelationCoursCursus> {
    Index ParCoursCursus{*this, {"NumeroCours", "NumeroCursus"}, Unique};
    Index ParCours{*this, {"NumeroCours"}};
    Index ParCursus{*this, {"NumeroCursus"}};

    Reference Cours{*this, "NumeroCours", Table<TXiCours>};
    Reference Cursus{*this, "NumeroCursus", Table<TXiCursus>};

    Cardinal RelationCoursCursus(Cardinal ACours, Cardinal ACursus) const {
        return ParCoursCursus.Chercher({.NumeroCours = ACours, .NumeroCursus = ACursus});
    }
    TableauCardinal RelationsDuCours(Cardinal ACours) const { return ParCours.ListeNumeros({.NumeroCours = ACours}); }
    TableauCardinal RelationsDuCursus(Cardinal ACursus) const {
        return ParCursus.ListeNumeros({.NumeroCursus = ACursus});
    }
    TableauCardinal CursusDuCours(Cardinal ACours) const {
        return Valeurs(RelationsDuCours(ACours), &TypeRelationCoursCursus::NumeroCursus);
    }
};
