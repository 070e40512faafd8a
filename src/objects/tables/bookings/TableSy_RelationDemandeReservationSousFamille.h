/*
 * Records the sub-families that a request asks for, one article each. A single index on the pair
 * does two jobs: it keeps a pair from being entered twice, and its first field alone lists what a
 * request wants.
 */
#pragma once
// What a request wants of its room, as sub-families that the room must be in.
#include "objects/engine/TableXi.h"

struct TypeRelationDemandeReservationSousFamille {
    Cardinal Ident = 0;
    Cardinal NumeroDemandeReservation = 0;
    Cardinal NumeroSousFamille = 0;
};
DECRIRE(TypeRelationDemandeReservationSousFamille, Ident, NumeroDemandeReservation, NumeroSousFamille)

struct TXiDemandeReservation;
struct TXiSousFamille;

struct TXiRelationDemandeReservationSousFamille : TXiClientServeur<TypeRelationDemandeReservationSousFamille> {
    Index ParDemandeSousFamille{*this, {"NumeroDemandeReservation", "NumeroSousFamille"}, Unique};
    Index ParSousFamille{*this, {"NumeroSousFamille"}};

    Reference Demande{*this, "NumeroDemandeReservation", Table<TXiDemandeReservation>};
    Reference SousFamille{*this, "NumeroSousFamille", Table<TXiSousFamille>};

    TableauCardinal RelationsSousFamilleDeLaDemande(Cardinal ADemande) const {
        // The 1 limits the comparison to the first key field; otherwise the sub-family, left at 0
        // in the key, would count too.
        return ParDemandeSousFamille.ListeNumeros({.NumeroDemandeReservation = ADemande}, 1);
    }
    TableauCardinal SousFamillesDeLaDemande(Cardinal ADemande) const {
        return Valeurs(RelationsSousFamilleDeLaDemande(ADemande),
                       &TypeRelationDemandeReservationSousFamille::NumeroSousFamille);
    }
};
