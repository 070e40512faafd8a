// Courses that are put on the grid or taken off as a whole: nothing is split.
#include "calculator/PlacementCours.h"
#include "rules/RequetesXi.h"
#include "services/PlanningAvecServices.h"

namespace {

struct Placement : PlanningAvecServices {
    const TypeDomaine Annee = Semaines(1, 10);
    const Cardinal Cours = PoserEnEntier(8, {Curie});

    Cardinal PoserEnEntier(Integer APlace, const Numeros& ARessources) {
        Cardinal cours = Poser(APlace, Annee, ARessources);
        Changer<TXiCours>(cours, [&](auto& A) {
            A.NombreSemaines = Annee.NombreSemaines();
            A.AnciennePlace = APlace;
        });
        return cours;
    }
    TypeResultatPose Deplacer(Cardinal ACours, Integer APlace, bool ADeposerGenants = false) {
        return PoserCours(ACours, {.Etat = Pose, .Place = APlace, .Domaine = Annee, .DeposerGenants = ADeposerGenants});
    }
    TypeResultatPose Deposer(Cardinal ACours, bool AVerrous = true) {
        return PoserCours(ACours, {.Etat = APoser, .Domaine = Annee, .LeVerrouillageEstActif = AVerrous});
    }
};

TEST_F(Placement, DeposerPuisReposer) {
    EXPECT_EQ(Deposer(Cours).NumCoursPose, Cours);
    EXPECT_EQ(Lire<TXiCours>(Cours).Etat, APoser);
    EXPECT_EQ(Lire<TXiCours>(Cours).Place, GrilleSy().NbPlacesGrille());
    EXPECT_EQ(Lire<TXiCours>(Cours).DomaineCours, Annee);
    EXPECT_FALSE(Deposer(Cours).Refuse);  // it has no place already

    EXPECT_FALSE(Deplacer(Cours, 28).Refuse);
    EXPECT_EQ(Lire<TXiCours>(Cours).Place, 28);
    EXPECT_TRUE(Lire<TXiCours>(Cours).Familles.Contient(BI_5));
    Deplacer(Cours, 8);
    EXPECT_FALSE(Lire<TXiCours>(Cours).Familles.Contient(BI_5));

    Changer<TXiCours>(Cours, [](auto& A) { A.CoursMobile = true; });
    Deposer(Cours);
    EXPECT_EQ(Lire<TXiCours>(Cours).DomaineCours, TypeDomaine());
}

TEST_F(Placement, UnRefusNeChangeRien) {
    Cardinal genant = PoserEnEntier(28, {Curie}), verrouille = PoserEnEntier(30, {Pascal});
    Changer<TXiCours>(verrouille, [](auto& A) { A.Etat = Impose; });
    AjouterAuCours(Cours, Pascal, Annee);
    std::string avant = Etat();
    EXPECT_TRUE(Deplacer(Cours, 28).Refuse);
    // The one that may go comes first, and is back after the refusal of the other.
    EXPECT_TRUE(Deplacer(Cours, 28, true).Refuse);
    EXPECT_TRUE(Deplacer(Cours, 17).Refuse);  // it would end on the next day
    EXPECT_TRUE(Deplacer(Cours, 120).Refuse);
    EXPECT_TRUE(Deposer(verrouille).Refuse);
    EXPECT_TRUE(PoserCours(Cours, {.Etat = Pose, .Place = 48, .Domaine = {20}}).Refuse);
    EXPECT_TRUE(PoserCours(999, {}).Refuse);
    EXPECT_EQ(Etat(), avant);

    EXPECT_FALSE(Deposer(verrouille, false).Refuse);
    EXPECT_FALSE(Deplacer(Cours, 28, true).Refuse);
    EXPECT_EQ(Lire<TXiCours>(genant).Etat, APoser);
    EXPECT_EQ(Lire<TXiCours>(Cours).Place, 28);
}

TEST_F(Placement, UnPereSuitSesFils) {
    Cardinal premier = PoserEnEntier(40, {L1}), second = PoserEnEntier(60, {L1});
    Cardinal pere = PoserEnEntier(40, {L1});
    Adopter(pere, {premier, second});
    Changer<TXiCours>(second, [](auto& A) { A.Etat = Impose; });
    EXPECT_FALSE(Deposer(pere).Refuse);
    EXPECT_EQ(Lire<TXiCours>(premier).Etat, APoser);
    EXPECT_EQ(Lire<TXiCours>(second).Etat, Impose);
    EXPECT_EQ(Lire<TXiCours>(pere).Etat, APoser);

    EXPECT_FALSE(Deplacer(pere, 80).Refuse);
    EXPECT_EQ(Lire<TXiCours>(premier).Place, 80);
    EXPECT_EQ(Lire<TXiCours>(second).Place, 60);
    EXPECT_EQ(Lire<TXiCours>(pere).Etat, Pose);
}

}  // namespace
