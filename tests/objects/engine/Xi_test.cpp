// What the work on a whole base (Miroir_test.cpp) doesn't show of one table.
#include "objects/engine/Xi.h"

#include <gtest/gtest.h>

#include "objects/BaseDEssai.h"
#include "objects/engine/ChampTri.h"
#include "objects/engine/DbgXi.h"
#include "objects/engine/ErreursXi.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"
#include "serialisation/options/OptionsLibrairies.h"

// The record the tests keep in their table. Creer doesn't set ValeurTri, which TChampTri fills.
// EstExtrait decides whether ParTri holds the article, and as it starts as false, a literal that
// leaves it out takes an article out of that index.
struct TypeLigne {
    Chaine Libelle;
    Cardinal Valeur = 0;
    Cardinal ValeurTri = 0;
    bool EstExtrait = false;
};
DECRIRE(TypeLigne, Libelle, Valeur, ValeurTri, EstExtrait)

namespace {

// Two indexes on one table. ParValeur lets a key occur once, so a second article with the same
// Valeur is refused. ParTri accepts equal keys, but takes only the articles for which its filter
// answers true.
struct TXiLigne : TXiC<TypeLigne> {
    Index ParValeur{*this, {"Valeur"}, Unique};
    Index ParTri{*this, {"ValeurTri"}, NonUnique, [](const TypeLigne& ALigne) { return ALigne.EstExtrait; }};
};

struct Xi : testing::Test {
    // Returns the number given to the article, or 0 when the table refuses it, as it does for a
    // Valeur already present. The article also enters ParTri because EstExtrait is set.
    Cardinal Creer(Cardinal AValeur, const Chaine& ALibelle = u"") {
        return Lignes.CreerArticle({.Libelle = ALibelle, .Valeur = AValeur, .EstExtrait = true});
    }
    TXiLigne Lignes;
};

TEST_F(Xi, UnArticleAbsentSeLitToutEnZeros) {
    TypeLigne ligne{.Libelle = u"avant", .Valeur = 5};
    EXPECT_FALSE(Lignes.Lire(0, ligne));
    EXPECT_EQ(ligne.Libelle, u"");
    EXPECT_EQ(ligne.Valeur, 0u);

    EXPECT_EQ(Lignes.GetArticle(4'294'967'295), nullptr);
    EXPECT_EQ(Lignes.GetArticleOuVide(3).Valeur, 0u);
    EXPECT_THROW(Lignes.GetArticleOuErreur(3), EExceptionArticleInexistant);
    EXPECT_NO_THROW(Lignes.VerifierExistence(0, true));
}

TEST_F(Xi, UnStatutDitCommentChaqueOperationAFini) {
    Cardinal premier = Creer(1), second = Creer(2);
    EXPECT_EQ(Lignes.Statut(), 1);
    EXPECT_EQ(Creer(1), 0u);
    EXPECT_EQ(Lignes.Statut(), TXi_::CreationRefusee);
    EXPECT_EQ(Lignes.HookRefusant()->Texte(), u"TIndexComparaison [Valeur]");
    EXPECT_EQ(ResultatDerniereOperationXi(), TXi_::CreationRefusee);

    EXPECT_FALSE(Lignes.ModifierArticle(second, {.Valeur = 1}));
    EXPECT_EQ(Lignes.Statut(), TXi_::ModificationRefusee);
    EXPECT_TRUE(Lignes.ModifierArticle(premier, {.Libelle = u"la même clé", .Valeur = 1}));
    EXPECT_EQ(Lignes.Statut(), 0);
    EXPECT_FALSE(Lignes.ModifierArticle(9, {}));
    EXPECT_EQ(Lignes.Statut(), TXi_::ModificationInexistant);
    EXPECT_FALSE(Lignes.SupprimerArticle(9));
    EXPECT_EQ(Lignes.Statut(), TXi_::SuppressionInexistant);
}

// A hook that refuses each deletion and counts the transaction levels it is told of.
struct TGardien : THookXi {
    using THookXi::THookXi;
    bool AvantSuppression(Cardinal, const void*) override { return false; }
    void InitTrans() override { ++Niveaux; }
    int Niveaux = 0;
};

TEST_F(Xi, UnHookPeutRefuserUneSuppression) {
    Creer(1);
    {
        TGardien gardien(Lignes);
        EXPECT_FALSE(Lignes.SupprimerArticle(1));
        EXPECT_EQ(Lignes.Statut(), TXi_::SuppressionRefusee);
        EXPECT_EQ(Lignes.HookRefusant(), &gardien);
    }
    EXPECT_TRUE(Lignes.SupprimerArticle(1));
}

TEST_F(Xi, UneTransactionNeCouteRienAvantLePremierChangement) {
    TGardien gardien(Lignes);
    // Three levels are opened with no change in them. The first creation then tells the hook of
    // one InitTrans, not three.
    for (int i = 0; i < 3; ++i)
        Lignes.InitTrans();
    EXPECT_EQ(Creer(1), 1u);
    EXPECT_EQ(gardien.Niveaux, 1);
    Lignes.Commit();
    EXPECT_EQ(Lignes.NbArticles(), 1u);
    // The commit above handed the article from the third level to the second, and this undoes the
    // second, so the article goes although its own level was committed. One level is left for the
    // last Commit to close.
    Lignes.Rollback();
    EXPECT_EQ(Lignes.NbArticles(), 0u);
    Lignes.Commit();
}

TEST_F(Xi, UneAnnulationRameneLesClesEtLesNumerosRepris) {
    for (Cardinal valeur : {10, 20, 30})
        Creer(valeur);
    Lignes.InitTrans();
    // Two articles exchange their keys: on the way back both hold the same one for a moment.
    Lignes.ModifierArticle(1, {.Valeur = 40});
    // Article 1 went to 40 first because key 10 must be free before article 2 can take it. That in
    // turn frees 20 for article 1.
    Lignes.ModifierArticle(2, {.Valeur = 10});
    Lignes.ModifierArticle(1, {.Valeur = 20});
    Lignes.InitTrans();
    Lignes.SupprimerArticle(3);
    // The number 3 freed by the deletion is given out again, and 1 likewise after Vider. The
    // rollback must therefore bring back the old articles under numbers that new ones hold.
    EXPECT_EQ(Creer(50), 3u);
    Lignes.Vider();
    EXPECT_EQ(Creer(30), 1u);
    Lignes.Commit();
    Lignes.Rollback();

    EXPECT_EQ(Lignes.TousLesNumeros(), (TableauCardinal{1, 2, 3}));
    for (Cardinal numero : {1, 2, 3})
        EXPECT_EQ(Lignes.ParValeur.Chercher({.Valeur = numero * 10}), numero);
    EXPECT_EQ(Lignes.ParValeur.NbElements(), 3u);
    EXPECT_EQ(Creer(40), 4u);
}

TEST_F(Xi, UnParcoursSupporteLesChangements) {
    for (Cardinal valeur : {10, 20, 30, 40, 50})
        Creer(valeur);
    auto suivant = [&](auto& AParcours) { return AParcours.Suivant() ? AParcours.Article()->Valeur : 0; };

    auto parcours = Lignes.ParValeur.ParcoursCle({.Valeur = 15});
    EXPECT_EQ(suivant(parcours), 20u);
    Lignes.ModifierArticle(parcours.Numero(), {.Valeur = 35});  // ahead: the walk goes on from there
    // Article 2 now stands at 35 and the walk continues after it, which passes over 30, the key of
    // article 3.
    EXPECT_EQ(suivant(parcours), 40u);
    TypeLigne ligne;
    EXPECT_TRUE(parcours.SuivantEtLire(ligne));
    EXPECT_EQ(ligne.Valeur, 50u);
    EXPECT_FALSE(parcours.SuivantEtLire(ligne));
    EXPECT_EQ(ligne.Valeur, 0u);
    EXPECT_FALSE(parcours.Suivant());

    auto interrompu = Lignes.ParValeur.ParcoursTous();
    EXPECT_EQ(suivant(interrompu), 10u);
    Lignes.SupprimerArticle(interrompu.Numero());
    EXPECT_FALSE(interrompu.Suivant());
}

TEST_F(Xi, UnParcoursParNumerosNOublieNiNeRepeteAucunArticle) {
    for (Cardinal valeur = 1; valeur <= 5; ++valeur)
        Creer(valeur);
    // A walk by numbers, unlike one by keys, goes on after its current article is deleted.
    // Articles 1 and 2 are removed as they are met. The one created at 3 takes number 1, already
    // behind the walk, and isn't visited.
    ParcoursIndex<TypeLigne> parcours(Lignes, Lignes.ParNumero);
    TableauCardinal vus;
    while (parcours.Suivant()) {
        vus.push_back(parcours.Numero());
        if (vus.back() != 3)
            Lignes.SupprimerArticle(vus.back());
        else
            Creer(6);  // takes the number 1 again
    }
    EXPECT_EQ(vus, (TableauCardinal{1, 2, 3, 4, 5}));
    EXPECT_EQ(Lignes.TousLesNumeros(), (TableauCardinal{1, 3}));
    EXPECT_FALSE(parcours.Suivant());
}

TEST_F(Xi, UnIndexTrieDesNumerosEtPeutNaitreApresLesArticles) {
    for (Cardinal valeur : {30, 10, 20})
        Creer(valeur, u"même");
    // Built when the three articles exist, the index must take them in by itself. The "!" reverses
    // a field: with equal labels, 30, 20 and 10 are articles 1, 3 and 2.
    TXiLigne::Index tardif(Lignes, {"Libelle", "!Valeur"});
    EXPECT_EQ(tardif.TousLesNumeros(), (TableauCardinal{1, 3, 2}));
    // Number 9 has no article and is dropped either way. The flag decides whether the repeated 2
    // is kept once or twice.
    EXPECT_EQ(tardif.TrierNumerosSelonIndex({2, 9, 1, 2}, true), (TableauCardinal{1, 2}));
    EXPECT_EQ(tardif.TrierNumerosSelonIndex({2, 9, 1, 2}, false), (TableauCardinal{1, 2, 2}));
}

TEST_F(Xi, UnIndexTrieUneTableEntiere) {
    constexpr Cardinal nombre = 3000;
    // Since 7919 and 3000 have no common factor, i * 7919 % 3000 gives each value from 0 to 2999
    // once, in scattered order, and the unique ParValeur refuses none. The shift comes last: i = 1
    // gives 1919 << 12, or 7860224. Each label is shared by ten articles.
    for (Cardinal i = 0; i < nombre; ++i)
        Creer(i * 7919 % nombre << 12, CardinalEnTexte(i % 300));
    OptionsLibrairies.xi.verifindexes = true;  // raises when they are in another order
    for (const TXiLigne::Index& tardif : {TXiLigne::Index(Lignes, {"!Valeur"}), TXiLigne::Index(Lignes, {"Libelle"})})
        EXPECT_EQ(tardif.NbElements(), nombre);
    OptionsLibrairies.xi.verifindexes = false;
}

// A comparison must answer 0 for equal records. One that doesn't neither crashes the table nor leaves dead entries, and
// the option tells it.
TEST_F(Xi, UneComparaisonFausseNEndommagePasLaTable) {
    TXiLigne::Index faux(Lignes, [](const TypeLigne&, const TypeLigne&, Cardinal) { return 1; });
    for (Cardinal valeur = 1; valeur <= 2000; ++valeur)
        Creer(valeur);
    EXPECT_EQ(faux.NbElements(), 2000u);
    OptionsLibrairies.xi.verifindexes = true;
    Creer(3000);
    EXPECT_THROW(faux.NbElements(), Exception);
    OptionsLibrairies.xi.verifindexes = false;
    // 7 and 2001 have no common factor, so the formula gives each number from 1 to 2001 once, in
    // scattered order: 2001 gives 1, 2000 gives 1995.
    for (Cardinal numero = 2001; numero > 0; --numero)
        EXPECT_TRUE(Lignes.SupprimerArticle(numero * 7 % 2001 + 1));
    EXPECT_EQ(faux.NbElements(), 0u);
}

TEST_F(Xi, UnChampTriSuitUnOrdreQuiChange) {
    bool decroissant = false;
    // The comparison reads decroissant through a reference, so a changed order takes effect at the
    // next Update.
    TChampTri<TypeLigne> tri(Lignes, "ValeurTri", [&](const TypeLigne& AGauche, const TypeLigne& ADroite) {
        int ordre = AGauche.Libelle.compare(ADroite.Libelle);
        return decroissant ? -ordre : ordre;
    });
    for (const Char* libelle : {u"b", u"c", u"a", u"b"})
        Creer(Lignes.NbArticles() + 1, libelle);
    tri.Update();
    EXPECT_EQ(Lignes.ParTri.TousLesNumeros(), (TableauCardinal{3, 1, 4, 2}));
    EXPECT_EQ(Lignes.GetArticle(2)->ValeurTri, 4u);
    decroissant = true;
    tri.Update();
    EXPECT_EQ(Lignes.ParTri.TousLesNumeros(), (TableauCardinal{2, 1, 4, 3}));
}

TEST_F(Xi, LaFenetreSuitLArticleCourant) {
    for (Cardinal valeur : {10, 20, 30})
        Creer(valeur);
    Lignes.ModifierArticle(2, {.Valeur = 20});  // no member of ParTri any more
    auto& courant = Lignes.Courant;
    auto etat = [&] { return std::tuple(courant.Numero(), courant.Contenu.Valeur, ResultatDerniereOperationXi()); };
    using Etat = std::tuple<Cardinal, Cardinal, Integer>;

    courant.Contenu.Valeur = 15;
    EXPECT_EQ(courant.Chercher(Lignes.ParValeur), 2u);
    EXPECT_EQ(etat(), Etat(2, 20, 2));  // the next key
    courant.Chercher(Lignes.ParValeur);
    EXPECT_EQ(etat(), Etat(2, 20, 1));
    EXPECT_TRUE(courant.Avancer(Lignes.ParValeur));
    EXPECT_FALSE(courant.Avancer(Lignes.ParValeur));
    EXPECT_EQ(etat(), Etat(0, 0, 0));

    // An index that holds only some of the articles.
    EXPECT_TRUE(courant.AccederAuDernier(Lignes.ParTri));
    EXPECT_EQ(courant.Numero(), 3u);
    courant.Acceder(2);
    // ParTri doesn't hold article 2, so there is no place to step back from. The window lands on
    // the last entry, 3, rather than on 1.
    EXPECT_TRUE(courant.Reculer(Lignes.ParTri));
    EXPECT_EQ(courant.Numero(), 3u);

    // Changes through the table, and a rollback, reach the window.
    courant.Acceder(1);
    courant.Sauver();
    Lignes.InitTrans();
    Lignes.ModifierArticle(1, {.Valeur = 11});
    EXPECT_EQ(etat(), Etat(1, 11, 0));
    courant.Contenu.Valeur = 12;
    EXPECT_EQ(courant.CreerEtAcceder(), 4u);
    Lignes.Rollback();
    EXPECT_EQ(etat(), Etat(0, 0, 1));
    EXPECT_TRUE(courant.Restaurer());
    EXPECT_EQ(etat(), Etat(1, 10, 1));
    // One Sauver serves one Restaurer; a second fails and leaves the window as it is.
    EXPECT_FALSE(courant.Restaurer());
    EXPECT_EQ(etat(), Etat(1, 10, 1));

    courant.Contenu.Libelle = u"saisi";
    EXPECT_TRUE(courant.NonModifie());
    OptionsLibrairies.xi.verifximodifie = true;
    EXPECT_FALSE(courant.NonModifie());
    courant.AnnulerModifications();
    EXPECT_TRUE(courant.NonModifie());
    OptionsLibrairies.xi.verifximodifie = false;

    Lignes.SupprimerArticle(1);
    EXPECT_EQ(etat(), Etat(0, 0, 0));
}

TEST_F(Xi, UnIndexFiltreFaitSurUneTablePleineTientChaqueArticleUneFois) {
    Cardinal numero = Lignes.CreerArticle({.Valeur = 1});
    TXiLigne::Index extraits(Lignes, {"Libelle"}, NonUnique, [](const TypeLigne& A) { return A.EstExtrait; });
    Lignes.ModifierArticle(numero, {.Valeur = 1, .EstExtrait = true});
    EXPECT_EQ(extraits.TousLesNumeros(), TableauCardinal{numero});
}

TEST_F(Xi, UneComparaisonPropreSaitCombienDeChampsComptent) {
    TXiLigne::Index index(Lignes, [](const TypeLigne& AGauche, const TypeLigne& ADroite, Cardinal ANombre) {
        int ordre = AGauche.Libelle.compare(ADroite.Libelle);
        // With ANombre 1 only Libelle counts, so all articles of a label match. Otherwise Valeur
        // decides between equal labels, and the casts to int let 3 - 9 give -6 instead of wrapping
        // round as unsigned.
        return ordre || ANombre == 1 ? ordre : int(AGauche.Valeur) - int(ADroite.Valeur);
    });
    Creer(9, u"a"), Creer(5, u"c"), Creer(3, u"a");
    EXPECT_EQ(index.ListeNumeros({.Libelle = u"a"}, 1), (TableauCardinal{3, 1}));
    EXPECT_EQ(index.ListeArticles({.Libelle = u"a"}, 1).at(1)->Valeur, 9u);
    EXPECT_TRUE(index.Rechercher({.Libelle = u"c"}, 1).Trouve);
    auto [rang, trouve] = index.Rechercher({.Libelle = u"b"}, 1);
    // Ranks count from 1: b isn't found, and would stand third, after the two articles labelled a.
    EXPECT_EQ(std::pair(rang, trouve), std::pair(3u, false));
    auto parLibelle = [](const TypeLigne& A, const TypeLigne& B) { return A.Libelle.compare(B.Libelle); };
    EXPECT_EQ(Lignes.TrierNumeros({2, 3, 7, 1, 3}, true, parLibelle), (TableauCardinal{1, 3, 2}));
}

TEST_F(Xi, UnOutilDeMiseAuPointLitChampsEtArticles) {
    Creer(7, u"é");
    Octets bloc = TDbgXi::Articles(Lignes, &Lignes.ParValeur, 1, 2);
    EXPECT_EQ(OctetsEnHexa(VueOctets(bloc).first(19)), u"EFBEADDE3A000000010000003102000000C3A9");
    // Two rows of five texts, the number and then the four fields. Only one article exists, so the
    // second row has number 0 and no values.
    EXPECT_EQ(TDbgXi::Decoder(bloc),
              (TableauChaine{u"1", u"é", u"7", u"0", u"True", u"0", u"<>", u"<>", u"<>", u"<>"}));
    EXPECT_EQ(TDbgXi::Decoder(TDbgXi::Champs(Lignes)).at(0), u"Libelle @0 : tkUString");

    TypePersonne avant, apres{.Adresse = {.Rue = u"a"}, .Remplacants = {{0, 4, 0}}};
    // For a nested record only the differing field is named, with its path. An array is named
    // itself and then by the differing element, here the second, which reads as JR_Mardi.
    EXPECT_EQ(TInfosChamps(*TypeDe<TypePersonne>(), mfStd).CompareContenus(&avant, &apres),
              (std::vector<std::string>{"Adresse.Rue", "Remplacants", "Remplacants[JR_Mardi]"}));
}

}  // namespace
