/*
 * Checks the rules for managing courses on the planning of Faculte: room requests, merging,
 * sharing weeks between sons, protection, nested user operations and absences counted by subject.
 * Each test builds its own courses and reads the answer back from a rule or from the tables. Some
 * rules work on the current course of the table, which has to be set before they are called.
 */
#include "objects/tables/bookings/TableSy_DemandeReservation.h"
#include "objects/tables/bookings/TableSy_RelationDemandeReservationRelationCours.h"
#include "objects/tables/bookings/TableSy_RelationDemandeReservationSalleInitiale.h"
#include "objects/tables/courses/TableSy_ProtectionCours.h"
#include "objects/tables/staff/TableSy_CopieGroupeUtilisateur.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "objects/tables/students/TableSy_AbsenceEleve.h"
#include "rules/Faculte.h"
#include "rules/courses/Requetes_CoursProtectionDemande.h"
#include "rules/courses/SupOperationUtilisateur.h"
#include "rules/courses/SupRelationCours.h"
#include "rules/courses/SupRelationParenteCours.h"
#include "rules/display/RequetesVisu_DemandeReservation.h"
#include "rules/establishment/SupProtection.h"
#include "rules/students/TableAffSy_AbsenceEleveMatiere.h"

namespace {

using Gestion = Faculte;

TEST_F(Gestion, UneDemandeAttendLesSemainesSansSalle) {
    Cardinal cours = Poser(22, {1, 2, 3}, {Curie});
    auto demander = [&](TypeDomaine ASemaines) {
        return Ajouter<TXiDemandeReservation>(
            {.NumeroDemandeur = Curie, .DomaineDemande = ASemaines, .NumeroCours = cours});
    };
    Cardinal entamee = demander({1, 2});
    Cardinal servie = demander({1});
    Cardinal intacte = demander({3});
    // The room comes in week 1 only. That serves all of servie and half of entamee, which still
    // waits for week 2, and leaves intacte without anything.
    Cardinal salle = AjouterAuCours(cours, Labo1, {1});
    for (Cardinal demande : {entamee, servie})
        Ajouter<TXiRelationDemandeReservationRelationCours>({0, demande, salle});
    Ajouter<TXiRelationDemandeReservationSalleInitiale>({0, entamee, Labo2});

    TRequetesDemandeReservation demandes;
    EXPECT_EQ(demandes.DomaineRestant(entamee).ToString(), u"[2]");
    EXPECT_EQ(demandes.DemandesDuCoursPourLaSalle(Labo2, cours, {2}).Items(), Numeros{entamee});
    EXPECT_EQ(demandes.EtatTraitementDemandes(false, {servie, intacte}), etServie);
    // One request served in part is enough to lower the answer, which intacte, with no room at
    // all, didn't do above.
    EXPECT_EQ(demandes.EtatTraitementDemandes(false, {servie, entamee}), etEnPartieServie);
    EXPECT_FALSE(demandes.ControlerDemandes(RoleDemandeur, {entamee}, Pascal, 0));
    EXPECT_EQ(demandes.ControlerChangementEtatDemandes({servie, intacte}, tdrDemandeValidee, tdrDemandeAttente),
              std::vector{ece_ErreurValidation_AucuneSalle});
    // Place 22 is two places, or one hour, after the start of Tuesday, and the course lasts four
    // places.
    EXPECT_EQ(TRequetesVisuDemandeReservation().LibelleHoraireDemande(entamee), u"mardi de 09h00 à 11h00");
}

TEST_F(Gestion, DesCoursFusionnentSansSemaineCommune) {
    Cardinal premier = Poser(0, {1}, {});
    TypeDiagnosticFusion diagnostic;
    TRequetesCoursProtectionDemande().DiagnosticFusion({premier, Poser(0, {2}, {})}, diagnostic);
    EXPECT_EQ(diagnostic.EnBits(), 1);
    Cardinal pere = Poser(0, {1, 2}, {});
    // The second course was created inside the call above and its number wasn't kept: premier + 1
    // relies on the table numbering courses one after the other, with nothing created in between.
    Adopter(pere, {premier, premier + 1});
    EXPECT_EQ(TRequetesCoursProtectionDemande().DiagnosticFusion({premier, premier + 1}, diagnostic), pere);
    // The same variable served for the first call, whose 1 must not remain in it.
    EXPECT_EQ(diagnostic.EnBits(), 2 + 16);
    EXPECT_EQ(DomaineOccupeParFreresDe(premier).ToString(), u"[2]");
}

TEST_F(Gestion, LesFilsDUnCoursMobileSePartagentSesSemaines) {
    Cardinal pere = Poser(0, Semaines(1, 4), {});
    Cardinal premier = Poser(0, {1}, {Curie});
    Cardinal second = Poser(4, {2}, {Pascal});
    Adopter(pere, {premier, second});
    EXPECT_EQ(ComparerCoursPourCompactage(premier, second, {ccPlace, ccRelations}),
              TypeEnsembleCompactabilite{NonIdentique});

    Changer<TXiCours>(second, [](auto& ACours) { ACours.CoursMobile = true; });
    EXPECT_EQ(ComparerCoursPourCompactage(premier, second, {ccPlace, ccRelations}),
              (TypeEnsembleCompactabilite{NonIdentique, NonCompactable, NonEvaluable}));
    MettreAJourDomainesCoursFils(second);
    // Each son may have the father's weeks 1 to 4 except those his brother holds: premier loses 2,
    // and second loses 1. Calling it for one son updates both.
    EXPECT_EQ(Xi<TXiCours>().GetArticle(premier)->DomainePotentiel, (TypeDomaine{1, 3, 4}));
    EXPECT_EQ(Xi<TXiCours>().GetArticle(second)->DomainePotentiel, (TypeDomaine{2, 3, 4}));
}

TEST_F(Gestion, UnCoursProtegeEstASonProprietaireEtAuxProtectionsDuPere) {
    Cardinal proprietaire = Ajouter<TXiCopieUtilisateur>({.Nom = u"Martin"});
    Cardinal autre = Ajouter<TXiCopieUtilisateur>({.Nom = u"Durand"});
    Cardinal groupe = Ajouter<TXiCopieGroupeUtilisateur>({.Nom = u"Scolarité"});
    Cardinal pere = Poser(0, {1}, {});
    Cardinal fils = Poser(0, {1}, {});
    Adopter(pere, {fils});
    Changer<TXiCours>(fils, [&](auto& ACours) {
        ACours.Protection = AccesProtege;
        ACours.Proprietaire = proprietaire;
    });
    // The checks below take no course number: they look at whichever course is current.
    Xi<TXiCours>().Courant.Acceder(fils);
    // Users and groups are numbered separately, so the first of each has the same number. Without
    // this equality the next check wouldn't show that the kind is compared as well as the number.
    ASSERT_EQ(groupe, proprietaire);
    EXPECT_FALSE(AccesAutoriseCoursCourant({Grp, groupe}));
    EXPECT_FALSE(EstCoursCourantProtegePour(proprietaire));
    EXPECT_TRUE(EstCoursCourantProtegePour(autre));
    // The right is given on the father, and opens the son to this user.
    Ajouter<TXiProtectionCours>({0, pere, {User, autre}});
    EXPECT_FALSE(EstCoursCourantProtegePour(autre));
}

TEST_F(Gestion, LOperationLaPlusExterieureTient) {
    auto& cours = Xi<TXiCours>();
    {
        auto placement =
            TOperationUtilisateur::SetOperation(TOperationUtilisateur::Convertir(0x80190213), cours, dmUtilisateur, 1);
        { auto suppression = TOperationUtilisateur::SetOperation(TO_CoursSuppression, cours, dmUtilisateur, 2); }
        EXPECT_EQ(TOperationUtilisateur::IntituleOperation(cours.TypeOperationEnCours), u"Placement / Déplacement");
    }
    EXPECT_EQ(cours.TypeOperationEnCours, TO_OperationNulle);
    EXPECT_EQ(TOperationUtilisateur::Convertir(0), TO_OperationInconnu);
}

TEST_F(Gestion, LesAbsencesSeComptentParMatiere) {
    Inscrire(Alice, L1);
    Poser(4, {1, 2, 3}, {L1}, Ajouter<TXiMatiere>({.Libelle = u"Zoologie"}));
    Poser(20, {2}, {L1});
    // Week, then place, for the start and for the end, both included: this one is a single place,
    // half an hour, inside the course at 4.
    Cardinal breve = Ajouter<TXiAbsenceEleve>({0, 1, 5, 1, 5, Alice});
    // From place 6 of week 2 to place 3 of week 3. It takes two places of Zoologie in week 2 and
    // the whole course at 20, but ends before the course of week 3 begins. With breve that makes
    // three places of Zoologie, the 1h30 below.
    Ajouter<TXiAbsenceEleve>({0, 2, 6, 3, 3, Alice});
    TAffichageListeAbsenceEleveMatiere releve;
    releve.Construire(Alice, {1, 5, 52, 119}, true, true, 1);
    ASSERT_EQ(releve.NombreLignes(), 2);
    TypeAffichageListeAbsenceEleveMatiere ligne;
    releve.LireLigne(2, ligne);
    EXPECT_EQ((TableauChaine{ligne.NomEtCouleurMatiere.Nom, ligne.StrHCours, ligne.StrHCoursPeriode,
                             ligne.StrHPrevuePeriode}),
              (TableauChaine{u"Zoologie", u"    -", u" 1h30", u" 4h00"}));
    releve.SelectionnerAbsences({breve}, false);
    // The course at 20 was missed only through the other absence, so its line goes, and Zoologie
    // keeps the one place of breve.
    EXPECT_EQ(releve.NombreLignes(), 1);
    releve.LireLigne(1, ligne);
    EXPECT_EQ(ligne.DureeAbsenceCours, 1);
}

}  // namespace
