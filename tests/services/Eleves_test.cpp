// The students: how they are known, and who may change what they belong to.
#include "interfaces/students/ServiceSy_Eleve.h"
#include "objects/parameters/ParametresSy_Configuration.h"
#include "rules/students/Requetes_Eleves.h"
#include "services/PlanningAvecServices.h"
#include "services/students/UtilitaireSy_GestionPhotos.h"
#include "users/BaseUtilisateursDEssai.h"

namespace {

using Eleves = PlanningAvecServices;

TEST_F(Eleves, UnIdentifiantEstAUnSeulEleve) {
    Ref<IServiceEleve> service = Service<IServiceEleve>();
    Cardinal roy = 0, autre = 0;
    service->Creer(u"Le Roy", u"Ève", 1.0, false, roy);
    service->Creer(u"Le Roy", u"Luc", 1.0, true, autre);
    // The space of the name is dropped, and a second student of the same name gets a number after
    // it.
    EXPECT_EQ(Lire<TXiEleve>(autre).IdentifiantConnexion, u"LeRoy2");
    // Case and space do not make an identifier different: "le roy" is refused.
    EXPECT_THROW(service->ModifierIdentifiantConnexion(autre, u"le roy"), EResultat);

    service->ModifierIdentifiant(roy, u"E1");
    service->ModifierIdentifiant(autre, u"E1");  // taken: nothing happens
    service->ModifierIdentifiantCAS(autre, u"C1");
    service->ModifierIdentifiantCAS(autre, u"c1");
    EXPECT_EQ(Lire<TXiEleve>(autre).Identifiant, u"");
    EXPECT_EQ(Lire<TXiEleve>(autre).IdentifiantCAS, u"c1");  // case counts
    // The answer says whether another student already has the number, not whether the change was
    // made. N1 is free, so false. For the other student it is taken, so true and nothing is
    // written. Giving N1 again to its owner is no conflict, so false.
    EXPECT_FALSE(service->ModifierNumeroNational(roy, u"N1"));
    EXPECT_TRUE(service->ModifierNumeroNational(autre, u"N1"));
    EXPECT_FALSE(service->ModifierNumeroNational(roy, u"N1"));
    EXPECT_EQ(Lire<TXiEleve>(autre).NumeroNational, u"");
    // Here, unlike for the national number, true is the answer to a change that is accepted.
    EXPECT_TRUE(service->ModifierReceptionSMS(roy, true));
    service->EffacerIdentifiantTableau(Numeros{roy}, OOT_AnnulerSiErreur);
    EXPECT_EQ(Lire<TXiEleve>(roy).Identifiant, u"");
}

// Nobody could leave a TD of such a class otherwise.
TEST_F(Eleves, UnLienDansLaClasseNeRetientPersonne) {
    Ref<IServiceEleve> service = Service<IServiceEleve>();
    Cardinal numero = 0, autre = 0;
    // Putting one student in both parts is what creates the link between A1 and A2.
    service->InsererDansLaRessource(Alice, A1, 0, numero);
    service->InsererDansLaRessource(Alice, A2, 0, autre);
    EXPECT_TRUE(Xi<TXiLiensPartie>().LienEntreParties(A1, A2));
    service->ModifierDateSortieDansLaPromoEleve(numero, Rentree + 5);
    // With false, the student leaves and the link stays; with true, further down, the link goes
    // too.
    service->RetirerDeLaRessource(Alice, A1, false, OOT_AnnulerSiErreur);
    EXPECT_TRUE(Xi<TXiLiensPartie>().LienEntreParties(A1, A2));

    service->InsererDansLaRessource(Alice, A1, 0, numero);
    service->RetirerDeLaRessource(Alice, A1, true, OOT_AnnulerSiErreur);
    EXPECT_FALSE(Xi<TXiLiensPartie>().LienEntreParties(A1, A2));
    // Only the link that came from the enrolment is removed; the cleaning must not reach the
    // others of A1.
    EXPECT_TRUE(Xi<TXiLiensPartie>().LienEntreParties(A1, Latin));  // made by hand
}

TEST_F(Eleves, UnLienImpossibleRefuseLInscriptionEtToutLeChangement) {
    Base->Parametres<TParametresConfiguration>().GestionParEleves = true;
    Base->Parametres<TParametresConfiguration>().LienSelonAutresClasses = true;
    Ref<IServiceEleve> service = Service<IServiceEleve>();
    Cardinal numero = 0;
    service->InsererDansLaRessource(Alice, L1, 0, numero);  // in one group with B1
    // Compared after both refusals. The second change also asks for A2, which is possible by
    // itself, so an equal state shows that the change is dropped as a whole.
    const std::string avant = Etat();
    EXPECT_THROW(service->InsererDansLaRessource(Alice, B1, 0, numero), EResultat);
    EXPECT_THROW(service->ModifierPromotionsTableau(Numeros{Alice}, Rentree + 5, Numeros{A2}, {}, Numeros{B1}, {},
                                                    OOT_AnnulerSiErreur),
                 EResultat);
    EXPECT_EQ(Etat(), avant);
    // The same change, with L1 now among the resources to leave. The student is then out of it
    // when B1 is entered, and nothing stands in the way.
    service->ModifierPromotionsTableau(Numeros{Alice}, Rentree + 5, Numeros{A2}, {}, Numeros{B1}, Numeros{L1},
                                       OOT_AnnulerSiErreur);
    // L1 is still listed: leaving it at a date does not erase the relation.
    EXPECT_EQ(Xi<TXiRelationRessourceEleve>().RessourcesDeLEleve(Alice), (Numeros{L1, A2, B1}));
}

TEST_F(Eleves, UnPlanningQuiSeChargeJugeSesLiensLuiMeme) {
    // A rule that looked at this planning instead of the one being changed would find no courses,
    // hence no clash, and the refusal below would not come.
    const PlanningDEssai duProgramme;  // has none of these resources or courses
    Ref<IServiceEleve> service = Service<IServiceEleve>();
    Cardinal numero = 0;
    service->InsererDansLaRessource(Alice, A1, 0, numero);
    Poser(0, Semaines(1, 5), {A1});
    // Weeks 1 to 5 and 5 to 9 share only week 5, and in it the two courses overlap. That is enough
    // to make the link impossible until the second course moves to place 4.
    const Cardinal enMemeTemps = Poser(2, Semaines(5, 9), {A2});
    EXPECT_THROW(service->InsererDansLaRessource(Alice, A2, 0, numero), EResultat);
    Changer<TXiCours>(enMemeTemps, [](TypeCours& ACours) { ACours.Place = 4; });
    service->InsererDansLaRessource(Alice, A2, 0, numero);
    EXPECT_TRUE(Xi<TXiLiensPartie>().LienEntreParties(A1, A2));
}

TEST_F(Eleves, QuiEntreALApresMidiEstLaDesLeMatin) {
    Cardinal numero = 0;
    // The .6 is a time of day, 0.6 x 24 = 14.4 hours, so early afternoon of day 8. Only the day
    // may count, as the student must be found there at the very start of it.
    Service<IServiceEleve>()->InsererDansLaRessource(Alice, A1, Rentree + 8.6, numero);
    EXPECT_TRUE(TRequetesEleves().EleveDansRessourceALaDate(Alice, A1, Rentree + 8));
}

TEST_F(Eleves, CeQuiEstHorsDesNouvellesDatesPart) {
    // Against the new dates, days 10 to 49, the stay 0 to 5 ends too early and the stay 50 to 60
    // begins too late, so both go. The stay 8 to 40 overlaps them and is kept.
    Inscrire(Alice, A1, Rentree, Rentree + 5);
    Cardinal dedans = Inscrire(Alice, A1, Rentree + 8, Rentree + 40);
    Inscrire(Alice, A1, Rentree + 50, Rentree + 60);
    Service<IServiceEleve>()->SupprimerPromotionsAffecteesHorsDate(Rentree + 10, Rentree + 49);
    EXPECT_EQ(Xi<TXiRelationRessourceEleve>().TousLesNumeros(), Numeros{dedans});
    // The entry on day 8 lies before the new start, so it becomes 0, no date at all, rather than
    // day 10. The exit on day 40 lies inside and is left as it was.
    EXPECT_EQ(Lire<TXiRelationRessourceEleve>(dedans).DateEntree, 0);
    EXPECT_EQ(Lire<TXiRelationRessourceEleve>(dedans).DateSortie, Rentree + 40);
}

TEST_F(Eleves, LeDroitEstCeluiDeLaRessource) {
    // Who may change TDs and students, and no classes.
    struct TClaire : ConnecteDEssai {
        TClaire() : ConnecteDEssai(13) {
            // The group is rewritten before Claire is used, as the rights listed here are what
            // each refusal below depends on.
            Groupes.ModifierArticle(
                Modification,
                {.Ident = 22, .Autorisations = GA_Modif, .Droits = EnsembleDroitsVersTableau({17, 20, 54})});
            Affecter(*ConnecteDEssai::Base, 41, Claire, Lettres, Modification);
        }
    };
    // Alice is put in L1 before Claire exists, because Claire could not do it through the service.
    Cardinal numero = 0, relation = Inscrire(Alice, L1);
    TClaire claire;
    Ref<IServiceEleve> service = Service<IServiceEleve>();
    service->InsererDansLaRessource(Alice, A1, 0, numero);
    EXPECT_THROW(service->InsererDansLaRessource(Bruno, L1, 0, numero), EResultat);
    // Only the number of the relation is passed, so the right has to be judged on the resource
    // found through it, here the class L1.
    EXPECT_THROW(service->ModifierDateSortieDansLaPromoEleve(relation, Rentree + 5), EResultat);
    EXPECT_THROW(service->RetirerDeLaRessource(Alice, L1, false, OOT_AnnulerSiErreur), EResultat);
    EXPECT_THROW(service->Supprimer(Alice), EResultat);
    // The same student can still be renamed: being in a class that Claire may not change does not
    // lock the rest. An exception here would fail the test.
    service->ModifierNom(Alice, u"Roy");
}

TEST_F(Eleves, UnePhotoChoisieEstReduitePuisGardee) {
    TImage image(600, 400);
    // A pattern that varies from pixel to pixel, the cast keeping the low eight bits, compresses
    // badly and so gives the reduction real work.
    for (std::size_t i = 0; i < image.Pixels.size(); ++i)
        image.Pixels[i] = Byte(i * i >> 5);
    RemplacerFichier(u"\\choisie.JPG", EcrireJpeg(image, 95));
    EXPECT_FALSE(TGestionnairePhotos::SetPhotoEleveNumero(Alice, *TImageJpeg::DepuisOctets(EcrireJpeg(image, 5), 80)));
    EXPECT_FALSE(TGestionnairePhotos::SetPhotoEleveNumero(Alice, u"\\absente.jpg", true));
    // The second round finds a photo already there, so replacing one must succeed as well as
    // adding one.
    for (int fois = 0; fois < 2; ++fois)
        EXPECT_TRUE(TGestionnairePhotos::SetPhotoEleveNumero(Alice, u"\\choisie.JPG", true));
    // The chosen image was 600 wide; what is kept is at most 233.
    EXPECT_LE(TGestionnairePhotos::GetPhotoEleveNumero(Alice)->Largeur(), 233);
    EXPECT_EQ(TGestionnairePhotos::GetElevesAvecPhoto(Numeros{Bruno, Alice}), Numeros{Alice});
    EXPECT_TRUE(TGestionnairePhotos::SupprimerPhotos(Numeros{1}));
    EXPECT_FALSE(TGestionnairePhotos::GetPhotoEleveNumero(Alice));
}

}  // namespace
