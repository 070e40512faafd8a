#include "objects/tables/bookings/TableSy_DemandeReservation.h"

#include "platform/time/Horloge.h"

CLASSE_TABLE(TXiDemandeReservation)

void TXiDemandeReservation::ViderContenu(TypeDemandeReservation& ARecord) const {
    ARecord = {.PeriodeCalendrier = P1, .DateDemande = Maintenant(), .EtatDemande = tdrDemandeAttente};
}

TableauCardinal TXiDemandeReservation::DemandesDuDemandeurSurDomaine(TypeDemandeurDemandeReservation AGenre,
                                                                     Cardinal ADemandeur,
                                                                     TypeEtatsDemandeReservation AEtats,
                                                                     TypeDomaine ADomaine) const {
    return Selectionner(DemandesDuDemandeur(ADemandeur, AGenre), [&](const TypeDemandeReservation& ADemande) {
        return AEtats.Contient(ADemande.EtatDemande) && !ADemande.DomaineDemande.EstDisjoint(ADomaine);
    });
}
