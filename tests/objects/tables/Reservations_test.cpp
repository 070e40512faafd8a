/*
 * Checks the booking request tables: the requests themselves, the rooms first attached to them,
 * their recipients, and the course relations they concern. The fixture creates a teacher, a user
 * and a user group, then adds requests that refer to them by number. The queries filter by
 * requester, state and weeks, and the tests rely on numbers following the order of creation.
 */
#include <gmock/gmock.h>

#include "objects/PlanningDEssai.h"
#include "objects/engine/ErreursXi.h"
#include "objects/tables/bookings/TableSy_DemandeReservation.h"
#include "objects/tables/bookings/TableSy_RelationDemandeReservationDestinataire.h"
#include "objects/tables/bookings/TableSy_RelationDemandeReservationRelationCours.h"
#include "objects/tables/bookings/TableSy_RelationDemandeReservationSalleInitiale.h"
#include "objects/tables/staff/TableSy_CopieGroupeUtilisateur.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "platform/time/Horloge.h"

namespace {

using testing::ElementsAre;

struct TablesReservations : testing::Test, PlanningDEssai {
    Cardinal Demander(TypeDomaine ADomaine = {1}, TypeEtatDemandeReservation AEtat = tdrDemandeAttente,
                      TypeDemandeurDemandeReservation AGenre = ddrProfesseur) {
        // The requester number is fixed at 1, which suits both kinds of requester because the
        // first teacher and the first user each have that number.
        return Ajouter<TXiDemandeReservation>(
            {.GenreDemandeur = AGenre, .NumeroDemandeur = 1, .DomaineDemande = ADomaine, .EtatDemande = AEtat});
    }

    // Each is number 1 of its table.
    Cardinal Enseignant = AjouterRessource(Professeur);
    Cardinal Utilisateur = Ajouter<TXiCopieUtilisateur>({});
    Cardinal GroupeUtilisateurs = Ajouter<TXiCopieGroupeUtilisateur>({});
};

TEST_F(TablesReservations, UneDemandeNouvelleEstDateeEtVeutSonDemandeur) {
    // Stops the clock so that the date written into the new record can be compared exactly.
    HorlogeArretee horloge(41'500.5);
    TypeDemandeReservation demande = Nouveau<TXiDemandeReservation>();
    EXPECT_EQ(demande.DateDemande.Jours, 41'500.5);
    // A new record names no requester, and the table refuses a request whose requester doesn't
    // exist.
    EXPECT_THROW(Ajouter<TXiDemandeReservation>(demande), EExceptionReferencementInvalide);
}

TEST_F(TablesReservations, DemandesParEtatEtParSemaines) {
    Cardinal salle = AjouterRessource(Salle);
    // A braced list is evaluated from left to right, so the requests are numbered 1 to 5 in the
    // order written.
    for (Cardinal demande : {Demander({3, 4}), Demander({4}, tdrDemandeRefusee), Demander({5, 53}),
                             Demander({4}, tdrDemandeAttente, ddrUtilisateur), Demander({4}, tdrDemandeValidee)})
        Ajouter<TXiRelationDemandeReservationSalleInitiale>(
            {.NumeroDemandeReservation = demande, .NumeroRessource = salle});

    // Request 2 is excluded by its state, 4 by the kind of its requester and 3 by its weeks: it
    // shares only 53 with the filter, and a week past the end of the year doesn't count.
    EXPECT_THAT(Xi<TXiDemandeReservation>().DemandesDuDemandeurSurDomaine(
                    ddrProfesseur, Enseignant, {tdrDemandeAttente, tdrDemandeValidee}, {4, 53}),
                ElementsAre(1, 5));
    // The requester doesn't matter here, so 4 is back; 5 goes because only waiting requests are
    // wanted.
    EXPECT_THAT(Xi<TXiRelationDemandeReservationSalleInitiale>().DemandesInitialesDeLaSalleSurDomaine(
                    salle, {4, 53}, tdrDemandeAttente),
                ElementsAre(1, 4));
}

TEST_F(TablesReservations, Destinataires) {
    Cardinal demande = Demander();
    auto adresser = [&](TypeAdministre A) {
        return Ajouter<TXiRelationDemandeReservationDestinataire>(
            {.NumeroDemandeReservation = demande, .Destinataire = A});
    };
    // Both recipients have number 1 in their own tables, so only the kind tells them apart.
    TypeAdministre utilisateur{User, Utilisateur}, groupe{Grp, GroupeUtilisateurs};
    adresser(utilisateur);
    Cardinal auGroupe = adresser(groupe);
    // The same recipient can't be added twice to a request.
    EXPECT_THROW(adresser(groupe), EExceptionCreationImpossible);

    const auto& destinataires = Xi<TXiRelationDemandeReservationDestinataire>();
    EXPECT_EQ(destinataires.RelationDestinataire(demande, groupe), auGroupe);
    EXPECT_THAT(destinataires.DestinatairesDeLaDemande(demande, {Grp, User}), ElementsAre(utilisateur, groupe));
    EXPECT_THAT(destinataires.DestinatairesDeLaDemande(demande, {Grp}), ElementsAre(groupe));
    // An empty set of kinds selects nothing; it doesn't mean that all kinds are wanted.
    EXPECT_THAT(destinataires.DestinatairesDeLaDemande(demande, {}), ElementsAre());
}

TEST_F(TablesReservations, RelationsDeCoursTrieesSansDoublon) {
    Cardinal cours = AjouterCours(), demande = Demander();
    Cardinal premiere = AjouterAuCours(cours, Enseignant, {1}), seconde = AjouterAuCours(cours, Enseignant, {2});
    // The repeated link is accepted by the table, unlike a repeated recipient. The reading methods
    // must remove the duplicate, and sort, since seconde is linked before premiere.
    for (Cardinal relation : {seconde, premiere, seconde})
        Ajouter<TXiRelationDemandeReservationRelationCours>(
            {.NumeroDemandeReservation = demande, .NumeroRelationCours = relation});
    const auto& liens = Xi<TXiRelationDemandeReservationRelationCours>();
    EXPECT_THAT(liens.RelationsCoursDeLaDemande(demande), ElementsAre(premiere, seconde));
    // Two links join this relation to the request, which is still listed once.
    EXPECT_THAT(liens.DemandesDeLaRelationCours(seconde), ElementsAre(demande));
}

}  // namespace
