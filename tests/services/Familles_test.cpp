// The families, and the elements in their sub-families.
#include "foundation/objects/DictionnaireExtensions.h"
#include "interfaces/resources/ServiceSy_Famille.h"
#include "interfaces/resources/ServiceSy_SousFamille.h"
#include "objects/tables/resources/TableSy_Famille.h"
#include "objects/tables/resources/TableSy_RelationFamille.h"
#include "objects/tables/resources/TableSy_SousFamille.h"
#include "rules/courses/ObservateurOperationsUtilisateur.h"
#include "rules/establishment/SupFamille.h"
#include "services/PlanningAvecServices.h"

namespace {

struct Familles : PlanningAvecServices {
    // The helpers go through the services, not the tables, so the rules of the services apply to
    // each test and a refusal surfaces as an exception. The services give the new number back
    // through their last parameter.
    Cardinal CreerFamille(TypeGenresFamilles AGenres, const Chaine& ANom) {
        Cardinal numero = 0;
        Service<IServiceFamille>()->Creer(AGenres, ANom, numero);
        return numero;
    }
    Cardinal CreerSousFamille(Cardinal AFamille, const Chaine& ANom) {
        Cardinal numero = 0;
        Service<IServiceSousFamille>()->Creer(ANom, AFamille, numero);
        return numero;
    }
    Cardinal Placer(Cardinal AElement, TypeGenreFamilles AGenre, Cardinal ASousFamille) {
        Cardinal numero = 0;
        Service<IServiceFamille>()->AjouterSousFamilleAElement(ASousFamille, AGenre, AElement, numero);
        return numero;
    }
    Numeros De(Cardinal AElement, TypeGenreFamilles AGenre) {
        return Xi<TXiRelationFamille>().SousFamillesDeLElement(AElement, AGenre);
    }

    // The order matters: members are initialised as declared, and the three sub-families need the
    // number of Sport.
    const Cardinal Sport = CreerFamille({GF_Eleves, GF_Cours}, u"Sport");
    const Cardinal Judo = CreerSousFamille(Sport, u"Judo");
    const Cardinal Polo = CreerSousFamille(Sport, u"Polo");
    const Cardinal Voile = CreerSousFamille(Sport, u"Voile");
};

TEST_F(Familles, LesVertesSontMisesLesGrisesRestentEtLesAutresPartent) {
    Placer(Alice, GF_Eleves, Judo);
    Placer(Alice, GF_Eleves, Polo);
    Placer(Alice, GF_Eleves, Voile);
    // Sport classes students and courses only, so a teacher cannot be placed in it.
    EXPECT_THROW(Placer(Curie, GF_Professeurs, Judo), EResultat);
    // Judo is to be set and Polo left as it is; what is in neither list goes. Alice had all three
    // and loses Voile. Bruno had none and gets Judo, but not Polo, since leaving it as it is does
    // not add it.
    Service<IServiceFamille>()->AffecterSousFamillesElements(GF_Eleves, Numeros{Alice, Bruno}, Numeros{Judo},
                                                             Numeros{Polo}, OOT_AnnulerSiErreur);
    EXPECT_EQ(De(Alice, GF_Eleves), (Numeros{Judo, Polo}));
    EXPECT_EQ(De(Bruno, GF_Eleves), Numeros{Judo});
    Service<IServiceFamille>()->DupliquerPourLElementDuGenre(Alice, GF_Eleves, Bruno);
    EXPECT_EQ(De(Bruno, GF_Eleves), (Numeros{Judo, Polo}));

    Service<IServiceFamille>()->EnleverSousFamilleAElement(Judo, GF_Eleves, Bruno);
    // Removing what is no longer there is an error, not a silent success.
    EXPECT_THROW(Service<IServiceFamille>()->EnleverSousFamilleAElement(Judo, GF_Eleves, Bruno),
                 EExceptionArticleInexistant);
    Service<IServiceFamille>()->EnleverSousFamillesAElementDuGenre(GF_Eleves, Alice, OOT_AnnulerSiErreur);
    // Bruno's Polo is the one left: his Judo went above, and Alice's two have just gone.
    EXPECT_EQ(Xi<TXiRelationFamille>().NbArticles(), 1u);
    // Deleting the family takes its sub-families and their relations along.
    Service<IServiceFamille>()->Supprimer(Sport);
    EXPECT_EQ(Xi<TXiRelationFamille>().NbArticles() + Xi<TXiSousFamille>().NbArticles(), 0u);
}

TEST_F(Familles, UneFamilleGardeLesGenresQuElleClasseEtToujoursUn) {
    Cardinal relation = Placer(Alice, GF_Eleves, Judo);
    Ref<IServiceFamille> service = Service<IServiceFamille>();
    auto modifier = [&](TypeGenresFamilles AAjoutes, TypeGenresFamilles ASoustraits) {
        return service->ModifierGenres(Sport, AAjoutes, ASoustraits, OOT_ContinuerSiErreur);
    };
    // Alice is still in Judo, so the genre of students must stay, and this makes the result a
    // failure. The rest is done all the same: rooms are added and courses removed.
    EXPECT_TRUE(modifier({GF_Salles}, {GF_Eleves, GF_Cours})->EstEchec());
    EXPECT_EQ(Lire<TXiFamille>(Sport).Genres, (TypeGenresFamilles{GF_Eleves, GF_Salles}));
    // With the relation gone, students no longer hold their genre, so the next refusal can only
    // come from the rule that one genre must remain.
    EXPECT_TRUE(SupprimerRelationsFamille({relation}));
    // Taking away both genres would leave none. That raises even with OOT_ContinuerSiErreur, and
    // changes nothing.
    EXPECT_THROW(modifier({}, {GF_Eleves, GF_Salles}), EResultat);
    EXPECT_EQ(Lire<TXiFamille>(Sport).Genres, (TypeGenresFamilles{GF_Eleves, GF_Salles}));
}

TEST_F(Familles, LesCoursClassesSontSignales) {
    struct TObservateur : Implemente<TObjetInterfacable, IObservateurOperationsUtilisateur> {
        void AvantEnregistrerSous() override {}
        void ApresEnregistrerSous() override {}
        void OperationUtilisateur(TypeOperationUtilisateur AOperation, bool, Cardinal ACours) override {
            EXPECT_EQ(AOperation, TO_CoursFamille);
            Cours.push_back(ACours);
        }
        void OperationUtilisateur(VueChaine, Cardinal, VueChaine) override {}
        void SupprimerJournauxInutiles() override {}
        Numeros Cours;
    };
    Ref<TObservateur> observateur = Creer<TObservateur>();
    // The dictionary is shared by the whole process, so the observer is taken out again at the
    // end; otherwise later tests would still notify it.
    TSingletonDictionnaireExtensions::Objet().AjouterExtension(IObservateurOperationsUtilisateur::Id, observateur);
    Cardinal cours = Poser(0, Semaines(1, 2), {}), pere = Poser(0, Semaines(1, 2), {});
    // Having a child course makes pere a parent, which cannot be placed in a sub-family.
    Adopter(pere, {Poser(0, Semaines(1, 1), {})});
    Placer(cours, GF_Cours, Judo);
    EXPECT_THROW(Placer(pere, GF_Cours, Judo), EResultat);
    Service<IServiceFamille>()->Supprimer(Sport);
    // The same course twice: once when it is placed, once when deleting Sport takes it out. The
    // refused parent is not reported.
    EXPECT_EQ(observateur->Cours, (Numeros{cours, cours}));
    TSingletonDictionnaireExtensions::Objet().SupprimerExtension(IObservateurOperationsUtilisateur::Id);
}

}  // namespace
