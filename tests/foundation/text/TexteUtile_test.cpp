#include <gtest/gtest.h>

#include "Dossier.h"
#include "foundation/text/EntitesSgml.h"
#include "foundation/text/FluxTexte.h"
#include "foundation/text/SautsDeLigne.h"
#include "platform/Erreurs.h"
#include "platform/text/Texte.h"

namespace {

TEST(FluxTexte, LaMarqueDecideDeLEncodage) {
    struct {
        Octets Contenu;
        Encodage ParDefaut, Effectif;
        VueChaine Texte;
    } cas[] = {
        {{0xEF, 0xBB, 0xBF, 0xC3, 0xA9}, Encodage::Ansi, Encodage::Utf8, u"é"},
        {{0xC3, 0xA9}, Encodage::Ansi, Encodage::Ansi, u"Ã©"},
        {{0xFF, 0xFE, 0xE9, 0x00}, Encodage::Utf8, Encodage::Utf16, u"é"},
        {{0xFE, 0xFF, 0x00, 0xE9}, Encodage::Utf8, Encodage::Utf16GrosBoutiste, u"é"},
        {{}, Encodage::Utf8, Encodage::Ansi, u""},  // the encoding stays as given
    };
    for (auto& c : cas) {
        TFluxMemoireTexte flux(c.Contenu);
        Chaine texte = u"avant";
        Encodage effectif = Encodage::Ansi;
        EXPECT_EQ(flux.LireContenu(texte, c.ParDefaut, &effectif), Integer(c.Contenu.size()));
        EXPECT_EQ(texte, c.Texte);
        EXPECT_EQ(effectif, c.Effectif);
    }
}

TEST(FluxTexte, EcrireRemplaceTout) {
    DossierDEssai dossier;
    TFichierTexte fichier(u"t.txt", ModeOuverture::Creation);
    Chaine texte;
    for (Encodage encodage : {Encodage::Utf8, Encodage::Ansi, Encodage::Utf16, Encodage::Utf16GrosBoutiste}) {
        fichier.EcrireContenu(u"un texte plus long", encodage);
        EXPECT_EQ(fichier.EcrireContenu(u"é", encodage), encodage == Encodage::Utf8   ? 5
                                                         : encodage == Encodage::Ansi ? 1
                                                                                      : 4);
        fichier.LireContenu(texte, Encodage::Ansi);
        EXPECT_EQ(texte, u"é");
    }
    EXPECT_EQ(fichier.EcrireContenu(u"", Encodage::Utf8), 0);
    EXPECT_EQ(fichier.Taille(), 0);
}

TEST(EntitesSgml, NomsEtCodes) {
    TEntitesXml xml;
    EXPECT_EQ(xml.RemplacerNomsEntitesParCodes(u"a &lt; b &#65; c"), u"a &#60; b &#65; c");
    EXPECT_EQ(xml.RemplacerCodesEntitesParNoms(u"&#38;&#233;&"), u"&amp;&#233;&");
    EXPECT_EQ(xml.EntiteDuCaractere(u'\''), u"&apos;");
    EXPECT_EQ(TEntitesSgml().EntiteDuCaractere(u'\''), u"&#39;");
    xml.SetVal(233, u"&eacute;");
    EXPECT_EQ(xml.EntiteDuCaractere(u'é'), u"&eacute;");

    struct {
        VueChaine Texte, Message;
    } fautes[] = {
        {u"a & b", u"Une entité n'est pas terminée dans la chaîne 'a & b' à la position 3"},
        {u"&#1114112;", u"L'entité '&#1114112;' est invalide, chaîne '&#1114112;', position 1"},
        {u"&#;", u"L'entité '&#;' est invalide, chaîne '&#;', position 1"},
        {u"&nbsp;", u"L'entité '&nbsp;' est inconnue"},
    };
    for (auto& f : fautes) {
        try {
            DecoderEntites(f.Texte, xml);
            ADD_FAILURE() << EnUtf8(f.Texte);
        } catch (const EConvertError& e) {
            EXPECT_EQ(e.Message(), f.Message);
        }
    }
}

TEST(EntitesSgml, Decoder) {
    TEntitesXml xml;
    EXPECT_EQ(DecoderEntites(u"&lt;b&gt; &amp;amp;", xml), u"<b> &amp;");
    EXPECT_EQ(DecoderEntites(u"&#233;&#xe9;&#X41;", xml), u"ééA");
    EXPECT_EQ(DecoderEntites(u"&lt;&#233;&#x26;&#65;", xml, true), u"&lt;é&amp;&#65;");
}

TEST(EntitesSgml, Encoder) {
    EXPECT_EQ(EchapperHtml(u"<a b=\"c\">&lt;'"), u"&lt;a b=\"c\"&gt;&amp;lt;'");
    EXPECT_EQ(EchapperHtml(u"\"", true), u"&quot;");
    TEntitesXml xml;
    VueChaine texte = u"é ? 日日 😀";
    EXPECT_EQ(RemplacerCaracteresNonEncodables(texte, Encodage::Ansi, xml), u"é ? &#26085;&#26085; &#128512;");
    Chaine ascii = RemplacerCaracteresNonEncodables(texte, Encodage::Ascii, xml);
    EXPECT_EQ(ascii, u"&#233; ? &#26085;&#26085; &#128512;");
    EXPECT_EQ(DecoderEntites(ascii, xml), texte);
}

TEST(SautsDeLigne, AjusterEtCouper) {
    EXPECT_EQ(AjusterSautsDeLigne(u"a\nb\rc\r\n\r\r\n"), u"a\r\nb\r\nc\r\n\r\n\r\n");
    EXPECT_EQ(AjusterSautsDeLigne(u"\r\na\r", StyleSautDeLigne::Lf), u"\na\n");
    EXPECT_EQ(SautsDeLigneEnHtml(u"a\r\nb\nc"), u"a<br>\r\nb\nc");

    struct {
        VueChaine Texte;
        std::size_t Largeur;
        VueChaine Coupe;
    } cas[] = {
        {u"aaa bbb ccc", 5, u"aaa |bbb |ccc"},
        {u"abcdefg", 3, u"abc|def|g"},
        {u"ab cd|efgh", 3, u"ab |cd|efg|h"},
        {u"ab|", 1, u"a|b|"},
        {u"a😀b", 2, u"a|😀|b"},
        {u"😀b", 1, u"😀|b"},
    };
    for (auto& c : cas)
        EXPECT_EQ(CouperLignes(c.Texte, u"|", c.Largeur), c.Coupe);
    EXPECT_EQ(CouperLignes(u"a b", 2), u"a \r\nb");
}

}  // namespace
