// Requests for rooms: from the teacher or user who asks to the snapshot that the answer leaves.
#include "interfaces/bookings/ServiceSy_DemandeReservation.h"
#include "interfaces/courses/ServiceSy_Cours.h"
#include "interfaces/curricula/ServiceSy_Matiere.h"
#include "objects/tables/bookings/TableSy_DemandeReservation.h"
#include "objects/tables/bookings/TableSy_DemandeReservationHistoriqueCours.h"
#include "objects/tables/bookings/TableSy_RelationDemandeReservationDestinataire.h"
#include "objects/tables/bookings/TableSy_RelationDemandeReservationSalleInitiale.h"
#include "objects/tables/courses/TableSy_ProtectionCours.h"
#include "objects/tables/staff/TableSy_CopieGroupeUtilisateur.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "rules/bookings/Requetes_DemandeReservation.h"
#include "rules/courses/Requetes_Cours.h"
#include "services/PlanningAvecServices.h"
#include "users/BaseUtilisateursDEssai.h"

namespace {

// The super user is connected; Claire and Paul are of the group Scolarité.
struct Demandes : PlanningAvecServices {
    // Both numbers start at zero and are filled by the service through references. Demande holds
    // one number even when the service creates several requests for the course.
    struct TypeCreee {
        Cardinal Demande = 0;
        Cardinal Cours = 0;
    };
    // Asks for rooms with a course created on the spot. The defaults put the course in weeks 1 to
    // 4 at place 8, so two calls that share a teacher or a class must differ in weeks or place if
    // they are not to meet.
    TypeCreee Demander(TypeDemandeurDemandeReservation AGenre, Cardinal ADemandeur, const Numeros& ARessources,
                       const Numeros& AEnConflit = {}, TypeDomaine ASemaines = Semaines(1, 4), Integer APlace = 8) {
        TypeCreee creee;
        // The service gives back the course before the request, in the order of its last two
        // arguments.
        Reservations->CreerSansCourExistant(AGenre, ADemandeur, 4, ASemaines, 0, 0, 0, 0, P1, 0, 30, APlace, eld_Libre,
                                            ARessources, AEnConflit, {}, u"SVP", creee.Cours, creee.Demande);
        return creee;
    }
    // How many courses couldn't be deleted.
    Integer Repondre(Cardinal ADemande, TypeEtatDemandeReservation AEtat, Cardinal AProfesseur = 0,
                     bool AAvecCours = false) {
        // The service reports this count beside its errors: a refused answer throws, while a
        // course that stays is no error by itself.
        Integer problemes = 0;
        Reservations->ModifierEtatDemandeTableau(Numeros{ADemande}, AEtat, AProfesseur, AAvecCours, problemes, false,
                                                 OOT_AnnulerSiErreur);
        return problemes;
    }
    // Answered requests have a snapshot each, and no other ones are there.
    void VerifierHistoriques() {
        // Walks through the requests, then compares the snapshots they name with those in the
        // table. It can be called after any step, since pending requests are checked as well.
        const auto& demandes = Xi<TXiDemandeReservation>();
        std::multiset<Cardinal> historiques;
        for (Cardinal demande : demandes.TousLesNumeros()) {
            const TypeDemandeReservation& lue = *demandes.GetArticle(demande);
            // A pending request has no snapshot and an answered one has exactly one; both
            // directions are checked by comparing the two conditions.
            EXPECT_EQ(lue.EtatDemande == tdrDemandeAttente, !lue.HistoriqueCours) << demande;
            // An answered request no longer names its course, whether or not the course still
            // exists. From then on its rooms and classes are read from the snapshot.
            EXPECT_EQ(lue.EtatDemande == tdrDemandeAttente, lue.NumeroCours != 0) << demande;
            if (lue.HistoriqueCours)
                historiques.insert(lue.HistoriqueCours);
        }
        // A multiset keeps duplicates. If two requests named snapshot 3, it would hold {3, 3}
        // against {3} in the table and the check would fail, as it would for a snapshot that no
        // request names.
        Numeros existants = Xi<TXiDemandeReservationHistoriqueCours>().TousLesNumeros();
        EXPECT_EQ(historiques, std::multiset<Cardinal>(existants.begin(), existants.end()));
    }
    // A set makes the comparison independent of the order in which the table lists groups and
    // users.
    std::set<TypeAdministre> Destinataires(Cardinal ADemande) {
        auto liste = Xi<TXiRelationDemandeReservationDestinataire>().DestinatairesDeLaDemande(ADemande, {Grp, User});
        return {liste.begin(), liste.end()};
    }
    // Reads the owners from the protections of the course. Two protections for the same person
    // count once here, so this tells who owns the course but not how often.
    std::set<TypeAdministre> Proprietaires(Cardinal ACours) {
        std::set<TypeAdministre> proprietaires;
        for (Cardinal protection : Xi<TXiProtectionCours>().ProtectionsDuCours(ACours))
            proprietaires.insert(Lire<TXiProtectionCours>(protection).Administre);
        return proprietaires;
    }
    // A group number of 0 leaves the user without a group, as for the connected user.
    Cardinal CopieDe(Cardinal AIdent, const Chaine& ANom, Cardinal AGroupe) {
        return Ajouter<TXiCopieUtilisateur>({.IdentOriginal = AIdent, .Nom = ANom, .NoCopieGroupe = AGroupe});
    }

