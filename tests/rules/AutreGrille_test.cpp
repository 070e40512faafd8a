// Stored places, read into another grid by the real rules.
#include "netbase/NetBaseDEssai.h"
#include "netbase/forms/PlanningStocke.h"
#include "objects/parameters/ParametresSy_Temps.h"
#include "objects/tables/bookings/TableSy_DemandeReservationHistoriqueCours.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/courses/TableSy_DisponibiliteCours.h"
#include "objects/tables/resources/TableSy_DisponibiliteRessource.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "rules/grids/ConversionPlaces.h"

namespace {

// From 2 places an hour on six days of 10 hours to 1 on five of 8.
struct AutreGrille : testing::Test {
    AutreGrille() {
        auto& temps = Planning.Base->Parametres<TParametresTemps>();
        GrilleSource() = temps.Grille();
        temps.PlacesParJour = temps.HeuresParJour = 8;
        temps.JoursOuvres = {2, 3, 4, 5, 6};
        Planning.NetBase->EntrerEtat(ENB_ConversionGrille);
    }

    PlanningStocke Planning;
    Publiee<IConversionPlaces> Regles{Creer<TConversionPlaces>()};
};

TEST_F(AutreGrille, DeplaceLesDisponibilites) {
    Planning.Xi<TXiRessource>().CreerArticle({.Ident = 1});
    Planning.Xi<TXiCours>().CreerArticle({.Ident = 1});
    const OctetsStockes mercredi(1, 1, GRVoeu, 44, 58, TypeDomaine{3}), lundi(2, 1, GRVoeu, 2, 6, TypeDomaine{3});

    ASSERT_EQ(Planning.Lire(u"DISPONIBILITECOURS", {mercredi, lundi}), "");
    ASSERT_EQ(Planning.Lire(u"DISPONIBILITERESSOURCE", {mercredi, lundi}), "");

    // The first is cut at the end of its day; the second has no day any more.
    const auto& deCours = Planning.Xi<TXiDisponibiliteCours>();
    const auto& deRessource = Planning.Xi<TXiDisponibiliteRessource>();
    const TypeDisponibiliteCours& c = deCours.GetArticleOuErreur(1);
    const TypeDisponibiliteRessource& r = deRessource.GetArticleOuErreur(1);
    EXPECT_EQ(std::tuple(c.NumeroCours, c.PlaceDebut, c.PlaceFin), std::tuple(1u, 10, 15));
    EXPECT_EQ(std::tuple(r.NumeroRessource, r.PlaceDebut, r.PlaceFin), std::tuple(1u, 10, 15));
    EXPECT_EQ(deCours.GetArticleOuErreur(2).NumeroCours, 0u);
    EXPECT_EQ(deRessource.GetArticleOuErreur(2).NumeroRessource, 0u);
}

TEST_F(AutreGrille, DeplaceLesCoursDesDemandes) {
    // The ident; place and duration before, and after.
    const std::array<Integer, 5> cas[] = {
        {1, 44, 4, 10, 2},    // Wednesday, third hour
        {2, 4, 2, -1, 1},     // Monday is a day off now
        {3, 34, 4, -1, 2},    // it would end after the day
        {4, -1, 30, -1, 15},  // without a place, and longer than a day
    };
    for (auto [ident, place, duree, placeApres, dureeApres] : cas) {
        ASSERT_EQ(Planning.Lire(u"DEMRESHISTORIQUECOURS", {OctetsStockes(ident, duree, 0, 0, place)}), "");
        const auto& cours = Planning.Xi<TXiDemandeReservationHistoriqueCours>().GetArticleOuErreur(Cardinal(ident));
        EXPECT_EQ(std::tuple(cours.Place, cours.DureeDemande), std::tuple(placeApres, dureeApres)) << ident;
    }
}

}  // namespace
