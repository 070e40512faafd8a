/*
 * Goes from a request to relations of courses, and back, in two steps: an index gives the link
 * articles, then one field of each is gathered into a sorted set. The set drops the repeats that
 * the table's indexes allow.
 */
#include "objects/tables/bookings/TableSy_RelationDemandeReservationRelationCours.h"

#include "foundation/containers/EnsembleTrie.h"

CLASSE_TABLE(TXiRelationDemandeReservationRelationCours)

TableauCardinal TXiRelationDemandeReservationRelationCours::RelationsCoursDeLaDemande(Cardinal ADemande) const {
    auto relation = &TypeRelationDemandeReservationRelationCours::NumeroRelationCours;
    return TypeEnsembleCardinal(Valeurs(LiensDeLaDemande(ADemande), relation)).Items();
}

TableauCardinal TXiRelationDemandeReservationRelationCours::DemandesDeLaRelationCours(Cardinal ARelation) const {
    auto demande = &TypeRelationDemandeReservationRelationCours::NumeroDemandeReservation;
    return TypeEnsembleCardinal(Valeurs(LiensDeLaRelationCours(ARelation), demande)).Items();
}
