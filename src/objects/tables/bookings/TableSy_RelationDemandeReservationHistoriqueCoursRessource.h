/*
 * Stores one article per resource of a course's snapshot, with the weeks that go with that
 * resource. Both links are indexed but neither index is unique, so the indexes let the same
 * resource stand twice in a snapshot, for example with different weeks.
 */
#pragma once
// The resources of a course's snapshot, each with its weeks.
#include "objects/engine/TableXi.h"
#include "serialisation/values/Domaine.h"

struct TypeRelationDemandeReservationHistoriqueCoursRessource {
    Cardinal Ident = 0;
    Cardinal NumeroDemandeReservationHistoriqueCours = 0;
    Cardinal NumeroRessource = 0;
    TypeDomaine DomaineRessource;
};
DECRIRE(TypeRelationDemandeReservationHistoriqueCoursRessource, Ident, NumeroDemandeReservationHistoriqueCours,
        NumeroRessource, DomaineRessource)

struct TXiDemandeReservationHistoriqueCours;
struct TXiRessource;

struct TXiRelationDemandeReservationHistoriqueCoursRessource
    : TXiClientServeur<TypeRelationDemandeReservationHistoriqueCoursRessource> {
    Index ParHistorique{*this, {"NumeroDemandeReservationHistoriqueCours"}};
    Index ParRessource{*this, {"NumeroRessource"}};

    Reference Historique{*this, "NumeroDemandeReservationHistoriqueCours", Table<TXiDemandeReservationHistoriqueCours>};
    Reference Ressource{*this, "NumeroRessource", Table<TXiRessource>};

    // Articles of this table.
    TableauCardinal RessourcesDeLHistorique(Cardinal AHistorique) const {
        // The numbers found are those of links; the resource itself is still to be read from
        // NumeroRessource.
        return ParHistorique.ListeNumeros({.NumeroDemandeReservationHistoriqueCours = AHistorique});
    }
};
