#pragma once
// Links between parts of classes. A link is kept once, with its parts in either order.
#include "objects/engine/TableXi.h"

struct TypeLiensPartie {
    Cardinal Ident = 0;
    Cardinal NumeroRessource1 = 0;
    Cardinal NumeroRessource2 = 0;
};
DECRIRE(TypeLiensPartie, Ident, NumeroRessource1, NumeroRessource2)

struct TXiRessource;

struct TXiLiensPartie : TXiClientServeur<TypeLiensPartie> {
    Index ParRessources12{*this, {"NumeroRessource1", "NumeroRessource2"}, Unique};
    Index ParRessources21{*this, {"NumeroRessource2", "NumeroRessource1"}};

    Reference Ressource1{*this, "NumeroRessource1", Table<TXiRessource>};
    Reference Ressource2{*this, "NumeroRessource2", Table<TXiRessource>};

    Cardinal LienOriente(Cardinal APartie1, Cardinal APartie2) const {
        return ParRessources12.Chercher({.NumeroRessource1 = APartie1, .NumeroRessource2 = APartie2});
    }
    // Whichever side the parts stand on.
    Cardinal LienEntreParties(Cardinal APartieA, Cardinal APartieB) const;
    TableauCardinal PartiesLiees(Cardinal APartie) const;  // increasing, each once
};
