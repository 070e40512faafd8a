/*
 * Joins requests and relations of courses many to many, with an index and a reference for each
 * side. The two Liens methods give numbers of this table's own articles, the two others numbers
 * from the table at the far end, so their results can't stand in for each other.
 */
#pragma once
// The relations between a course and its rooms that a request is about.
#include "objects/engine/TableXi.h"

struct TypeRelationDemandeReservationRelationCours {
    Cardinal Ident = 0;
    Cardinal NumeroDemandeReservation = 0;
    Cardinal NumeroRelationCours = 0;
};
DECRIRE(TypeRelationDemandeReservationRelationCours, Ident, NumeroDemandeReservation, NumeroRelationCours)

struct TXiDemandeReservation;
struct TXiRelationCours;

struct TXiRelationDemandeReservationRelationCours : TXiClientServeur<TypeRelationDemandeReservationRelationCours> {
    Index ParDemande{*this, {"NumeroDemandeReservation"}};
    Index ParRelationCours{*this, {"NumeroRelationCours"}};

    Reference Demande{*this, "NumeroDemandeReservation", Table<TXiDemandeReservation>};
    Reference RelationCours{*this, "NumeroRelationCours", Table<TXiRelationCours>};

    TableauCardinal LiensDeLaDemande(Cardinal ADemande) const {
        return ParDemande.ListeNumeros({.NumeroDemandeReservation = ADemande});
    }
    TableauCardinal LiensDeLaRelationCours(Cardinal ARelation) const {
        return ParRelationCours.ListeNumeros({.NumeroRelationCours = ARelation});
    }
    // Increasing, each once.
    TableauCardinal RelationsCoursDeLaDemande(Cardinal ADemande) const;
    // If three links of a relation name the requests 7, 4 and 7, the answer is 4, 7.
    TableauCardinal DemandesDeLaRelationCours(Cardinal ARelation) const;
};
