#include "web/xml/XmlDonnee.h"

#include <gtest/gtest.h>

#include "objects/PlanningDEssai.h"

TEST(XmlDonnee, UneValeurIllisibleVautZero) {
    TXmlUtilitaireDonnee document(
        uR"(<R><A T="1">-5</A><B T="1">4294967297</B><C T="3">true</C><D T="3"><x/></D>)"
        uR"(<E T="3">a &amp;amp; b</E><F T="3">R&amp;D</F><G G="10"/><H/></R>)");
    TNoeudXml racine = document.GetRacine();
    EXPECT_EQ(TXml::GetCardinal(racine, u"A"), 0u);
    EXPECT_EQ(TXml::GetCardinal(racine, u"B"), 1u);
    EXPECT_FALSE(TXml::GetBoolean(racine, u"C"));
    EXPECT_EQ(TXml::GetString(racine, u"D"), u"");
    EXPECT_EQ(TXml::GetString(racine, u"E"), u"a & b");
    EXPECT_EQ(TXml::GetString(racine, u"F"), u"R&D");
    EXPECT_EQ(TXml::GetGenreEspace(racine, u"G"), std::nullopt);
    EXPECT_EQ(TXml::GetGenreEspace(racine, u"H"), HttpEspace_Enseignants);
}

TEST(XmlDonnee, UnArticleEstNommeParSonIdentEtSonGenre) {
    PlanningDEssai planning;
    planning.Xi<TXiRessource>().SetDernierIdent(39);
    const Cardinal curie = planning.AjouterRessource(Professeur, u"Curie");
    const TXmlDonnee xml(*planning.Base);
    EXPECT_EQ(xml.Ressource.ArticleToString(curie, {}, 3), u"[$#N#40/3/$]");
    EXPECT_EQ(xml.Ressource.ArticleToString(curie, u"C", SansGenre, 5, u"x"), u"[$#L#C#N#40//5/#?#x$]");

    TXmlUtilitaireDonnee document(
        uR"(<R><A N="40" E="4"/><A N="41" E="1"/><A N="40" E="1"/><B N="40" G="1"/>)"
        uR"(<C N="-4294967256"><D N="-7"/></C><E N="-7"/></R>)");
    TNoeudXml racine = document.GetRacine();
    EXPECT_EQ(xml.Ressource.CreerNoeud(racine, u"A", curie), racine.Enfant(u"A"));
    EXPECT_EQ(xml.Ressource.GetListeNumeroNoeud(racine, u"A", {XmlEtatNoeud_Creation}), TableauCardinal{curie});
    EXPECT_EQ(xml.RessourceInternet.GetNumeroEtGenre(racine, u"A"),
              (TypeRessourceInternet{curie, RessourceInternetEnseignants}));
    EXPECT_EQ(xml.RessourceInternet.GetNumeroEtGenre(racine, u"B"), std::nullopt);  // a teacher sent as a diploma
    EXPECT_EQ(xml.Ressource.GetNumeroNoeud(racine, u"C"), 0u);                      // 40, but for its sign
    EXPECT_TRUE(xml.Ressource.RemplacerNumerosVirtuelsDeNumeroDeNoeud(racine, curie, racine, u"E"));
    EXPECT_EQ(xml.Ressource.GetNumero(racine.Enfant(u"C"), u"D"), curie);
}
