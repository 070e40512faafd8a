/*
 * Checks the property tree by itself, then its passage through XML, then the text form of sets.
 * Values are stored under dotted paths, variables are linked to those paths in either direction,
 * and the XML writer and reader turn the tree into nested elements and back. The XML tests share a
 * fixture whose document supplies the node that is read or filled. The set test needs none of this
 * and works on plain text.
 */
#include "serialisation/options/SauvegardeurXML.h"

#include <gtest/gtest.h>

#include "Dossier.h"
#include "Xmllint.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"
#include "serialisation/values/EncodageSetOf.h"

ENUMERATION(TypeCouleurEssai, CE_Rouge, CE_Verte, CE_Bleue)

namespace {

// Lists the leaves in the tree's own order, with a space after each path. An empty subtree has no
// leaf and so leaves no mark here.
Chaine Chemins(const TProprietes& AProps) {
    Chaine chemins;
    for (const auto& [PathProp, ValeurProp] : AProps.Feuilles())
        chemins += PathProp + u' ';
    return chemins;
}

TEST(Proprietes, LesCheminsFontDesArbres) {
    TProprietes props;
    props.Ajouter(u"a.b.c", 1);
    props.Ajouter(u"Port", 80);
    // Names are compared without regard to case, and the intermediate node a.b exists although
    // just a.b.c was added.
    EXPECT_TRUE(props.ProprieteExiste(u"A.B"));
    // Adding refuses a name that is taken, while Affecter replaces the value. The first spelling,
    // "Port", is the one that stays.
    EXPECT_THROW(props.Ajouter(u"port", 81), EListError);
    props.Affecter(u"port", 81);
    props.Ajouter(u"été", true);
    props.Ajouter(u"Z", true);
    props.Ajouter(u"vide", TProprietes());
    // The order ignores case and accents: été falls between a and Port, and Z comes last. The
    // empty subtree "vide" is not listed.
    EXPECT_EQ(Chemins(props), u"a.b.c été Port Z ");
    EXPECT_EQ(props.Get(u"PORT", 0), 81);
    EXPECT_EQ(props.Get(u"absent", 5), 5);
    // The default value also sets the type asked for. A property that exists with another type
    // raises an error instead of giving the default.
    EXPECT_THROW(props.Get(u"port", true), EExceptionProprieteTypeMismatch);

    // Port holds a number, so nothing can lie beneath it. Adding and searching raise an error,
    // while the existence test and the removal answer false.
    EXPECT_THROW(props.Ajouter(u"Port.x", 1), EExceptionProprietePathInvalide);
    EXPECT_THROW(props.Chercher(u"Port.x"), EExceptionProprietePathInvalide);
    EXPECT_FALSE(props.ProprieteExiste(u"Port.x"));
    EXPECT_FALSE(props.Supprimer(u"Port.x"));
    // All three paths contain an empty name. The last has 100,000 dots, so a long path must end in
    // the same error as a short one.
    for (const Chaine& faux : {Chaine(u".a"), Chaine(u"a..b"), u"x" + Chaine(100'000, u'.')})
        EXPECT_THROW(props.Affecter(faux, 1), EExceptionProprietePathInvalide);
    EXPECT_THROW(props.GetAvecException(u"absent"), EExceptionProprieteInexistante);
    EXPECT_THROW(props.GetPropNumero(5), EExceptionProprieteInexistante);

    // The copy is independent: a.b.c is removed from the original first and can still be removed
    // from the copy.
    TProprietes copie = props;
    // Without the second argument the emptied parent a.b stays. With true, the parents left empty
    // go too, up to a.
    EXPECT_TRUE(props.Supprimer(u"a.b.c"));
    EXPECT_TRUE(props.ProprieteExiste(u"a.b"));
    EXPECT_TRUE(copie.Supprimer(u"a.b.c", true));
    EXPECT_FALSE(copie.ProprieteExiste(u"a"));
    copie.Ajouter(u"d.e", 2);
    // Detaching hands the subtree over and takes it out of the tree, so a second call finds
    // nothing.
    EXPECT_EQ(copie.DetacherSousPropriete(u"d")->Get(u"e", 0), 2);
    EXPECT_FALSE(copie.DetacherSousPropriete(u"d"));
}

TEST(Proprietes, LierDesVariables) {
    struct Options {
        Integer Entier = 0;
        Double Reel = 0;
        Chaine Texte;
        Boolean Actif = false;
        TypeCouleurEssai Couleur = CE_Rouge;
        Ensemble<TypeCouleurEssai> Couleurs;
        std::vector<Integer> Entiers;
        TableauChaine Textes;
    };
    // One list of links serves both directions, so a variable is read under the very name it was
    // written with.
    auto lier = [](TProprietes& AProps, Options& AOptions, TypeSensLiaison AMode) {
        AProps.Lier(u"entier", AOptions.Entier, AMode);
        AProps.Lier(u"reel", AOptions.Reel, AMode);
        AProps.Lier(u"texte", AOptions.Texte, AMode);
        AProps.Lier(u"actif", AOptions.Actif, AMode);
        AProps.Lier(u"couleur", AOptions.Couleur, AMode);
        AProps.Lier(u"couleurs", AOptions.Couleurs, AMode);
        AProps.Lier(u"liste.entiers", AOptions.Entiers, AMode);
        AProps.Lier(u"liste.textes", AOptions.Textes, AMode);
    };
    // Twelve integers and the texts b, a would show a list that came back in text order, such as
    // 1, 10, 11, 2.
    Options ecrites{
        -5, 0.1, u"é", true, CE_Bleue, {CE_Verte, CE_Bleue}, {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12}, {u"b", u"a"}};
    Options lues;
    TProprietes props;
    lier(props, ecrites, sEcrire);
    lier(props, lues, sLire);
    EXPECT_EQ(std::tie(lues.Entier, lues.Reel, lues.Texte, lues.Actif, lues.Couleur, lues.Couleurs, lues.Entiers,
                       lues.Textes),
              std::tie(ecrites.Entier, ecrites.Reel, ecrites.Texte, ecrites.Actif, ecrites.Couleur, ecrites.Couleurs,
                       ecrites.Entiers, ecrites.Textes));
    // Reals that differ by a hair are equal, but an Integer 1 and a Cardinal 1 are not: the type
    // is part of the value.
    EXPECT_TRUE(TypeValeurProp(0.1) == TypeValeurProp(0.1L + 1e-17L));
    EXPECT_FALSE(TypeValeurProp(1) == TypeValeurProp(Cardinal(1)));

    // What another version of the program has kept.
    props.Affecter(u"couleur", 3);
    // 0x09 is bits 0 and 3. Colours go from 0 to 2, so bit 3 is dropped and CE_Rouge remains.
    props.Affecter(u"couleurs", TypeByteSet{0x09});
    // Set to a colour other than the one read before, so the check below shows that the stored 3,
    // which is no colour, left the variable alone.
    lues.Couleur = CE_Verte;
    lier(props, lues, sLire);
    EXPECT_EQ(lues.Couleur, CE_Verte);
    EXPECT_EQ(lues.Couleurs, Ensemble<TypeCouleurEssai>{CE_Rouge});
    // A value of the wrong type is passed over as well when linking, where Get would raise an
    // error.
    props.Affecter(u"couleur", true);
    lier(props, lues, sLire);
    EXPECT_EQ(lues.Couleur, CE_Verte);
}

class SauvegardeurXML : public testing::Test {
protected:
    TNoeudXml Lire(VueChaine AXml) {
        // Blanks are kept because a String made of two spaces must come back unchanged. Every call
        // reads into the same document, whose root the test then uses.
        FDocument.Lire(AXml, BlancsXml::Garder);
        return FDocument.Racine();
    }
    TDocumentXml FDocument;
};

TEST_F(SauvegardeurXML, LaFormeDesFichiers) {
    // Added in reverse order on purpose: the file comes out sorted by name. A dotted path becomes
    // nested Proprietes elements, and true is written as -1.
    TProprietes props;
    props.Ajouter(u"trace.actif", false);
    props.Ajouter(u"resultatbase.profondeurpileappels", -1);
    props.Ajouter(u"reseau.TaillePaquetsFlux", Cardinal(64));
    props.Ajouter(u"debug", true);
    TSauvegardeurXML::EcrireXML(props, Lire(u"<Options/>"));
    EXPECT_EQ(FDocument.Racine().EnXml(),
              "<Options>\r\n"
              "\t<Boolean nom=\"debug\" val=\"-1\"/>\r\n"
              "\t<Proprietes nom=\"reseau\">\r\n"
              "\t\t<Cardinal nom=\"TaillePaquetsFlux\" val=\"64\"/>\r\n"
              "\t</Proprietes>\r\n"
              "\t<Proprietes nom=\"resultatbase\">\r\n"
              "\t\t<Integer nom=\"profondeurpileappels\" val=\"-1\"/>\r\n"
              "\t</Proprietes>\r\n"
              "\t<Proprietes nom=\"trace\">\r\n"
              "\t\t<Boolean nom=\"actif\" val=\"0\"/>\r\n"
              "\t</Proprietes>\r\n"
              "</Options>");
}

TEST_F(SauvegardeurXML, ToutesLesValeursReviennent) {
    // Bytes are written in order as two hex digits each: 82 holds elements 1 and 7, and 80 in byte
    // 31 holds element 255.
    TypeByteSet ensemble = {};
    ensemble[0] = 0x82;
    ensemble[31] = 0x80;
    TProprietes props, relues;
    props.Ajouter(u"a", Int64(1) << 40);
    props.Ajouter(u"b", 1.5L);
    props.Ajouter(u"c", TDateTime(EncoderDate(2026, 9, 1) + 0.25));
    props.Ajouter(u"d", ensemble);
    props.Ajouter(u"e", TypeByteSet{});
    props.Ajouter(u"f", Octets{0xAB, 0x01});
    props.Ajouter(u"g", Octets());
    props.Ajouter(u"h", u"");
    // An XML parser turns a raw carriage return in text into a line feed, so this value comes back
    // whole only if the writer escapes it.
    props.Ajouter(u"i", u" \r\n<é> ");
    props.Ajouter(u"j", u"  ");
    TSauvegardeurXML::EcrireXML(props, Lire(u"<Options/>"));
    std::string xml = FDocument.EnXml();
    EXPECT_NE(xml.find("<Blob nom=\"f\">AB01</Blob>\r\n\t<Blob nom=\"g\"/>"), std::string::npos) << xml;
    EXPECT_NE(xml.find("<Set nom=\"d\">82000000000000000000000000000000000000000000000000000000000000"
                       "80</Set>"),
              std::string::npos);
    DossierDEssai dossier;
    RemplacerFichier(u"options.xml", OctetsDe(xml));
    // xmllint judges the file independently of the reader used just below, which could share a
    // mistake with the writer.
    EXPECT_TRUE(XmllintAccepte(u"options.xml"));
    TSauvegardeurXML::LireXML(relues, Lire(DeUtf8(xml)));
    // The loop walks the original properties, so an extra one in the tree read back would show in
    // this count alone.
    ASSERT_EQ(relues.NbProprietes(), props.NbProprietes());
    for (const auto& [PathProp, ValeurProp] : props.Feuilles())
        EXPECT_TRUE(relues.GetAvecException(PathProp) == *ValeurProp) << EnUtf8(PathProp);
}

TEST_F(SauvegardeurXML, LectureDeFichiersFaitsALaMain) {
    TProprietes props;
    TSauvegardeurXML::LireXML(props, Lire(u"<o>\n  <Boolean nom='a' val='1'/>\n  <Boolean nom='b' val='tRUE'/>"
                                          u"<Cardinal nom='c.d' val='4294967297'/><Blob nom='e'>ab0C</Blob>"
                                          u"<!-- f --><Proprietes nom='f'><!-- g --></Proprietes></o>"));
    EXPECT_TRUE(props.Get(u"a", false) && props.Get(u"b", false));
    // 4294967297 is 2^32 + 1. A Cardinal keeps the low 32 bits, which leaves 1.
    EXPECT_EQ(props.Get(u"c.d", Cardinal(0)), 1u);
    EXPECT_EQ(props.Get(u"e", Octets()), Octets({0xAB, 0x0C}));

    EXPECT_THROW(TSauvegardeurXML::LireXML(props, Lire(u"<o><Integer nom='a' val='1'/><Autre/></o>")),
                 EExceptionSauvegardeurXML);
    // What was read before the unknown element stays: a is now the Integer 1 and no longer the
    // Boolean of the first file.
    EXPECT_EQ(props.Get(u"a", 0), 1);
    // A missing val, a word that is no Boolean and an odd number of hex digits all count as
    // conversion errors.
    for (VueChaine faux :
         {u"<o><Integer nom='a'/></o>", u"<o><Boolean nom='a' val='oui'/></o>", u"<o><Blob nom='a'>ABC</Blob></o>"})
        EXPECT_THROW(TSauvegardeurXML::LireXML(props, Lire(faux)), EConvertError) << EnUtf8(faux);
    EXPECT_THROW(TSauvegardeurXML::LireXML(props, Lire(u"<o><String nom='a'/><String nom='A'/></o>")), EListError);
}

TEST_F(SauvegardeurXML, MettreAJour) {
    TProprietes reference, inconnues;
    reference.Ajouter(u"a.b", 1);
    reference.Ajouter(u"c", 1);
    VueChaine xml = u"<o><Proprietes nom='a'><Integer nom='b' val='2'/></Proprietes><Integer nom='d' val='3'/></o>";
    // The reference decides what is known. a.b takes the file's value, c is absent from the file
    // and stays, and d goes to the unknown properties without touching the reference.
    TSauvegardeurXML::MettreAJourXML(reference, Lire(xml), &inconnues);
    EXPECT_EQ(reference.Get(u"a.b", 0), 2);
    EXPECT_EQ(Chemins(reference), u"a.b c ");
    EXPECT_EQ(Chemins(inconnues), u"d ");
    // Known properties leave no empty parent behind in the tree of unknown ones.
    EXPECT_FALSE(inconnues.ProprieteExiste(u"a"));
}

TEST(EncodageSetOf, AllerEtRetour) {
    // Ensemble is what the decoded set looks like when encoded again, also after a failure:
    // elements read before the error stay, so "[7,256]" leaves 7. Neighbours are joined, 4,5
    // giving 4..5, and a reversed range is correct but empty.
    struct {
        VueChaine Texte;
        bool Correct;
        VueChaine Ensemble;
    } cas[] = {
        {u"[]", true, u"[]"},         {u" [ 1, 3 .. 5 ,9] ", true, u"[1,3..5,9]"},
        {u"[4,5]", true, u"[4..5]"},  {u"[0..255]", true, u"[0..255]"},
        {u"[5..3]", true, u"[]"},     {u"[1,,2]", false, u"[1]"},
        {u"[1..2..3]", false, u"[]"}, {u"[x]", false, u"[]"},
        {u"[7,256]", false, u"[7]"},  {u"1,2", false, u"[]"},
    };
    for (auto& c : cas) {
        // Starts with elements 0 to 7 so that a decoder that forgot to clear the set would be
        // seen.
        TypeByteSet ensemble = {0xFF};
        EXPECT_EQ(TEncodageSetOf::DecoderChaineEnSetOf(c.Texte, ensemble), c.Correct) << EnUtf8(c.Texte);
        EXPECT_EQ(TEncodageSetOf::EncoderSetOfEnCHaine(ensemble), c.Ensemble) << EnUtf8(c.Texte);
    }
}

}  // namespace
