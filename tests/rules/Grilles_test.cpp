#include "objects/tables/courses/TableSy_DisponibiliteCours.h"
#include "objects/tables/resources/TableSy_DisponibiliteRessource.h"
#include "objects/values/courses/Type_MobiliteCours.h"
#include "rules/Faculte.h"
#include "rules/grids/ConversionPlaces.h"
#include "rules/grids/SupOccupation.h"
#include "rules/grids/SupSelectionPlace.h"
#include "rules/resources/SupPartition.h"

namespace {

using Grilles = Faculte;

TEST_F(Grilles, UneSalleMontreSesCoursEtSesIndisponibilites) {
    Cardinal cours = Poser(0, {1}, {Labo1});
    Poser(2, {2}, {Labo1});
    Ajouter<TXiDisponibiliteRessource>({0, GRDisponibilite, Labo1, -5, 0, {1, 2}});
    Ajouter<TXiDisponibiliteRessource>({0, GRVoeu, Labo1, 0, 9999, {1}});
    Xi<TXiRessource>().Courant.Acceder(Labo1);
    TypeCellulesOccupation cellules = CalculerDisponibiliteRessource({1, 2});
    EXPECT_EQ(Cardinal(cellules[1].Valeur), cours);
    EXPECT_EQ(Cardinal(cellules[2].Valeur), TypeCelluleOccupation::PlusieursCours);
    EXPECT_TRUE(cellules[0].IndisponibleToutDomaine && !cellules[0].Voeu);
    EXPECT_TRUE(cellules[119].Voeu && !cellules[119].VoeuToutDomaine);
}

TEST_F(Grilles, UneClasseEstOccupeeAvecSesParties) {
    Cardinal deLaClasse = Poser(0, {1}, {L1}), deLaPartie = Poser(2, {2}, {A1});
    Xi<TXiRessource>().Courant.Acceder(L1);
    TypeCellulesOccupation cellules = CalculerDisponibiliteRessourceEtCousines({1, 2});
    EXPECT_EQ(Cardinal(cellules[1].Valeur), deLaClasse);
    EXPECT_EQ(Cardinal(cellules[3].Valeur), TypeCelluleOccupation::PlusieursCours);
    EXPECT_EQ(Cardinal(cellules[5].Valeur), deLaPartie);
}

TEST_F(Grilles, UnGroupeGardeAssezDeSallesPourSaSemaineLaPlusPleine) {
    Poser(0, {1}, {Labos, Labo1});
    Poser(0, {2}, {Labos, Labo2});
    EXPECT_EQ(VerifierModificationNombreSalles(Labos, 2), nsDiminue);
    Poser(3, {1}, {Labos});
    EXPECT_EQ(VerifierModificationNombreSalles(Labos, 2), nsTropFaible);
    EXPECT_EQ(VerifierModificationNombreSalles(Labos, 1), nsGroupeNonVide);
    EXPECT_EQ(VerifierModificationNombreSalles(Labo1, 2), nsDansUnGroupe);
    auto& relations = Xi<TXiRelationRessources>();
    relations.SupprimerArticle(relations.RelationDesRessources(Labos, Labo2));
    EXPECT_EQ(VerifierModificationNombreSalles(Labos, 1), nsPlusDUneSalleSimultanee);
}

TEST_F(Grilles, CeQueTousLesCoursNOntPasEstHachure) {
    Numeros cours = {Poser(0, {1}, {}), Poser(0, {2}, {})};
    Ajouter<TXiDisponibiliteCours>({0, GRDisponibilite, cours[0], 3, 4, {1}});
    Ajouter<TXiDisponibiliteCours>({0, GRDisponibilite, cours[1], 4, 4, {2}});
    TVoeuxEtIndispoCours selection(*Base);
    selection.RemplirVoeuxIndispoCours(cours);
    selection.SetCouleur(4, DomaineAnnee, csp_Couleur2, true);
    EXPECT_EQ(selection.GetCouleurIndispo(3), mpCouleur1Hachure);
    selection.Commit();
    EXPECT_EQ(selection.GetPlaceCouleur1().Items(), std::vector{4});
}

TEST_F(Grilles, LesPlacesPassentDansUneAutreGrille) {
    GrilleSource() = {.PlacesParJour = 12, .HeuresParJour = 12, .JoursOuvres = {1, 2, 3, 7}};
    const auto& cible = Base->Parametres<TParametresTemps>();
    auto conversion = Creer<TConversionPlaces>();
    Integer place = 0;
    EXPECT_TRUE(conversion->ConvertirPlace(12 + 9, 2, place, cible));
    EXPECT_EQ(place, 20 + 18);
    EXPECT_FALSE(conversion->ConvertirPlace(12 + 9, 3, place, cible));
    EXPECT_FALSE(conversion->ConvertirPlace(36, 1, place, cible));
    // The first and the last place, before and after: twice the steps, in shorter days.
    const std::array<Integer, 4> intervalles[] = {{0, 7, 0, 15}, {0, 0, 0, 1}, {11, 24, 20, 41}, {9, 12, 18, 21}};
    for (auto [debut, fin, debutApres, finApres] : intervalles) {
        EXPECT_TRUE(conversion->ConvertirIntervallePlaces(debut, fin, cible));
        EXPECT_EQ(std::pair(debut, fin), std::pair(debutApres, finApres));
    }
}

TEST(Domaines, SEmpilent) {
    EXPECT_EQ(EmpilerDomaines(TDomaineDynArray{{1}, {1}, {1, 2}}).Items(), (TDomaineDynArray{{1, 2}, {1}, {1}}));
}

}  // namespace
