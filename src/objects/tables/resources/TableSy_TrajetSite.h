#pragma once
// How long it takes to go from one site to another.
#include "objects/engine/TableXi.h"

struct TypeTrajetSite {
    Cardinal Ident = 0;
    Cardinal NumeroSiteA = 0;
    Cardinal NumeroSiteB = 0;
    Integer DureeTrajet = 0;  // in minutes; 0 and below are codes
};
DECRIRE(TypeTrajetSite, Ident, NumeroSiteA, NumeroSiteB, DureeTrajet)

struct TXiSite;

struct TXiTrajetSite : TXiClientServeur<TypeTrajetSite> {
    Index ParSitesAB{*this, {"NumeroSiteA", "NumeroSiteB"}, Unique};
    Index ParSitesBA{*this, {"NumeroSiteB", "NumeroSiteA"}};

    Reference SiteA{*this, "NumeroSiteA", Table<TXiSite>};
    Reference SiteB{*this, "NumeroSiteB", Table<TXiSite>};

    // From it or to it, by increasing numbers.
    TableauCardinal TrajetsDuSite(Cardinal ASite) const;
};
