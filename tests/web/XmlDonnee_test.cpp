#include "web/xml/XmlDonnee.h"

#include <gtest/gtest.h>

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
