/*
 * Exercises three layers over one XML tree: lookups and creation by node name, helpers that fall
 * back to a default, and a formatter that edits a tree in place while minding its tabs and line
 * ends. The pattern is to parse a small literal, act on its nodes and compare the text written
 * back. The formatter tests share a fixture that owns the document, so blanks have to survive both
 * loading and writing for the comparisons to mean something.
 */
#include "foundation/text/XmlUtilitaire.h"

#include <gtest/gtest.h>

#include "Dossier.h"
#include "Xmllint.h"
#include "foundation/text/XMLFormateur.h"
#include "foundation/text/XMLUtils.h"
#include "platform/text/Texte.h"

namespace {

TEST(XmlUtilitaire, LireDesNoeuds) {
    TXmlUtilitaireDonnee donnee(u"<r><a i='7'>x\ny</a><a i='-7'/><b><c/></b><a i='z'/></r>");
    TNoeudXml racine = donnee.GetRacine();
    EXPECT_EQ(donnee.GetNbrNoeuds(racine, u"a"), 3u);
    EXPECT_EQ(donnee.GetNbrNoeuds(racine, u""), 4u);
    EXPECT_EQ(donnee.GetNbrNoeuds(TNoeudXml(), u""), 0u);

    // Starts with a value so that the failed lookup of A, which differs from a by case alone,
    // shows that the output is overwritten even when nothing is found.
    Chaine texte = u"avant";
    EXPECT_TRUE(donnee.GetNoeudTexte(texte, racine, u"a"));
    // The lone line feed of the source comes back as a carriage return and line feed pair.
    EXPECT_EQ(texte, u"x\r\ny");
    EXPECT_FALSE(donnee.GetNoeudTexte(texte, racine, u"A"));
    EXPECT_EQ(texte, u"");
    // An element that holds another element instead of text is an error, not a missing node.
    EXPECT_THROW(donnee.GetNoeudTexte(texte, racine, u"b"), EErreurXml);
    EXPECT_FALSE(donnee.ExisteContenu(racine.Enfant(u"b"), u"c"));

    std::vector<std::pair<Cardinal, Integer>> lus;
    for (TNoeudXml a = donnee.GetFirst(racine, u"a"); a; a = donnee.GetNext(a, u"a")) {
        // Both numbers start at 1, so a 0 in the result was written by the call and not left over.
        auto& [cardinal, integer] = lus.emplace_back(1, 1);
        EXPECT_TRUE(donnee.GetCardinalAttribut(cardinal, a, u"", u"i"));
        EXPECT_TRUE(donnee.GetIntegerAttribut(integer, a, u"", u"i"));
    }
    // The text -7 is kept as an Integer but becomes 0 as a Cardinal, and z becomes 0 in both. The
    // calls still return true for them.
    EXPECT_EQ(lus, (std::vector<std::pair<Cardinal, Integer>>{{7, 7}, {0, -7}, {0, 0}}));
    Cardinal absent = 1;
    // The result tells whether the node was found: b exists without the attribute, giving true and
    // 0, while z does not exist, giving false.
    EXPECT_TRUE(donnee.GetCardinalAttribut(absent, racine, u"b", u"i"));
    EXPECT_EQ(absent, 0u);
    EXPECT_FALSE(donnee.GetCardinalAttribut(absent, racine, u"z", u"i"));
}

TEST(XmlUtilitaire, UnDocumentSeSauveSousLeNomDeSaRacine) {
    DossierDEssai dossier;
    TXmlUtilitaireDonnee donnee(u"\\absent.xml", true);
    // The file name is taken from the root, so a document without one cannot be saved.
    EXPECT_FALSE(donnee.Sauver(u"\\Journaux\\"));
    TNoeudXml racine = donnee.CreerRacine(u"ancienne");
    // A second root replaces the first, and the saved file takes the name of the new one.
    racine = donnee.CreerRacine(u"Demande");
    donnee.CreerNoeudTexte(racine, u"a", u"<1>\n");
    donnee.CreerNoeudCDATA(racine, u"b", u"<2>");
    EXPECT_TRUE(donnee.AjouterAttribut(racine, u"b", u"n", 3));
    EXPECT_EQ(donnee.NoeudToStr(u"a"), u"<a>&lt;1&gt;\r\n</a>");
    EXPECT_EQ(donnee.NoeudToStr(u"z"), u"");
    donnee.DetruireNoeud(racine, u"a");
    EXPECT_TRUE(donnee.Sauver(u"\\Journaux\\"));
    EXPECT_TRUE(XmllintAccepte(u"\\Journaux\\Demande.xml"));
    EXPECT_EQ(TXmlUtilitaireDonnee(u"\\Journaux\\Demande.xml", false).Str(),
              u"<?xml version=\"1.0\" encoding=\"UTF-8\"?>\r\n<Demande><b n=\"3\"><![CDATA[<2>]]></b></Demande>\r\n");
}

TEST(XMLUtils, LeDefautRemplaceUnNoeudAbsentSeulement) {
    TDocumentXml document;
    document.Lire(u"<r><a>5</a><b/><c>x</c></r>");
    TNoeudXml racine = document.Racine();
    EXPECT_EQ(TexteNoeudOuDefaut(racine, u"b", u"defaut"), u"");
    EXPECT_EQ(TexteNoeudOuDefaut(racine, u"z", u"defaut"), u"defaut");
    EXPECT_EQ(EntierNoeudOuDefaut(racine, u"a", 9), 5);
    // The integer helper also falls back when the node exists but its text is not a number, unlike
    // the text helper, which returns what an existing node holds.
    EXPECT_EQ(EntierNoeudOuDefaut(racine, u"c", 9), 9);
    CreerElement(racine, u"n", -4);
    CreerElement(racine, u"v", u"");
    EXPECT_EQ(racine.EnXml(), "<r><a>5</a><b/><c>x</c><n>-4</n><v/></r>");
}

// In these texts a line end is shown as "|" and a tab as "~".
class XMLFormateurTest : public testing::Test {
protected:
    TNoeudXml Lire(VueChaine AXml) {
        // Blanks have to be kept here, since the formatter works on the text nodes that hold tabs
        // and line ends.
        FDocument.Lire(Remplacer(Remplacer(AXml, u"|", u"\r\n"), u"~", u"\t"), BlancsXml::Garder);
        return FDocument.Racine();
    }
    Chaine Ecrit() const {
        Chaine xml = Remplacer(Remplacer(DeUtf8(FDocument.EnXml()), u"\r\n", u"|"), u"\t", u"~");
        // Drops the line end after the root element, which the replacement above has already
        // reduced to one character.
        return xml.substr(0, xml.size() - 1);
    }

