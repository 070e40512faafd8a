#include <gtest/gtest.h>

#include "foundation/product/InformationApplicationSy.h"

namespace {

TEST(TypeVersion, SeCompareParSesNumeros) {
    TypeVersion croissantes[] = {{{}}, {{9, 2}}, {{10, 0}, u"B"}, {{10, 0, 1}, u"A"}, {{10, 1}}};
    for (std::size_t i = 1; i < std::size(croissantes); ++i)
        EXPECT_LT(croissantes[i - 1], croissantes[i]);
    EXPECT_EQ((TypeVersion{{10, 0}, u"A"}), (TypeVersion{{10, 0}, u"B"}));
}

TEST(TypeVersion, SEcritEtSeCoupe) {
    TypeVersion version = {{10, 0, 1}, u"SYLVARO"};
    EXPECT_EQ(version.EnChaine(u"."), u"10.0.1");
    EXPECT_EQ(version.EnChaine(u"-", 1), u"0-1");
    EXPECT_EQ(version.EnChaine(u".", 3), u"");
    EXPECT_EQ(version.Couper(1).EnChaine(u"."), u"10");
    EXPECT_EQ(version.Couper(5).EnChaine(u"."), u"10.0.1.0.0");
    EXPECT_EQ(version.Couper(5).NomApplication, u"SYLVARO");
}

TEST(InformationApplication, LeServeurWeb) {
    Ref<IInformationApplication> identite =
        Creer<TInformationApplicationSy>(u"DIREVIRI", GenreApplication::PublicationWeb);
    EXPECT_EQ(identite->GetLibelleEdition(), u"SYLVARO.net");
    EXPECT_EQ(identite->GetNomEtMillesime(), u"SYLVARO 2012");
    EXPECT_EQ(identite->GetVersionApplication().EnChaine(u"."), u"10.0.5.3");

    struct {
        std::size_t Nombre;
        OptionsTexteVersion Options;
        VueChaine Attendu;
    } cas[] = {
        {4, {}, u"SYLVARO 2012 - 0.5.3"},
        {1, {}, u"SYLVARO 2012"},
        {4, {OTV_AvecEdition}, u"SYLVARO.net 2012 - 0.5.3"},
        {4, {OTV_SansNom}, u" 2012 - 0.5.3"},
        {0, {OTV_SansNom}, u""},
        {0, {OTV_AvecEdition}, u"SYLVARO.net"},
    };
    for (auto& c : cas)
        EXPECT_EQ(identite->TexteVersionApplication(c.Nombre, c.Options), c.Attendu);

    TypeVersion ancienne = {{3, 2, 1}};
    EXPECT_EQ(identite->TexteVersion(ancienne, 1), u"SYLVARO 3.2");
    EXPECT_EQ(identite->TexteVersionEdition(ancienne, 3, GenreApplication::Client, {OTV_AvecEdition}),
              u"Client SYLVARO 3.2.1");
}

}  // namespace
