/*
 * Runs random insertions, removals and searches on the list and on a sorted vector, and compares
 * their answers as it goes. Each turn finds the place of a drawn number in both, checks the
 * neighbours and the rank there, then changes both at that same place or leaves them alone.
 */
#include "objects/engine/ListeRangee.h"

#include <gtest/gtest.h>

#include <random>

namespace {

// A sorted vector says what every operation must answer. The list grows over many blocks, then shrinks to nothing.
TEST(ListeRangee, FaitCeQueFaitUnTableauTrie) {
    TListeRangee liste;
    TableauCardinal attendus;
    std::mt19937 hasard(5);
    auto place = [&](Cardinal ANumero) {
        return liste.Chercher([ANumero](const TListeRangee::Entree& AEntree) { return AEntree.Numero < ANumero; });
    };
    bool croissance = true;
    for (int i = 0; i < 60'000 && (croissance || !attendus.empty()); ++i) {
        croissance = croissance && attendus.size() < 5000;
        // Numbers start at 1, which leaves 0 to say that no entry stands on that side of a
        // position.
        Cardinal numero = hasard() % 100'000 + 1;
        auto attendu = std::lower_bound(attendus.begin(), attendus.end(), numero);
        Cardinal rang = Cardinal(attendu - attendus.begin());
        TListeRangee::Position position = place(numero);
        ASSERT_EQ(liste.Suivante(position).Numero, attendu == attendus.end() ? 0 : *attendu);
        ASSERT_EQ(liste.Precedente(position).Numero, rang ? attendus[rang - 1] : 0);
        ASSERT_EQ(liste.Rang(position), rang);
        ASSERT_EQ(liste.Suivante(liste.DeRang(rang)).Numero, liste.Suivante(position).Numero);
        TListeRangee::Position parCle = liste.ChercherCle(numero);
        ASSERT_EQ(liste.Rang(parCle), rang);
        // The bound may equal numero, and the position found must then lie after all its
        // duplicates.
        Cardinal borne = numero + Cardinal(hasard() % 400);
        ASSERT_EQ(liste.Rang(liste.ChercherApresCle(parCle, borne)),
                  std::ranges::upper_bound(attendus, borne) - attendus.begin());
        // Seven turns in eight insert while growing, one in eight while shrinking. Once 5000
        // entries are reached, croissance stays false.
        if (hasard() % 8 < (croissance ? 7 : 1)) {
            liste.Inserer(position, {numero, numero});
            attendus.insert(attendu, numero);
        } else if (attendu != attendus.end()) {
            liste.Supprimer(position);
            attendus.erase(attendu);
        }
        ASSERT_EQ(liste.Nombre(), attendus.size());
        if (i % 1000 == 0) {
            Cardinal debut = Cardinal(hasard() % (attendus.size() + 1));
            ASSERT_EQ(liste.Numeros(liste.DeRang(debut), liste.Fin()),
                      TableauCardinal(attendus.begin() + debut, attendus.end()));
            for (Cardinal present : attendus) {
                // The list may answer without a rank, but a rank that it gives must be the right
                // one.
                if (std::optional<Cardinal> connu = liste.RangSansRecherche(present)) {
                    ASSERT_EQ(attendus.at(*connu), present);
                }
            }
        }
    }
    // The loop also ends after 60,000 turns, so this checks that the list was really emptied.
    EXPECT_TRUE(attendus.empty());
    EXPECT_FALSE(liste.RangSansRecherche(1));
    liste.Inserer(liste.Fin(), {2, 2});
    EXPECT_EQ(liste.RangSansRecherche(2), 0u);
    EXPECT_FALSE(liste.RangSansRecherche(1) || liste.RangSansRecherche(3));
}

}  // namespace
