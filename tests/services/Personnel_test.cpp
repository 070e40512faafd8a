// The staff and their rooms, and the statuses of teachers.
#include "interfaces/staff/ServiceSy_Personnel.h"
#include "interfaces/staff/ServiceSy_StatutProfesseur.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "objects/tables/staff/TableSy_Personnel.h"
#include "objects/tables/staff/TableSy_RelationLogisticienSalle.h"
#include "objects/tables/staff/TableSy_StatutProfesseur.h"
#include "services/PlanningAvecServices.h"
#include "users/BaseUtilisateursDEssai.h"

namespace {

using Personnel = PlanningAvecServices;

// The login is made from the name without its space, and a second person of the same name gets a 2
// after it.
TEST_F(Personnel, LesIdentifiantsSontAUneSeulePersonne) {
    Ref<IServicePersonnel> service = Service<IServicePersonnel>();
    Cardinal roy = 0, autre = 0;
    service->Creer(u"Le Roy", u"Ève", roy);
    service->Creer(u"Le Roy", u"Luc", autre);
    EXPECT_EQ(Lire<TXiPersonnel>(roy).IdentifiantConnexion, u"LeRoy");
    EXPECT_EQ(Lire<TXiPersonnel>(autre).IdentifiantConnexion, u"LeRoy2");
    EXPECT_EQ(Lire<TXiPersonnel>(roy).MotDePasse.size(), 8u);
    // Compared once the space is removed: it becomes LeRoy, which the first person holds. That
    // person may give it again without clashing with themselves.
    EXPECT_THROW(service->ModifierIdentifiantConnexion(autre, u"Le Roy"), EResultat);
    service->ModifierIdentifiantConnexion(roy, u"Le Roy");
    // Emptying the login frees it for the other person, whose own typed case is then kept.
    service->ModifierIdentifiantConnexion(roy, u"");
    service->ModifierIdentifiantConnexion(autre, u"le roy");
    EXPECT_EQ(Lire<TXiPersonnel>(autre).IdentifiantConnexion, u"leroy");

    service->ModifierIdentifiantCAS(roy, u"cas");
    service->ModifierIdentifiantCAS(autre, u"cas");  // taken: nothing happens
    EXPECT_EQ(Lire<TXiPersonnel>(autre).IdentifiantCAS, u"");
    // A CAS identifier already set can't be overwritten; it must be erased first, as the next
    // lines do.
    EXPECT_THROW(service->ModifierIdentifiantCAS(roy, u"nouveau"), Exception);
    service->EffacerIdentifiantCASTableau(Numeros{roy}, OOT_AnnulerSiErreur);
    service->ModifierIdentifiantCAS(roy, u"nouveau");
    EXPECT_EQ(Lire<TXiPersonnel>(roy).IdentifiantCAS, u"nouveau");
}

TEST_F(Personnel, UneCopieAUnEspaceSelonSonUtilisateur) {
    // The base class is itself a test fixture, so TestBody must be defined before an object can be
    // made. The object isn't named again: its assignments matter, and it lives until the end of
    // the test.
    struct TUtilisateurs : BaseUtilisateursDEssai {
        TUtilisateurs() {
            Affecter(*BaseUtilisateursDEssai::Base, 41, Claire, Lettres, Modification);
            Affecter(*BaseUtilisateursDEssai::Base, 42, Paul, Lettres, Consultation);
        }
        void TestBody() override {}
    } utilisateurs;
    // Both ask for EDI_Secretariat. The copy of user 13 gets it; that of user 14 ends with
    // EDI_Aucun, without an exception.
    for (auto [ident, espace] : {std::pair(13, EDI_Secretariat), {14, EDI_Aucun}}) {
        Cardinal copie = Ajouter<TXiCopieUtilisateur>({.IdentOriginal = Cardinal(ident)});
        Cardinal numero = Ajouter<TXiPersonnel>({.Genre = GP_CopieUtilisateur, .NoTableExterne = copie});
        Service<IServicePersonnel>()->ModifierEspaceDirevIri(numero, EDI_Secretariat);
        EXPECT_EQ(Lire<TXiPersonnel>(numero).EspaceDirevIri, espace);
    }
}

TEST_F(Personnel, UnAppariteurPartEtSesSallesRestent) {
    Ref<IServicePersonnel> service = Service<IServicePersonnel>();
    Cardinal numero = 0;
    service->Creer(u"Roy", u"Ève", numero);
    // Room 99 doesn't exist, and here that ends the call with an exception.
    EXPECT_THROW(service->AssocierLesSalles(numero, Numeros{Labo1, 99}), EExceptionArticleInexistant);
    // Person 99 doesn't exist, but the option lets the run go on to the next. Labos is a group and
    // gets no relation.
    service->AssocierLesSallesPourTableau(Numeros{99, numero}, Numeros{Labo1, Labos, Labo2}, OOT_ContinuerSiErreur);
    EXPECT_EQ(Xi<TXiRelationLogisticienSalle>().SallesDuLogisticien(numero), (Numeros{Labo1, Labo2}));  // no group
    // Only Labo2 is still associated after this, so the empty table below shows that deleting the
    // person removes their relations.
    service->EnleverLesSallesAssociees(numero, Numeros{Labo1, Labos});
    service->Supprimer(numero);
    EXPECT_EQ(Xi<TXiRelationLogisticienSalle>().NbArticles(), 0u);
}

TEST_F(Personnel, UnStatutGardeUneSemaineEtUnAutreDevientCeluiParDefaut) {
    Ref<IServiceStatutProfesseur> service = Service<IServiceStatutProfesseur>();
    Cardinal moitie = 0, quart = 0;
    // The ratio is what the first number has above the second: 150 over 100 gives 0.5, and 125
    // gives 0.25. The name is cut to thirty characters.
    service->Creer(u"Un nom de statut qui compte plus de trente lettres", 150, 100, 0, moitie);  // a ratio of 0.5
    service->Creer(u"Quart", 125, 100, 0, quart);
    EXPECT_EQ(Lire<TXiStatutProfesseur>(moitie).Nom.Texte().size(), 30u);
    // Neither call may leave the status without a week: an empty set, then the removal of the
    // whole year, both leave weeks 1 to 41.
    service->ModifierDomaineApplication(moitie, {});
    service->ModifierDomaineApplicationTableau(Numeros{moitie}, {}, DomaineAnnee, OOT_AnnulerSiErreur);
    EXPECT_EQ(Lire<TXiStatutProfesseur>(moitie).DomaineApplication, Semaines(1, 41));

    // Made the default first, so that deleting it forces the choice of another: quart, the one
    // created above.
    EXPECT_TRUE(MettreStatutParDefaut(Liste(), *Base, moitie));
    service->Supprimer(moitie);
    EXPECT_EQ(Xi<TXiStatutProfesseur>().StatutParDefaut(), quart);
}

}  // namespace
