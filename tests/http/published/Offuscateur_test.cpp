#include <gtest/gtest.h>

#include "http/published/compactor/OffuscateurJavascript.h"
#include "platform/text/Texte.h"

namespace {

TEST(ParseurCodeJs, LesTokens) {
    // The kind's initial, then the token.
    const std::pair<VueChaine, std::string> cas[] = {
        {uR"(a=/x\/y/g;b/c)", R"(Ia S= E/x\/y/ Ig S; Ib S/ Ic )"},
        {u"0x1Fh 1.5e-3 1..x é2$", "N0x1Fh N1.5e-3 N1 S. S. Ix Ié2 S$ "},
        {u"f(a, /[/]'/) / 2; return /* c */ /=/", "If S( Ia S, E/[/]'/ S) S/ N2 S; Ireturn K/* c */ E/=/ "},
        {u"a>>>=b!==c", "Ia O>>> S= Ib O!== Ic "},
        {u"'a\\\\\\'' /*/\n*/// b", "C'a\\\\\\'' K/*/\r\n*/ K// b "},
        {u"a \n\nb 'ouverte", "Ia V V Ib "},
    };
    for (const auto& [texte, attendus] : cas) {
        TParseurCodeJs parseur;
        parseur.SetChaine(texte);
        std::string tokens;
        for (bool lu = parseur.AllerAuDebut(); lu; lu = parseur.Avancer())
            tokens += "?INCKSOEV"[Byte(parseur.GenreToken())] + EnUtf8(parseur.Token()) + ' ';
        EXPECT_EQ(tokens, attendus);
    }
}

TEST(OffuscateurJavascript, ChaqueOption) {
    constexpr TypeOptionsOffuscation Blancs = {TOO_SupprimerCaracteresInutile}, Asserts = {TOO_SupprimerAssert};
    constexpr TypeOptionsOffuscation Tout = TypeOptionsOffuscation::Tout();
    const struct {
        VueChaine Texte;
        TypeOptionsOffuscation Options;
        std::string Attendu;
        Cardinal Maximum = 0;
        TypeLangageOffuscation Langage = TLO_Javascript;
    } cas[] = {
        {u"\n\n\n", Blancs, ""},
        {u"var  a = [ 1,\n  2 ];\nif (a) {\n  b = 'c'\n  d\n}", Blancs, "var a=[ 1,2 ];if(a){b='c'\r\nd}"},
        {u"a; // b\n(c)", Blancs, "a;// b\r\n(c)"},
        {u"a - -b + +c\n++d", Blancs, "a- -b+ +c\r\n++d"},
        {u"a\n/* b */ c", Tout, "a\r\nc"},
        {u"if (a) assert(f(1)); else b.assert(2)", Asserts, "if (a); else b.assert(2)"},
        {u"a; assert(1) b; function assert(c) {} assert", Asserts, "a; ; b; function assert(c) {} assert"},
        {u"assert(1)", Asserts, ""},
        {u"a; assert((1)", Asserts, "a; assert((1)"},
        {u"a;/*[IF DEBUG]*/b;/*[ENDIF DEBUG]*/c;", {TOO_SupprimerZoneDEBUG}, "a;c;"},
        {u"a=1;b=2;c=3;", {}, "a=1;b=2;\r\nc=3;", 10},
        {u"a\n/*[IF DEBUG]*/b;/*[ENDIF DEBUG]*/c", {TOO_SupprimerZoneDEBUG}, "a\r\nc"},
        {u"a && assert(1); o = {assert(v) {}}", Asserts, "a && assert(1); o = {assert(v) {}}"},
        {u"a+/**/+b < !--c", Tout, "a+ +b< !--c"},
        {u"a  =  /b\nc/", Tout, "a  =  /b\nc/"},
        {u"a /* b */.c{d:url(data:e;f/*)}", Tout, "a .c{d:url(data:e;f/*)}", 5, TLO_Css},
        {u"a  =  1; /* ouvert", Tout, "a  =  1; /* ouvert"},
        {u"a { b: url(//c) assert(1) /* d */ }", Tout, "a { b: url(//c) assert(1) }", 0, TLO_Css},
    };
    for (const auto& c : cas)
        EXPECT_EQ(
            EnUtf8(TOffuscateurJavascript(c.Langage, nullptr).OffuscerChaine(c.Texte, u"f", c.Maximum, c.Options)),
            c.Attendu);
}

}  // namespace