    // Members are initialised in the order of their declaration: the groups must stand before
    // Claire and Paul, who use the number of Scolarite.
    const ConnecteDEssai Connecte{11};
    const Cardinal Administration = Ajouter<TXiCopieGroupeUtilisateur>({.IdentOriginal = 21, .Nom = u"Administration"});
    const Cardinal Scolarite = Ajouter<TXiCopieGroupeUtilisateur>({.IdentOriginal = 22, .Nom = u"Scolarité"});
    // Bears the same original number, 11, as the connected user, so it is the copy that the
    // requests name as the one who answered or transferred.
    const Cardinal Moi = CopieDe(11, u"SPR", 0);
    const Cardinal Claire = CopieDe(13, u"claire", Scolarite);
    const Cardinal Paul = CopieDe(14, u"paul", Scolarite);
    const Ref<IServiceDemandeReservation> Reservations = Service<IServiceDemandeReservation>();
};

TEST_F(Demandes, UnProfesseurDemandeChaqueSallePourUnSeulCours) {
    // L1 is a class and the two others are rooms, so one call gives two requests for a single
    // course, with consecutive numbers.
    TypeCreee creee = Demander(ddrProfesseur, Curie, {L1, Labo2, Labo1}, {Labo2});
    EXPECT_EQ(Xi<TXiDemandeReservation>().DemandesDuCours(creee.Cours), (Numeros{creee.Demande, creee.Demande + 1}));
    // The conflict was declared for Labo2, which comes first in the argument, yet it is found on
    // the second request: the requests don't follow the order in which the rooms were given.
    const auto& salles = Xi<TXiRelationDemandeReservationSalleInitiale>();
    EXPECT_EQ(salles.GetArticle(salles.SallesInitialesDeLaDemande(creee.Demande + 1).at(0))->EtatRessourceDemande,
              erd_InitialProblemes);
    // The place comes from the default of Demander, and the subject is the one that the program
    // uses for room reservations.
    EXPECT_EQ(Lire<TXiCours>(creee.Cours).Place, 8);
    EXPECT_EQ(LibelleMatiere(Lire<TXiCours>(creee.Cours).NumeroMatiere, false, true, false, u""),
              LibelleMatiereReservationDeSalles());

    // A user takes the room that nobody protects.
    TypeCreee directe = Demander(ddrUtilisateur, Moi, {Labo1});
    // A teacher's room is kept as an initial room of the request, but here it goes straight into
    // the course. Labo1 is still free in the same weeks and at the same place, because the earlier
    // teacher's request only asks for it.
    EXPECT_TRUE(salles.SallesInitialesDeLaDemande(directe.Demande).empty());
    EXPECT_EQ(Xi<TXiRelationCours>().RelationsRessourceCours(directe.Cours, Labo1).size(), 1u);

    // A group brings its classes and parts.
    TypeCreee groupe = Demander(ddrProfesseur, Pascal, {B1, Amphi}, {}, Semaines(5, 8));
    EXPECT_EQ(TRequetesCours(*Base).ListeRessourcesDuCours(groupe.Cours).Count(), 3);

    // One state serves the four refusals below: a class given as the teacher, an unknown user, no
    // weeks at all and an unknown resource. A course or request left behind by one of them would
    // show in the comparison.
    const std::string avant = Etat();
    EXPECT_THROW(Demander(ddrProfesseur, L1, {}), EResultat);
    EXPECT_THROW(Demander(ddrUtilisateur, 99, {}), Exception);
    EXPECT_THROW(Demander(ddrProfesseur, Curie, {}, {}, {}), EResultat);
    EXPECT_THROW(Demander(ddrProfesseur, Curie, {99}), Exception);
    EXPECT_EQ(Etat(), avant);
}

TEST_F(Demandes, UneDemandeValideeGardeSaSalle) {
    // Labo1 is only asked for at this point; the course doesn't have it until the rooms are copied
    // below.
    TypeCreee creee = Demander(ddrProfesseur, Curie, {L1, Labo1});
    EXPECT_THROW(Repondre(creee.Demande, tdrDemandeValidee), EResultat);  // without a room
    // Going back to the pending state is no answer, so it is refused even for a request that is
    // still pending.
    EXPECT_THROW(Repondre(creee.Demande, tdrDemandeAttente), EResultat);
    // Puts the requested room into the course. The validation below needs this step, as the
    // refusal above shows.
    Reservations->CopierSallesDansCoursAssociePourTableau(Numeros{creee.Demande}, OOT_AnnulerSiErreur);
    EXPECT_EQ(Xi<TXiRelationCours>().DomaineRessourceCours(creee.Cours, Labo1), Semaines(1, 4));
    // Labo1 now fills weeks 1 to 4 of the course, so a second room for the same weeks is refused.
    EXPECT_THROW(Reservations->AjouterSalleDansCoursAssocie(creee.Demande, Labo2, Semaines(1, 4), false), EResultat);
    EXPECT_THROW(Repondre(creee.Demande, tdrDemandeAnnulee, Curie), EResultat);  // it has a room

    Repondre(creee.Demande, tdrDemandeValidee);
    // The request has lost the number of its course by now, so what these queries find comes from
    // the snapshot.
    TRequetesDemandeReservation requetes(*Base);
    EXPECT_EQ(requetes.SallesDeLaDemande(creee.Demande).Items(), Numeros{Labo1});
    // The two relations are the class L1 and the room Labo1; the teacher isn't counted because his
    // kind isn't asked for.
    EXPECT_EQ(requetes.RelationsHistoriqueDeLaDemande(creee.Demande, {Classe, Salle}).Count(), 2);
    EXPECT_EQ(Lire<TXiDemandeReservation>(creee.Demande).TraiteePar, Moi);
    VerifierHistoriques();
    // An answer is final: a validated request can't be refused afterwards.
    EXPECT_THROW(Repondre(creee.Demande, tdrDemandeRefusee), EResultat);
    EXPECT_TRUE(Xi<TXiCours>().Existe(creee.Cours));
}

TEST_F(Demandes, ChaqueFinLaisseUnSeulHistorique) {
    // Place 12 keeps the fourth request away from place 8, where the second already has Curie and
    // the third already has L2 in the same weeks.
    TypeCreee annulee = Demander(ddrUtilisateur, Moi, {}), gardee = Demander(ddrProfesseur, Curie, {L1}),
              refusee = Demander(ddrProfesseur, Pascal, {L2}),
              supprimee = Demander(ddrProfesseur, Curie, {L2, Labo1}, {}, Semaines(1, 4), 12);
    EXPECT_THROW(Repondre(gardee.Demande, tdrDemandeAnnulee, Pascal), EResultat);  // not his
    // Deleting the course was asked for, but one that is kept because of its class isn't counted
    // as a problem.
    EXPECT_EQ(Repondre(gardee.Demande, tdrDemandeAnnulee, Curie, true), 0);
    EXPECT_TRUE(Xi<TXiCours>().Existe(gardee.Cours));  // it has a class
    // This course has no class, room or teacher to keep it, so it goes with the cancelled request.
    EXPECT_EQ(Repondre(annulee.Demande, tdrDemandeAnnulee, 0, true), 0);
    EXPECT_FALSE(Xi<TXiCours>().Existe(annulee.Cours));
    Repondre(refusee.Demande, tdrDemandeRefusee);
    // Three requests are answered and one is pending, so both sides of the check are exercised.
    VerifierHistoriques();

    Ref<IServiceCours> cours = Service<IServiceCours>();
    // The course is unlocked before it is deleted for the whole year. This goes through the course
    // service, without any answer to the request.
    cours->DeverrouillerTableau(Numeros{supprimee.Cours}, OOT_AnnulerSiErreur);
    cours->SupprimerTableau(Numeros{supprimee.Cours}, DomaineAnnee, true, false, false, 0, OOT_AnnulerSiErreur);
    // A pending request whose course disappears ends as refused, and the check below proves that
    // it got its snapshot too.
    EXPECT_EQ(Lire<TXiDemandeReservation>(supprimee.Demande).EtatDemande, tdrDemandeRefusee);
    VerifierHistoriques();

    TypeCreee attente = Demander(ddrUtilisateur, Moi, {});
    // Five requests: the four from above, all answered by now, and the new one that is still
    // pending.
    Numeros toutes = Xi<TXiDemandeReservation>().TousLesNumeros();
    // Without force, a pending request can't be deleted. Because the operation goes on after an
    // error, the four others are deleted and only this one is listed as a failure.
    Ref<IResultat> bilan = Reservations->SupprimerTableau(toutes, false, OOT_ContinuerSiErreur);
    EXPECT_EQ(bilan.Exiger<IResultatOperationTableau>()->GetEchecs(), Numeros{attente.Demande});
    // With true, even a pending request is deleted.
    Reservations->SupprimerTableau(Numeros{attente.Demande}, true, OOT_AnnulerSiErreur);
    // No request is left, so this passes only if the table of snapshots is empty too.
    VerifierHistoriques();
    EXPECT_EQ(Xi<TXiDemandeReservation>().NbArticles(), 0u);
}

TEST_F(Demandes, LesDestinatairesPossedentLeCoursTantQuOnLeurDemande) {
    // Must come before the request: as the owner of the protected room, Claire becomes one of its
    // recipients.
    Changer<TXiRessource>(Labo1, [&](auto& A) { A.Protection = AccesProtege, A.Proprietaire = Claire; });
    TypeCreee creee = Demander(ddrProfesseur, Curie, {L1, Labo1});
    const TypeAdministre admin{Grp, Administration}, moi{User, Moi}, claire{User, Claire}, paul{User, Paul},
        scolarite{Grp, Scolarite};
    // Paul isn't among them, although he is in the same group as Claire.
    EXPECT_EQ(Destinataires(creee.Demande), (std::set{admin, moi, claire}));
    Service<IServiceCours>()->CreerProtection(creee.Cours, User, Paul);  // not by a request
    // Taken after Paul's protection was added, so the comparisons below also notice if he is lost.
    const std::set<TypeAdministre> avant = Proprietaires(creee.Cours);
    EXPECT_TRUE(avant.contains(claire));

    Cardinal seconde = 0;
    // The second request asks the same people about the same course, so the owners stay as they
    // were.
    Reservations->CreerAvecCoursExistant(ddrProfesseur, Curie, creee.Cours, Semaines(1, 4), 0, 0, P1, 0, eld_Libre,
                                         Numeros{Labo1}, {}, {}, seconde);
    EXPECT_EQ(Proprietaires(creee.Cours), avant);
    Reservations->SupprimerDestinatairesTableau(Numeros{creee.Demande}, Numeros{Claire}, {}, OOT_AnnulerSiErreur);
    EXPECT_EQ(Proprietaires(creee.Cours), avant);  // the second request asks her too

    // The group takes her place.
    Reservations->AjouterDestinatairesTableau(Numeros{seconde}, Numeros{Claire}, Numeros{Scolarite},
                                              OOT_AnnulerSiErreur);
    // Claire and her group were given together, but only the group is kept, since it includes her.
    EXPECT_EQ(Destinataires(seconde), (std::set{admin, moi, scolarite}));
    // Neither request asks Claire any more: she left the first one above and has now given way to
    // her group in the second. Only then does she lose the course.
    EXPECT_FALSE(Proprietaires(creee.Cours).contains(claire));
    EXPECT_TRUE(Proprietaires(creee.Cours).contains(scolarite));
    // Paul's protection was created by hand, so changes of recipients don't touch it.
    EXPECT_TRUE(Proprietaires(creee.Cours).contains(paul));
    EXPECT_EQ(Lire<TXiDemandeReservation>(seconde).TransfererPar, Moi);

    const std::string etat = Etat();
    // These are exactly the three recipients that the request has left. A request can't lose its
    // last recipient, so the whole operation is refused.
    EXPECT_THROW(Reservations->SupprimerDestinatairesTableau(Numeros{seconde}, Numeros{Moi},
                                                             Numeros{Administration, Scolarite}, OOT_AnnulerSiErreur),
                 EResultat);
    EXPECT_EQ(Etat(), etat);

    // The marker in the second reason stands for the reason already stored: "Absent" is saved
    // first, then put in place of the marker, which gives "Absent, puis malade".
    for (const Char* motif : {u"Absent", u"<<CHAINEAREMPLACER>>, puis malade"})
        Reservations->ModifierMotifTransfertTableau(Numeros{seconde}, motif, OOT_AnnulerSiErreur);
    EXPECT_EQ(Lire<TXiDemandeReservation>(seconde).MotifTransfert, u"Absent, puis malade");
}

}  // namespace
