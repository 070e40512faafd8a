/*
 * Checks how a comparer built from a record description and a list of field names orders two
 * records, and how far its 64-bit key can stand in for that comparison. The first test compares
 * records on one field at a time against a known sign. The second draws random pairs and holds
 * their masked keys to the answer of the comparison, for several lists of fields and each count of
 * leading fields.
 */
#include "objects/engine/ComparateurChamps.h"

#include <gtest/gtest.h>

#include <cmath>
#include <random>

#include "objects/BaseDEssai.h"
#include "platform/text/Texte.h"

namespace {

constexpr const DescriptionType& Type = Decrit<TypePersonne>::Type;

TEST(ComparateurChamps, CompareChaqueSorteDeChamp) {
    struct {
        const char* Champ;
        TypePersonne Gauche, Droite;
        int Attendu;
    } cas[] = {
        {"Ident", {.Ident = 4'000'000'000}, {.Ident = 5}, 1},  // unsigned
        {"Age", {.Age = -1}, {.Age = 1}, -1},
        {"!Age", {.Age = -1}, {.Age = 1}, 1},
        {"Role", {.Role = RO_Salle}, {.Role = RO_Groupe}, 1},
        {"Nom", {.Nom = u"élan"}, {.Nom = u"ÉLAN"}, 0},
        {"Nom", {.Nom = u"elan"}, {.Nom = u"élan"}, -1},
        {"Nom", {.Nom = u"cœur"}, {.Nom = u"coeur"}, 1},  // one text for the locale
        {"Nom", {.Nom = u"coeur"}, {.Nom = u"CŒUR"}, -1},
        {"Naissance", {.Naissance = -0.5}, {.Naissance = 0.25}, -1},
        {"Adresse.NumeroSite", {.Adresse = {.NumeroSite = 2}}, {.Adresse = {.NumeroSite = 1}}, 1},
        {"Remplacants[JR_Mardi]", {.Remplacants = {{9, 1}}}, {.Remplacants = {{0, 2}}}, -1},
    };
    // The span covers one name, so a single field decides. In the last case the second
    // replacements, 1 against 2, give -1; the first ones, 9 against 0, would give 1.
    for (auto& c : cas)
        EXPECT_EQ(TComparateurChamps(Type, {&c.Champ, 1}).Comparer(&c.Gauche, &c.Droite), c.Attendu) << c.Champ;

    const char* adresse = "Adresse";
    EXPECT_THROW(TComparateurChamps(Type, {&adresse, 1}), EExceptionErreurCreationIndex);
}

// Whatever the fields, the key never contradicts the comparison, and decides alone where it says that it does.
TEST(ComparateurChamps, LaCleAnnonceLaComparaison) {
    const std::vector<std::vector<const char*>> ordres = {
        {"Nom"},
        {"!Nom", "Age"},
        {"Role", "Nom", "Identifiant"},
        {"!Role", "!Age", "Nom"},
        {"Age", "Ident"},
        {"Role", "Ident", "!Age", "Auteur"},  // the third field finds three bytes left
        {"Ident", "Age", "Role"},
        {"Naissance", "Ident"},
        {"Role", "Naissance", "Ident"},
    };
    // Few texts, so that ties are frequent; two of them share eight letters and differ at the
    // ninth. The draws below take an index modulo 11, the length of this list.
    const Chaine noms[] = {u"", u"a", u"A", u"à", u"ab", u"abcdefghi", u"abcdefghj", u"œ", u"oe", u"Z", u"d'Orme"};
    std::mt19937 hasard(3);
    auto personne = [&] {
        TypePersonne p;
        p.Ident = hasard() % 2 ? hasard() % 3 : 4'000'000'000 + hasard() % 3;
        p.Role = TypeRole(hasard() % 3);
        p.Nom = noms[hasard() % 11];
        p.Identifiant = noms[hasard() % 11];
        p.Age = Integer(hasard() % 1000) - 500;
        // The cast to double comes first, so that 0 - 4 is negative. The usual values run from
        // -4/3 to 4/3, with 0.0 among them to meet the rare -0.0.
        p.Naissance = hasard() % 10 ? (double(hasard() % 9) - 4) / 3 : hasard() % 2 ? -0.0 : NAN;
        p.Auteur = hasard() % 2;
        return p;
    };
    for (const auto& champs : ordres) {
        TComparateurChamps comparateur(Type, champs);
        for (int i = 0; i < 3000; ++i) {
            TypePersonne a = personne(), b = personne();
            for (Cardinal nombre = 0; nombre <= champs.size(); ++nombre) {
                auto [masque, entiere] = comparateur.PorteeCle(nombre);
                UInt64 gauche = comparateur.Cle(&a) & masque, droite = comparateur.Cle(&b) & masque;
                int ordre = comparateur.Comparer(&a, &b, nombre);
                // Masked keys that differ must give the order by themselves. Equal ones prove a
                // tie only when entiere is true; otherwise the pair is passed over.
                if (gauche != droite || entiere) {
                    ASSERT_EQ(ordre, gauche == droite  ? 0
                                     : gauche < droite ? -1
                                                       : 1)
                        << EnUtf8(comparateur.Texte()) << " " << nombre << " " << EnUtf8(a.Nom) << " " << EnUtf8(b.Nom);
                }
            }
        }
    }
}

}  // namespace
