/*
 * Pins down the keyed containers: what a default value means, who frees stored objects, how logins
 * become keys and how one key holds several values. The simple associations keep one value per key
 * and treat storing the default as a removal. AssociationIndexee keeps distinct pairs readable
 * from either side, and can queue removals to apply them in one go.
 */
#include "foundation/containers/Association.h"

#include <gmock/gmock.h>

#include "foundation/containers/AssociationIndexee.h"
#include "foundation/containers/AssociationLoginHexaObjet.h"
#include "platform/Erreurs.h"

namespace {

using testing::ElementsAre;

// The default given at construction, 7, stands for absence: reading an unknown key returns it and
// storing it removes the key. Zero is then an ordinary value, as "B" shows. Keys are
// case-sensitive and iterate in code unit order, so "B" comes before "a".
TEST(Association, LaValeurParDefautRetireLaCle) {
    TAssociationStringCardinal association(7);
    EXPECT_EQ(association.GetValeur(u"b"), 7u);
    association.SetValeur(u"b", 2);
    association.SetValeur(u"B", 0);
    association.SetValeur(u"a", 1);
    association.SetValeur(u"b", 3);

    std::vector<std::pair<Chaine, Cardinal>> paires;
    for (const auto& [cle, valeur] : association)
        paires.emplace_back(cle, valeur);
    EXPECT_THAT(paires, ElementsAre(std::pair(u"B", 0), std::pair(u"a", 1), std::pair(u"b", 3)));

    association.SetValeur(u"a", 7);
    association.SetValeur(u"absent", 7);
    EXPECT_FALSE(association.ContientCle(u"a"));
    EXPECT_EQ(association.GetNombre(), 2);
    EXPECT_TRUE(association.DissocierCle(u"B"));
    EXPECT_FALSE(association.DissocierCle(u"B"));
    association.Vider();
    // Emptying the association leaves its default in place.
    EXPECT_EQ(association.GetValeur(u"b"), 7u);
}

// Counts the living.
struct Temoin {
    static inline int Vivants = 0;
    Temoin() { ++Vivants; }
    ~Temoin() { --Vivants; }
};

// With unique_ptr values the association frees what it drops; with raw pointers it only borrows.
TEST(Association, LeTypeDesValeursDitQuiLesLibere) {
    Temoin voisin;
    {
        TAssociationCardinalObjet<std::unique_ptr<Temoin>> proprietaire;
        TAssociationCardinalObjet<Temoin*> emprunteur;
        for (Cardinal cle = 0; cle < 4; ++cle)
            proprietaire.SetValeur(cle, std::make_unique<Temoin>());
        emprunteur.SetValeur(1, &voisin);
        // Four owned objects plus voisin, which the borrower points at without adding to the
        // count.
        EXPECT_EQ(Temoin::Vivants, 5);
        // Replacing a value frees the former one, so the count stays at 5.
        proprietaire.SetValeur(0, std::make_unique<Temoin>());
        EXPECT_EQ(Temoin::Vivants, 5);
        // Null is the default for pointers, so storing it removes the key and frees its object.
        // With key 2 gone as well, keys 0 and 3 remain beside voisin, which makes 3.
        proprietaire.SetValeur(1, nullptr);
        proprietaire.DissocierCle(2);
        EXPECT_EQ(Temoin::Vivants, 3);
        EXPECT_EQ(proprietaire.GetValeur(1), nullptr);
    }
    // Leaving the block destroyed both associations, yet voisin is still counted: the borrower
    // freed nothing.
    EXPECT_EQ(Temoin::Vivants, 1);
}

// Case and trailing spaces don't distinguish logins, so "zoé" and "Zoé " share a key and the later
// value, 3, replaces the first. Accents do count: "zoe" finds nothing. A key that isn't
// hexadecimal throws instead of being taken for an unknown login.
TEST(Association, UnLoginEstUneCleSousToutesSesFormes) {
    TAssociationLoginHexaObjet<std::unique_ptr<int>> messages;
    auto hexa = [](VueChaine ALogin) { return LoginCrypteVersHexa(ChaineVersLoginCrypte(ALogin)); };
    messages.SetValeur(hexa(u"zoé"), std::make_unique<int>(1));
    messages.SetValeur(hexa(u"adam"), std::make_unique<int>(2));
    messages.SetValeur(hexa(u"Zoé "), std::make_unique<int>(3));
    EXPECT_EQ(messages.GetNombre(), 2);
    EXPECT_EQ(messages.begin()->Cle.Login, u"ADAM");
    EXPECT_EQ(*messages.GetValeur(hexa(u"ZOÉ")), 3);
    EXPECT_EQ(messages.GetValeur(hexa(u"zoe")), nullptr);
    EXPECT_THROW(messages.GetValeur(u"zoé"), EConvertError);
}

TEST(AssociationIndexee, PlusieursValeursParCleEtLeursDeuxOrdres) {
    AssociationIndexee<Cardinal, Chaine> association(u"", false);
    for (auto [cle, valeur] : {std::pair(2u, u"b"), {2u, u"a"}, {1u, u"b"}, {3u, u"c"}})
        association.SetAssocies(cle, valeur, true);
    // Counts distinct keys, not pairs: four pairs were stored under three keys. Reading key 2
    // gives its smallest value, and Valeurs lists "b" once though two keys hold it.
    EXPECT_EQ(association.GetNombre(), 3);
    EXPECT_EQ(association.GetValeur(2), u"a");
    EXPECT_EQ(association.Valeurs(), (TableauChaine{u"a", u"b", u"c"}));

    association.SetValeur(2, u"z");  // the first one only
    EXPECT_TRUE(association.GetAssocies(2, u"b"));
    association.SetAssocies(3, u"c", false);
    EXPECT_EQ(association.Valeurs(), (TableauChaine{u"b", u"z"}));
    // Returns the number of pairs removed, here "b" and "z".
    EXPECT_EQ(association.DissocierCle(2), 2);
    EXPECT_EQ(association.Cles(), TableauCardinal{1});
    EXPECT_EQ(association.Valeurs(), TableauChaine{u"b"});
}

TEST(AssociationIndexee, LesSuppressionsDiffereesComptentCeQuiPart) {
    AssociationIndexee<Cardinal, Cardinal> association(0, false);
    for (auto [cle, valeur] : {std::pair(1u, 5u), {1u, 6u}, {2u, 5u}, {3u, 5u}})
        association.SetAssocies(cle, valeur, true);
    // A queued value equal to the default, 0, targets the whole key, so key 1 loses both its
    // pairs. The pair of key 2 is queued twice but counts once, and key 3 never held 6. That makes
    // 2 + 1 + 0 = 3 removals, and nothing moves until they are applied.
    for (auto [cle, valeur] : {std::pair(1u, 0u), {2u, 5u}, {2u, 5u}, {3u, 6u}})
        association.AjouterSuppressionDifferee(cle, valeur);
    EXPECT_EQ(association.GetNombre(), 3);
    EXPECT_EQ(association.AppliquerSuppressionsDifferees(), 3);
    EXPECT_EQ(association.Cles(), TableauCardinal{3});

    // Applying also empties the queue; otherwise this new pair would be removed by the earlier
    // request.
    association.SetValeur(2, 5);
    EXPECT_EQ(association.AppliquerSuppressionsDifferees(), 0);
}

}  // namespace
