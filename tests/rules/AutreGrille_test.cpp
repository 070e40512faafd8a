// Stored places, read into another grid by the real rules.
#include "netbase/NetBaseDEssai.h"
#include "netbase/forms/PlanningStocke.h"
#include "objects/parameters/ParametresSy_Temps.h"
#include "objects/tables/bookings/TableSy_DemandeReservationHistoriqueCours.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/courses/TableSy_DisponibiliteCours.h"
#include "objects/tables/resources/TableSy_DisponibiliteRessource.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/tables/students/TableSy_AbsenceEleve.h"
#include "objects/tables/students/TableSy_Eleve.h"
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

    // The first is cut at the end of its day; the second has no day any more, and isn't kept.
    for (VueChaine table : {u"DISPONIBILITECOURS", u"DISPONIBILITERESSOURCE"})
        EXPECT_TRUE(Planning.Lire(table, {mercredi, lundi}).ends_with("Disponibilité hors grille")) << EnUtf8(table);
    const auto& deCours = Planning.Xi<TXiDisponibiliteCours>();
    const auto& deRessource = Planning.Xi<TXiDisponibiliteRessource>();
    const TypeDisponibiliteCours& c = deCours.GetArticleOuErreur(1);
    const TypeDisponibiliteRessource& r = deRessource.GetArticleOuErreur(1);
    EXPECT_EQ(std::tuple(c.NumeroCours, c.PlaceDebut, c.PlaceFin), std::tuple(1u, 10, 15));
    EXPECT_EQ(std::tuple(r.NumeroRessource, r.PlaceDebut, r.PlaceFin), std::tuple(1u, 10, 15));
    EXPECT_EQ(std::pair(deCours.NbArticles(), deRessource.NbArticles()), std::pair(1u, 1u));
}

TEST_F(AutreGrille, GardeUneAbsenceDePlusieursSemaines) {
    const Cardinal eleve = Planning.Xi<TXiEleve>().CreerArticle({.Ident = 5});
    auto& absences = Planning.Xi<TXiAbsenceEleve>();
    absences.CreerArticle({1, 2, 44, 3, 25, eleve});  // Wednesday to Tuesday
    absences.CreerArticle({2, 5, 90, 6, 5, eleve});   // Friday to Monday, which is a day off now
    const Octets table = Planning.EcrireTable(u".ABE");
    absences.Vider();
    ASSERT_EQ(Planning.LireTable(u".ABE", table), "");

    auto bornes = [&](Cardinal AIdent) {
        const TypeAbsenceEleve& a = absences.GetArticleOuErreur(absences.NumeroDIdent(AIdent));
        return std::array{Integer(a.SemaineDebut), a.PlaceDebut, Integer(a.SemaineFin), a.PlaceFin};
    };
    EXPECT_EQ(bornes(1), (std::array{2, 10, 3, 2}));
    EXPECT_EQ(bornes(2), (std::array{5, 29, 5, 39}));
}

TEST_F(AutreGrille, DeplaceLesCoursDesDemandes) {
    // The ident; place and duration before, and after.
    const std::array<Integer, 5> cas[] = {
        {1, 44, 4, 10, 2},    // Wednesday, third hour
        {2, 4, 2, -1, 1},     // Monday is a day off now
        {3, 34, 4, -1, 2},    // it would end after the day
        {4, -1, 30, -1, 15},  // without a place, and longer than a day
        {5, 44, 1, 10, 1},    // half an hour
    };
    for (auto [ident, place, duree, placeApres, dureeApres] : cas) {
        ASSERT_EQ(Planning.Lire(u"DEMRESHISTORIQUECOURS", {OctetsStockes(ident, duree, 0, 0, place)}), "");
        const auto& cours = Planning.Xi<TXiDemandeReservationHistoriqueCours>().GetArticleOuErreur(Cardinal(ident));
        EXPECT_EQ(std::tuple(cours.Place, cours.DureeDemande), std::tuple(placeApres, dureeApres)) << ident;
    }
}

}  // namespace
