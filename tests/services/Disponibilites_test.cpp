// Wishes and unavailabilities: a few that were worked out by hand, and many at random beside a plain set of places and weeks.
#include "services/engine/Disponibilites.h"

#include <random>

#include "services/PlanningAvecServices.h"

namespace {

// Drives the engine directly, without a service. Plages turns Curie's ranges into a text for the
// cases worked out by hand, while the random test spreads them out into single places.
struct Disponibilites : PlanningAvecServices {
    // "V 10-20 [1..4]"
    std::string Plages() const {
        std::vector<std::string> lignes;
        const auto& table = Xi<TXiDisponibiliteRessource>();
        for (Cardinal numero : table.ParRessource.ListeNumeros({.NumeroRessource = Curie})) {
            const TypeDisponibiliteRessource& a = *table.GetArticle(numero);
            // Places are written with two digits so that sorting the text also sorts the places:
            // "05" comes before "10".
            lignes.push_back(EnUtf8(Formater(u"%s %.2d-%02d %s ", a.Genre == GRVoeu ? u"V" : u"I", a.PlaceDebut,
                                             a.PlaceFin, a.DomaineDisponibilite.ToString())));
        }
        std::ranges::sort(lignes);
        std::string etat;
        for (const std::string& ligne : lignes)
            etat += ligne;
        return etat;
    }

    TDisponibilites<TXiDisponibiliteRessource> Liste{*Base};
};

TEST_F(Disponibilites, LesPlagesSeJoignentEtSeCoupent) {
    // Starts from nothing, so that ranges already in the base don't appear in the text.
    Liste.Supprimer(Curie);
    Liste.Ajouter(Curie, GRVoeu, 15, 30, {3, 4});
    Liste.Ajouter(Curie, GRVoeu, 10, 20, {1, 2});
    // The ranges overlap in places 15 to 20, where the weeks are joined to 1 to 4. What sticks out
    // on either side keeps its own weeks.
    EXPECT_EQ(Plages(), "V 10-14 [1..2] V 15-20 [1..4] V 21-30 [3..4] ");
    Liste.Ajouter(Curie, GRDisponibilite, 12, 14, {1});
    // An unavailability takes its weeks from the wishes. The wish 10-14 is cut in two: 10-11 keeps
    // weeks 1 and 2, and 12-14 keeps week 2.
    EXPECT_EQ(Plages(), "I 12-14 [1] V 10-11 [1..2] V 12-14 [2] V 15-20 [1..4] V 21-30 [3..4] ");
    // The reverse doesn't hold: a wish can't take back week 1 in places 12 to 14, and the rest of
    // it is there already, so nothing changes.
    Liste.Ajouter(Curie, GRVoeu, 11, 14, {1, 2});
    EXPECT_EQ(Plages(), "I 12-14 [1] V 10-11 [1..2] V 12-14 [2] V 15-20 [1..4] V 21-30 [3..4] ");
    Liste.Enlever(Curie, GRVoeu, 0, 40, {5});  // nobody has that week
    // A range that ends before it starts adds nothing.
    Liste.Ajouter(Curie, GRVoeu, 40, 30, {5});
    EXPECT_EQ(Plages(), "I 12-14 [1] V 10-11 [1..2] V 12-14 [2] V 15-20 [1..4] V 21-30 [3..4] ");

    // An unknown resource is passed over without an exception and gets no article.
    Liste.Ajouter(99, GRVoeu, 1, 2, {1});
    EXPECT_FALSE(Xi<TXiDisponibiliteRessource>().ParRessource.Chercher({.NumeroRessource = 99}));
}

TEST_F(Disponibilites, AuHasardCommeUnEnsembleDePlacesEtDeSemaines) {
    // A fixed seed gives the same draws at every run, so a failing round can be found again by its
    // number.
    std::mt19937 hasard(5);
    // Gives 0 to AMax - 1; AMax must be above zero.
    auto tirer = [&](Integer AMax) { return Integer(hasard() % Cardinal(AMax)); };
    using Ensembles = std::map<std::pair<TypeGenreDisponibilite, Integer>, TypeDomaine>;
    // The plain model: for each kind and place, the weeks that it should have.
    Ensembles attendus;
    Liste.Supprimer(Curie);
    const auto& table = Xi<TXiDisponibiliteRessource>();
    for (Integer tour = 0; tour < 3000; ++tour) {
        TypeGenreDisponibilite genre = tirer(2) ? GRVoeu : GRDisponibilite;
        // Starts at 0 to 19 and covers 1 to 8 places, so ranges often overlap.
        Integer debut = tirer(20), fin = debut + tirer(8);
        TypeDomaine semaines;
        // The same week can be drawn twice, so there are one to three different weeks, and never
        // none.
        for (Integer n = 0; n < 3; ++n)
            semaines.AjouterSemaine(Cardinal(1 + tirer(4)));
        // Adds three times out of five, on average, so that ranges pile up but are also removed.
        bool ajout = tirer(5) > 1;
        if (ajout)
            Liste.Ajouter(Curie, genre, debut, fin, semaines);
        else
            Liste.Enlever(Curie, genre, debut, fin, semaines);
        for (Integer place = debut; place <= fin; ++place) {
            if (!ajout) {
                // Removing touches only the kind that was drawn.
                attendus[{genre, place}].EnleverDomaine(semaines);
            } else if (genre == GRVoeu) {
                // A wish gets only the weeks that aren't unavailable at that place.
                attendus[{genre, place}].AjouterDomaine(semaines - attendus[{GRDisponibilite, place}]);
            } else {
                attendus[{genre, place}].AjouterDomaine(semaines);
                // An unavailability wins over the wishes already there.
                attendus[{GRVoeu, place}].EnleverDomaine(semaines);
            }
        }
        // Looking up a place creates an empty entry and removing weeks can leave one. The engine
        // has no range for them, so they must go before the comparison.
        std::erase_if(attendus, [](const auto& A) { return A.second.EstVide(); });

        Ensembles trouves;
        for (Cardinal numero : table.ParRessource.ListeNumeros({.NumeroRessource = Curie})) {
            const TypeDisponibiliteRessource& a = *table.GetArticle(numero);
            // The insertion fails if the place is there already, which proves that two ranges of
            // the same kind never overlap.
            for (Integer place = a.PlaceDebut; place <= a.PlaceFin; ++place)
                ASSERT_TRUE(trouves.emplace(std::pair(a.Genre, place), a.DomaineDisponibilite).second) << tour;
        }
        // Stops at the first round that differs, since the later ones would start from different
        // contents.
        ASSERT_EQ(trouves, attendus) << tour;
    }
}

}  // namespace
