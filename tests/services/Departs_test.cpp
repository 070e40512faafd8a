// People and companies go, with all that names them; or nothing at all changes.
#include "interfaces/documents/ServiceSy_LettreEnvoyee.h"
#include "interfaces/documents/ServiceSy_SMSEnvoye.h"
#include "interfaces/internships/ServiceSy_DocumentDeStage.h"
#include "interfaces/internships/ServiceSy_Entreprise.h"
#include "interfaces/internships/ServiceSy_MaitreDeStage.h"
#include "interfaces/internships/ServiceSy_Stage.h"
#include "interfaces/resources/ServiceSy_Famille.h"
#include "interfaces/resources/ServiceSy_SousFamille.h"
#include "interfaces/staff/ServiceSy_Personnel.h"
#include "interfaces/students/ServiceSy_Eleve.h"
#include "interfaces/students/ServiceSy_Photo.h"
#include "interfaces/students/ServiceSy_Profession.h"
#include "interfaces/students/ServiceSy_RelationEleveResponsable.h"
#include "interfaces/students/ServiceSy_Responsable.h"
#include "objects/parameters/ParametresSy_Configuration.h"
#include "objects/tables/documents/TableSy_LettreEnvoyee.h"
#include "objects/tables/documents/TableSy_SMSEnvoye.h"
#include "objects/tables/internships/TableSy_DatesDeStage.h"
#include "objects/tables/internships/TableSy_DocumentDeStage.h"
#include "objects/tables/internships/TableSy_Entreprise.h"
#include "objects/tables/internships/TableSy_MaitreDeStage.h"
#include "objects/tables/internships/TableSy_Stage.h"
#include "objects/tables/staff/TableSy_RelationLogisticienSalle.h"
#include "objects/tables/students/TableSy_AbsenceEleve.h"
#include "objects/tables/students/TableSy_Photo.h"
#include "objects/tables/students/TableSy_Profession.h"
#include "services/PlanningAvecServices.h"

namespace {

// Each test builds a person, a company or an internship with what depends on it, then deletes it
// through its service. Ecrire has to be called while the person still exists, and VerifierMessages
// after the departure. Since the latter looks at every message in the base, everyone written to in
// a test must be gone by then. Where a deletion must fail, the whole state is compared before and
// after.
struct Departs : PlanningAvecServices {
    // A letter and an SMS, each to the person and about them.
    void Ecrire(TypeGenreIndividuMessage AGenre, Cardinal ANumero) {
        // The counter is raised first, so the names are "1", "2" and so on, and two letters of a
        // test don't share a file name.
        Chaine nom = CardinalEnTexte(++FMessages);
        Cardinal numero = 0;
        // The same number serves as recipient and as target, so a departure has to clear two
        // references in each message.
        Service<IServiceLettreEnvoyee>()->Creer(nom, Flux(""), AGenre, u"Nom", ANumero, AGenre, u"Nom", u"", ANumero,
                                                CM_Divers, 1.0, u"", 0, 0, {}, numero);
        Service<IServiceSMSEnvoye>()->Creer(nom, 1.0, AGenre, u"Nom", u"", ANumero, AGenre, u"Nom", u"06", ANumero, u"",
                                            0, u"", numero);
    }
    // What is left of them.
    void VerifierMessages() {
        for (Cardinal numero : Xi<TXiLettreEnvoyee>().TousLesNumeros()) {
            const TypeLettreEnvoyeeCP& lettre = Lire<TXiLettreEnvoyee>(numero);
            // The sum is zero only if the recipient and the target were both cleared.
            EXPECT_EQ(lettre.NumeroDestinataire + lettre.NumeroCible, 0u);
            // The name stays when the number goes, so the letter still tells whom it was for.
            EXPECT_EQ(lettre.NomDestinataire, u"Nom");
        }
        for (Cardinal numero : Xi<TXiSMSEnvoye>().TousLesNumeros())
            EXPECT_EQ(Lire<TXiSMSEnvoye>(numero).NumeroDestinataire + Lire<TXiSMSEnvoye>(numero).NumeroCible, 0u);
        // Without any letter the loop above would check nothing and still pass.
        EXPECT_GT(Xi<TXiLettreEnvoyee>().NbArticles(), 0u);
    }