    TDocumentXml FDocument;
};

TEST_F(XMLFormateurTest, Ajouter) {
    TNoeudXml a = Lire(u"<r><a/></r>").Enfant(u"a");
    EXPECT_EQ(TXMLFormateur::Indentation(a), 1);
    // Children of a sit at depth 2, hence two tabs. Both -1 and 99, which lies past the end,
    // append.
    TXMLFormateur::AjouterElement(a, u"x", -1);
    TXMLFormateur::AjouterElement(a, u"y", u"1", 99);
    TXMLFormateur::AjouterElement(a, u"z", TNoeudXml());
    EXPECT_EQ(Ecrit(), u"<r><a>|~~<x/>|~~<y>1</y>|~~<z/>|~</a></r>");
    TXMLFormateur::AjouterElement(a, u"w", 0);
    // Passing a node that is already in the tree moves it: z leaves its place after y and lands
    // before x, while the blanks of its old place remain.
    TXMLFormateur::AjouterElement(a, a.Enfant(u"z"), a.Enfant(u"x"));
    EXPECT_EQ(Ecrit(), u"<r><a><w/>|~~|~~<z/>|~~<x/>|~~<y>1</y>|~~|~</a></r>");
}

TEST_F(XMLFormateurTest, Commentaires) {
    TNoeudXml racine = Lire(u"<r>|~<a/>|</r>");
    // XML forbids a double hyphen inside a comment, so a--b is written a==b. The title is padded
    // to the stars: 8 characters plus 61 spaces make 69.
    TXMLFormateur::AjouterCommentaireTitre(racine, u"a--b", racine.Enfant(u"a"));
    Chaine ligne(69, u'*');
    EXPECT_EQ(Ecrit(), u"<r>|~<!--" + ligne + u"-->|~<!--  a==b  " + Chaine(61, u' ') + u"-->|~<!--" + ligne +
                           u"-->|~<a/>|</r>");
}

TEST_F(XMLFormateurTest, AjouterXML) {
    TNoeudXml racine = Lire(u"<r/>");
    TXMLFormateur::AjouterXML(racine, u"<a i='1'><b/></a><c/>");
    EXPECT_EQ(Ecrit(), u"<r>|~<a i=\"1\"><b/></a>|~<c/>|</r>");
    // The fragment must be well formed by itself, so closing an element it did not open is
    // refused.
    EXPECT_THROW(TXMLFormateur::AjouterXML(racine, u"</root><root>"), EErreurXml);
}

TEST_F(XMLFormateurTest, SupprimerAvecSaLigneEtSonCommentaire) {
    // A comment touching x from the left goes with it, as in the sixth case, but stays when a line
    // end separates them, as in the fifth. In the fourth, the comment on the line after x goes
    // too.
    struct {
        VueChaine Avant, Apres;
    } cas[] = {
        {u"<r>|~<a/>|~<x/>|</r>", u"<r>|~<a/>|</r>"},
        {u"<r>|~<x/>|~<a/>|</r>", u"<r>|~<a/>|</r>"},
        {u"<r>|~<a/>|~<x/></r>", u"<r>|~<a/>|</r>"},
        {u"<r><x/>|~<!--x-->|~<a/>|</r>", u"<r>|~<a/>|</r>"},
        {u"<r><a/><!--x-->|~<x/></r>", u"<r><a/><!--x-->|</r>"},
        {u"<r><a/><!--x--><x/></r>", u"<r><a/></r>"},
        {u"<r><x/></r>", u"<r/>"},
    };
    for (auto& c : cas) {
        TXMLFormateur::SupprimerElement(Lire(c.Avant).Enfant(u"x"));
        EXPECT_EQ(Ecrit(), c.Apres) << EnUtf8(c.Avant);
    }
    // Comments that are neighbours of each other.
    TXMLFormateur::SupprimerElement(Lire(u"<r><!--1--><!--2--></r>").PremierEnfant());
    EXPECT_EQ(Ecrit(), u"<r/>");
}

TEST_F(XMLFormateurTest, Trier) {
    TNoeudXml racine = Lire(u"<r>|~<e k='b'/>|~<e k='A'/>|~<!--c-->|~<e k='c'/>|~<e k='a'/>|</r>");
    EXPECT_TRUE(TXMLFormateur::TrierNoeudsFils(racine, u"k"));
    std::string cles;
    for (TNoeudXml e : racine.SelectionnerNoeuds(u"e"))
        cles += EnUtf8(*e.Attribut(u"k"));
    EXPECT_EQ(cles, "Aabc");
    // The result says whether the order changed, so sorting a sorted list returns false.
    EXPECT_FALSE(TXMLFormateur::TrierNoeudsFils(racine, u"k"));
}

}  // namespace
