/*
 * Writes, reads and searches XML documents through a document and the nodes it hands out. What is
 * written must be accepted by an outside checker and read back to the same bytes. Malformed input
 * must raise EErreurXml with the line to mend, and must leave an empty document behind.
 */
#include "platform/text/Xml.h"

#include <gtest/gtest.h>

#include "Dossier.h"
#include "Xmllint.h"
#include "platform/text/Encodage.h"
#include "platform/text/Texte.h"

namespace {

TEST(Xml, CeQuiEstEcritSeRelit) {
    TDocumentXml document;
    document.Declarer();
    TNoeudXml racine = document.Noeud().AjouterElement(u"a");
    // A parser turns raw line breaks and tabs in an attribute into spaces, so they are written as
    // references. U+0001 has no form in XML and is dropped.
    racine.DefinirAttribut(u"x", u"<\"&'\r\n\t\u0001é");
    // A lone \n, a lone \r and a \r\n are all written as \r\n, which gives three line ends once
    // U+0002 is gone.
    racine.AjouterTexte(u"<&>\n\r\u0002\r\n😀");
    // "]]>" would close the section, so it is spread over two sections.
    racine.AjouterCData(u"]]>");
    // The second argument is the node to insert before, so b ends up ahead of the text. Spaces are
    // put into the comment because "--" is not allowed inside it, nor a dash right before its end.
    racine.AjouterElement(u"b", racine.PremierEnfant()).AjouterCommentaire(u"--");
    std::string xml = document.EnXml();
    EXPECT_EQ(xml,
              "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\r\n"
              "<a x=\"&lt;&quot;&amp;'&#13;&#10;&#09;é\"><b><!--- - --></b>&lt;&amp;&gt;\r\n\r\n\r\n😀"
              "<![CDATA[]]]]><![CDATA[>]]></a>\r\n");

    DossierDEssai dossier;
    RemplacerFichier(u"a.xml", OctetsDe(xml));
    EXPECT_TRUE(XmllintAccepte(u"a.xml"));

    TDocumentXml relu;
    relu.Lire(OctetsDe(xml), BlancsXml::Garder);
    EXPECT_EQ(relu.EnXml(), xml);
    EXPECT_EQ(relu.Racine().Attribut(u"x"), u"<\"&'\r\n\té");
    EXPECT_THROW(racine.AjouterElement(u"b><c"), EErreurXml);
    EXPECT_THROW(TNoeudXml().AjouterElement(u"b"), EAccessViolation);
}

TEST(Xml, UnDocumentMalFormeEstRefuse) {
    TDocumentXml document;
    std::string profond;
    for (int i = 0; i < 100'000; ++i)
        profond += "<a>";
    // This text is well formed, with its 100,000 levels all closed, and is refused for its depth
    // alone.
    std::string ferme = profond;
    for (int i = 0; i < 100'000; ++i)
        ferme += "</a>";
    for (const std::string& xml :
         {std::string(), std::string("texte"), std::string("<a>"), std::string("<a/><b/>"), std::string("<a>\xE9</a>"),
          std::string("<\xE9/>"), std::string("<a b='&#1;'/>"), std::string("<a>&#xFFFE;</a>"),
          std::string("<a N='1' G='0' N='2'/>"), profond, ferme})
        EXPECT_THROW(document.Lire(OctetsDe(xml)), EErreurXml) << xml.substr(0, 20);
    EXPECT_FALSE(document.Noeud().PremierEnfant());

    // Whoever has to mend it is told where.
    struct {
        std::string_view Xml, Message;
    } fautes[] = {
        {"<a>\n<!-- <z> -->\n<b><i/>1<b>\n<c d='e'>2</c>\n</a>",
         "<b>, à la ligne 3, n'est pas fermé (constaté à la ligne 5)"},
        {"<a>\n<b>1</b>\n", "<a>, à la ligne 1, n'est pas fermé"},
        {"<a>\n<b 1</b>\n</a>", "mal formé, à la ligne 2"},
        {"<a>\n<b/>\n<!-- \xE9t\xE9 --></a>", "refusé, à la ligne 3"},
        {"<a/>\n<b/>", "refusé, à la ligne 2"},
    };
    // Looks for a fragment of the message, so the wording around it may change. Reading without an
    // exception is a failure too.
    auto verifierMessage = [&](VueOctets AXml, std::string_view AMessage) {
        try {
            document.Lire(AXml);
            ADD_FAILURE() << TexteDe(AXml);
        } catch (const EErreurXml& e) {
            EXPECT_NE(EnUtf8(e.Message()).find(AMessage), std::string::npos) << EnUtf8(e.Message());
        }
    };
    for (const auto& faute : fautes)
        verifierMessage(OctetsDe(faute.Xml), faute.Message);
    // Accented letters and line ends differ in byte length between encodings, but the line
    // reported must stay 3, with or without a byte order mark.
    for (Encodage encodage : {Encodage::Utf8, Encodage::Utf16, Encodage::Utf16GrosBoutiste}) {
        verifierMessage(Encoder(u"\uFEFF<a>\n<!-- éééé -->\n<b c='1' c='2'/>\n\n\n</a>", encodage), "à la ligne 3");
        verifierMessage(Encoder(u"<a>\n<!-- éééé -->\n<b>\n\n\n</a>", encodage), "<b>, à la ligne 3");
    }

    // The external entity is not fetched or expanded; its reference stays in the text as written.
    document.Lire(u"<!DOCTYPE a [<!ENTITY e SYSTEM 'file:///etc/passwd'>]><a>&e;</a>");
    EXPECT_EQ(document.Racine().Texte(), u"&e;");
}

TEST(Xml, Recherche) {
    TDocumentXml document;
    document.Lire(u"<a><b i='1'>x</b> <b i='2'/><c>y<d/></c></a>");
    EXPECT_EQ(document.Noeud().SelectionnerNoeuds(u"//b").size(), 2u);
    TNoeudXml attribut = document.Racine().SelectionnerNoeud(u"b[2]/@i");
    EXPECT_EQ(attribut.Valeur(), u"2");
    // The parent of an attribute is the element that carries it, here the second b.
    EXPECT_EQ(attribut.Parent(), document.Racine().Enfant(u"b").Suivant(u"b"));
    EXPECT_EQ(document.Racine().SelectionnerNoeud(u"b/text()").Valeur(), u"x");
    EXPECT_FALSE(document.Racine().SelectionnerNoeud(u"z"));
    EXPECT_THROW(document.Racine().SelectionnerNoeuds(u"b["), EErreurXml);
    // This is valid XPath, but its result is a number and not a set of nodes. An empty result, as
    // for "z" above, gives an empty node without an exception.
    EXPECT_THROW(document.Racine().SelectionnerNoeuds(u"count(b)"), EErreurXml);
    // c holds an element beside its text, so it has no plain text to give.
    EXPECT_THROW(document.Racine().Enfant(u"c").Texte(), EErreurXml);
}

}  // namespace
