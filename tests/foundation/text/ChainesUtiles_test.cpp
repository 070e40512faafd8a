#include "foundation/text/ChainesUtiles.h"

#include <gtest/gtest.h>

namespace {

TEST(ChainesUtiles, Decouper) {
    struct {
        VueChaine Texte;
        Integer Nombre;
        TableauChaine Attendu;
    } cas[] = {
        {u"a;;b;;c", -1, {u"a", u"b", u"c"}},
        {u"a;;b;;c", 2, {u"a", u"b;;c"}},
        {u"a;;b;;c", 1, {u"a;;b;;c"}},
        {u"a;;b;;c", 0, {}},
        {u"a;;", -1, {u"a", u""}},
        {u"", -1, {u""}},
    };
    for (auto& c : cas)
        EXPECT_EQ(DecouperChaine(c.Texte, u";;", c.Nombre), c.Attendu);
    EXPECT_EQ(DecouperChaine(u"ab", u""), TableauChaine{u"ab"});
    EXPECT_EQ(JoindreChaines(u";;", cas[0].Attendu), cas[0].Texte);
}

TEST(ChainesUtiles, Extraire) {
    VueChaine reste = u"a=b=c";
    EXPECT_EQ(ExtraireJusquASeparateur(reste, u'='), u"a");
    EXPECT_EQ(reste, u"b=c");
    EXPECT_EQ(ExtraireJusquASeparateur(reste, u"=>"), u"b=c");
    EXPECT_EQ(reste, u"");
    EXPECT_EQ(ExtraireJusquASeparateur(reste, u'='), u"");
}

TEST(ChainesUtiles, Nettoyer) {
    Chaine texte = u"  x\t";
    EXPECT_EQ(SupprimerBlancs(texte), 3u);
    EXPECT_EQ(texte, u"x");
    texte = u" \t ";
    EXPECT_EQ(SupprimerBlancs(texte), 3u);
    EXPECT_EQ(texte, u"");

    texte = u"a,b;c,";
    RemplacerCaracteres(texte, u",;", u",,");
    EXPECT_EQ(texte, u"a,,b,,c,,");
    EXPECT_EQ(NomFichierValide(u"Planning été 2012 : salle A/B \u4e2d"), u"Planning_été_2012__salle_AB_");
}

}  // namespace