    // The test framework builds a new fixture for each test, so the count starts again at zero.
    Cardinal FMessages = 0;
};

TEST_F(Departs, UneEntrepriseEtUnMaitreDeStagePartentSaufSiUnStageLesNomme) {
    Cardinal entreprise = 0, maitre = 0, stage = 0;
    // The order matters: the master is created with the number of the company, and the internship
    // with the numbers of both.
    Service<IServiceEntreprise>()->Creer(u"Curium", entreprise);
    Service<IServiceMaitreDeStage>()->Creer(u"Roy", u"Ève", entreprise, maitre);
    Service<IServiceStage>()->CreerStage(Alice, entreprise, maitre, stage);
    Ecrire(GIM_ResponsableEntreprise, entreprise);
    Ecrire(GIM_MaitreDeStage, maitre);

    // Taken after the messages were written: a refused deletion must not clear their references
    // either.
    const std::string avant = Etat();
    // The internship names the master and the company, so neither can go while it exists.
    EXPECT_THROW(Service<IServiceMaitreDeStage>()->Supprimer(maitre), Exception);
    EXPECT_THROW(Service<IServiceEntreprise>()->Supprimer(entreprise), Exception);
    EXPECT_EQ(Etat(), avant);

    // Once the internship is gone nothing holds them back. The master goes first, as he belongs to
    // the company.
    Service<IServiceStage>()->Supprimer(stage);
    Service<IServiceMaitreDeStage>()->SupprimerTableau(TableauCardinal{maitre}, OOT_AnnulerSiErreur);
    Service<IServiceEntreprise>()->Supprimer(entreprise);
    VerifierMessages();
}

TEST_F(Departs, UnElevePartAvecToutCeQuiLeNommeSaufSiUnStageLeGarde) {
    Cardinal photo = 0, stage = 0, famille = 0, sousFamille = 0, numero = 0;
    // Both settings are made before Alice enters her parts, since the link between A1 and B1 is
    // checked after those insertions.
    Base->Parametres<TParametresConfiguration>().GestionParEleves = true;
    Base->Parametres<TParametresConfiguration>().LienSelonAutresClasses = true;
    // The file is called a.jpg and its content is "photo"; the search on the disk at the end looks
    // for that content.
    Service<IServicePhoto>()->Creer(Alice, u"a.jpg", Flux("photo"), photo);
    Service<IServiceFamille>()->Creer({GF_Eleves}, u"Sport", famille);
    Service<IServiceSousFamille>()->Creer(u"Judo", famille, sousFamille);
    Service<IServiceFamille>()->AjouterSousFamilleAElement(sousFamille, GF_Eleves, Alice, numero);
    Cardinal responsable = Ajouter<TXiResponsable>({.Nom = u"Aubert"});
    Ajouter<TXiRelationEleveResponsable>({.NumeroEleve = Alice, .NumeroResponsable = responsable, .Niveau = 1});
    // Alice is now in A1 and in B1 at once, which is what links the two parts.
    for (Cardinal ressource : {A1, B1, Amphi})
        Service<IServiceEleve>()->InsererDansLaRessource(Alice, ressource, 0, numero);
    EXPECT_TRUE(Xi<TXiLiensPartie>().LienEntreParties(A1, B1));
    Ajouter<TXiAbsenceEleve>({.SemaineDebut = 1, .SemaineFin = 1, .NumeroEleve = Alice});
    Ecrire(GIM_Etudiant, Alice);

    // This internship names only the student, and that is enough to keep her.
    Service<IServiceStage>()->CreerStageEtudiant(Alice, stage);
    const std::string avant = Etat();
    EXPECT_THROW(Service<IServiceEleve>()->Supprimer(Alice), Exception);
    // Photo, family, guardian, groups, absence and messages must all still be there after the
    // refusal.
    EXPECT_EQ(Etat(), avant);

    Service<IServiceStage>()->Supprimer(stage);
    // Deletes through the table of numbers, while the refused attempt above used the single
    // deletion.
    Service<IServiceEleve>()->SupprimerTableau(Numeros{Alice}, OOT_AnnulerSiErreur);
    // Alice was the pupil that the two parts had in common, so their link goes with her.
    EXPECT_FALSE(Xi<TXiLiensPartie>().LienEntreParties(A1, B1));
    // The sum is zero only if both tables are empty: no membership of a group and no photo is
    // left.
    EXPECT_EQ(Xi<TXiRelationRessourceEleve>().NbArticles() + Xi<TXiPhoto>().NbArticles(), 0u);
    // The file must leave the disk too, not just the article that names it.
    EXPECT_EQ(Disque().find("photo"), std::string::npos);
    VerifierMessages();
}

TEST_F(Departs, UnAppariteurPartAvecSesSallesEtSesMessages) {
    Cardinal appariteur = 0;
    Service<IServicePersonnel>()->Creer(u"Roy", u"Ève", appariteur);
    // Two rooms, so that the deletion has several links to remove.
    Service<IServicePersonnel>()->AssocierLesSalles(appariteur, Numeros{Labo1, Labo2});
    Ecrire(GIM_Personnel, appariteur);
    Service<IServicePersonnel>()->Supprimer(appariteur);
    EXPECT_EQ(Xi<TXiRelationLogisticienSalle>().NbArticles(), 0u);
    VerifierMessages();
}

TEST_F(Departs, UnStagePartAvecSesDatesEtSesDocuments) {
    Cardinal stage = 0, document = 0;
    Ref<IServiceStage> stages = Service<IServiceStage>();
    stages->CreerStageEtudiant(Alice, stage);
    // Starts the day before the beginning of the year, so it lies outside what ModifierDates
    // replaces.
    Ajouter<TXiDatesDeStage>({.NumeroStage = stage, .DateDebut = Rentree - 1, .DateFin = Rentree});
    // The dates given replace those of this year and aren't added to them: two periods are stored
    // here, then the next call leaves one. With the period added above, that makes two.
    stages->ModifierDates(stage, {{Rentree, Rentree + 5}, {Rentree + 10, Rentree + 15}});
    stages->ModifierDates(stage, {{Rentree + 20, Rentree + 25}});
    EXPECT_EQ(Xi<TXiDatesDeStage>().NbArticles(), 2u);  // with that of last year
    // The variable is overwritten at each turn, so it ends with the number of the document "b",
    // which the letter below refers to.
    for (const Char* nom : {u"a", u"b"})
        Service<IServiceDocumentDeStage>()->Creer(stage, nom, u"", Flux("x"), document);

    // A letter that names the second file keeps both.
    Cardinal lettre =
        Ajouter<TXiLettreEnvoyee>({.NumeroFichierExterne = Lire<TXiDocumentDeStage>(document).NumeroFichierExterne});
    const std::string avant = Etat();
    // The file of "b" can't be deleted while a letter names it. The deletion is undone as a whole,
    // so "a", its file and the dates stay as well.
    EXPECT_THROW(stages->Supprimer(stage), Exception);
    EXPECT_EQ(Etat(), avant);

    // Removes the article directly from its table, without the letter service, so that only the
    // reference to the file goes.
    Xi<TXiLettreEnvoyee>().Supprimer(lettre);
    stages->Supprimer(stage);
    EXPECT_EQ(Xi<TXiDatesDeStage>().NbArticles() + Xi<TXiDocumentDeStage>().NbArticles(), 0u);
    // Both files are gone and only their empty folder remains.
    EXPECT_EQ(Disque(), "base/9/1/ ");
}

TEST_F(Departs, UnResponsableQuitteSesElevesEtPerdLaProfessionSupprimee) {
    Ref<IServiceResponsable> responsables = Service<IServiceResponsable>();
    Cardinal profession = 0, responsable = 0, relation = 0;
    Service<IServiceProfession>()->Creer(u"Notaire", profession);
    TypeResponsable modele{.Ident = 77, .Nom = u"Aubert", .NumeroProfession = profession};
    responsables->CreerSurModele(modele, responsable);
    // No profession has this number, so the change must be refused.
    modele.NumeroProfession = 9;
    EXPECT_THROW(responsables->Modifier(responsable, modele), EExceptionArticleInexistant);

    // The two refused levels come before the valid one. Alice has no link with this guardian yet,
    // so the level itself must be the cause, and relation ends with the number of the link that
    // was created.
    for (Cardinal niveau : {0, 3, 1}) {
        TypeRelationEleveResponsable lien{.NumeroEleve = Alice, .NumeroResponsable = responsable, .Niveau = niveau};
        auto creer = [&] { Service<IServiceRelationEleveResponsable>()->CreerSurModele(lien, relation); };
        if (niveau == 1)
            creer();
        else
            EXPECT_THROW(creer(), EResultat);
    }
    // The result isn't the new value of the field: it is true here although the permission stays
    // off, and false below when the permission is withdrawn.
    EXPECT_TRUE(responsables->ModifierAutorisationSMS(responsable, true));  // without a mobile phone
    EXPECT_FALSE(Lire<TXiResponsable>(responsable).SMSAutorise);
    EXPECT_FALSE(responsables->ModifierAutorisationSMS(responsable, false));

    Service<IServiceProfession>()->Supprimer(profession);
    // The guardian outlives the profession; only the reference is set back to zero.
    EXPECT_EQ(Lire<TXiResponsable>(responsable).NumeroProfession, 0u);
    Ecrire(GIM_Parent, responsable);
    responsables->Supprimer(responsable);
    // The link with the pupil goes with the guardian.
    EXPECT_FALSE(Xi<TXiRelationEleveResponsable>().Existe(relation));
    VerifierMessages();
}

}  // namespace
