/*
 * Narrows the articles of a room to those whose request passes a test, which means reading a
 * second table through the base.
 */
#include "objects/tables/bookings/TableSy_RelationDemandeReservationSalleInitiale.h"

#include "objects/engine/BaseXi.h"
#include "objects/tables/bookings/TableSy_DemandeReservation.h"

CLASSE_TABLE(TXiRelationDemandeReservationSalleInitiale)

TableauCardinal TXiRelationDemandeReservationSalleInitiale::DemandesInitialesDeLaSalleSurDomaine(
    Cardinal ASalle, TypeDomaine ADomaine, TypeEtatDemandeReservation AEtat) const {
    const TXiDemandeReservation& demandes = Base().Xi<TXiDemandeReservation>();
    return Selectionner(DemandesInitialesDeLaSalle(ASalle), [&](const auto& ARelation) {
        const TypeDemandeReservation& demande = demandes.GetArticleOuVide(ARelation.NumeroDemandeReservation);
        // One shared week is enough: a request for weeks 3 to 5 matches the domain 5 to 9.
        return demande.EtatDemande == AEtat && !demande.DomaineDemande.EstDisjoint(ADomaine);
    });
}
