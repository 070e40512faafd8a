#pragma once
// The roll calls that have been made, one at most for a course in a week.
#include "objects/engine/TableXi.h"

struct TypeAppel {
    Cardinal Ident = 0;
    Cardinal NumeroCours = 0;
    Cardinal Semaine = 0;
};
DECRIRE(TypeAppel, Ident, NumeroCours, Semaine)

struct TXiCours;

struct TXiAppel : TXiClientServeur<TypeAppel> {
    Index ParCoursSemaine{*this, {"NumeroCours", "Semaine"}, Unique};

    Reference Cours{*this, "NumeroCours", Table<TXiCours>};

    Cardinal AppelDuCours(Cardinal ACours, Cardinal ASemaine) const {
        return ParCoursSemaine.Chercher({.NumeroCours = ACours, .Semaine = ASemaine});
    }
    TableauCardinal AppelsDuCours(Cardinal ACours) const {
        return ParCoursSemaine.ListeNumeros({.NumeroCours = ACours}, 1);
    }
};
