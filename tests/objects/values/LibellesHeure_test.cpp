#include "objects/values/LibellesHeure.h"

#include <gmock/gmock.h>

#include "foundation/values/Mathematique.h"
#include "platform/Erreurs.h"
#include "platform/text/Format.h"
#include "platform/time/Dates.h"

namespace {

using testing::ElementsAre;

TEST(GrilleTemps, ParDefaut) {
    TypeGrilleTemps grille{.PremiereDate = EncoderDate(2024, 9, 2)};
    EXPECT_EQ(grille.NbPlacesGrille(), 120);
    EXPECT_EQ(grille.NbPlacesParHeure(), 2);
    EXPECT_EQ(grille.JourDeLaPlace(119), 6);
    EXPECT_EQ(grille.DerniereDate(), EncoderDate(2025, 8, 30));
}

TEST(GrilleTemps, CommencantLeMardi) {
    TypeGrilleTemps grille{.PlacesParJour = 10, .JoursOuvres = {2, 3, 5}};
    EXPECT_EQ(grille.JourDeLaPlace(0), 2);
    EXPECT_EQ(grille.JourDeLaPlace(29), 5);
    grille.PlacesParJour = grille.HeuresParJour = 0;
    EXPECT_THROW(grille.JourDeLaPlace(0), EZeroDivide);
    EXPECT_THROW(grille.NbPlacesParHeure(), EZeroDivide);
}

class LibellesHeure : public testing::Test {
protected:
    std::string Horaires(TypePositionPlage APosition, std::initializer_list<Integer> APlaces) {
        std::string texte;
        for (Integer place : APlaces)
            texte += EnUtf8(FLibelles.GetHoraire(APosition, place)) + " ";
        return texte;
    }

    TypeGrilleTemps FGrille;
    TLibellesHeure FLibelles{[this] { return FGrille; }};
};

TEST_F(LibellesHeure, Generer) {
    FLibelles.GenererLibelles(0, u"8h");
    EXPECT_EQ(Horaires(H_Debut, {0, 1, 19, 20, 21}), "08h00 08h30 17h30 18h00  ");
    EXPECT_EQ(Horaires(H_Fin, {0, 19}), "08h30 18h00 ");
    EXPECT_TRUE(FLibelles.GetVisible(VisibleEcranZod, H_Debut, 2));
    EXPECT_FALSE(FLibelles.GetVisible(VisibleImpressionPlanning, H_Fin, 2));
    EXPECT_THAT(FLibelles.PlacesVisibles(VisibleEcranPlanning), ElementsAre(0, 2, 4, 6, 8, 10, 12, 14, 16, 18));

    // Eight places an hour last seven minutes and a half.
    FGrille.PlacesParJour = 144;
    FGrille.HeuresParJour = 18;
    FLibelles.GenererLibelles(8, u"9h15");
    EXPECT_EQ(Horaires(H_Debut, {0, 8, 9, 16, 136, 144}), "08h00 09h15 09h22 10h15 01h15 02h15 ");

    FGrille.HeuresParJour = 200;
    EXPECT_THROW(FLibelles.GenererLibelles(0, u"8h"), EZeroDivide);
    FGrille = {.PlacesParJour = 1000, .HeuresParJour = 100};
    FLibelles.GenererLibelles(144, u"8h");
    EXPECT_THROW(FLibelles.GenererLibelles(-1, u"8h"), ERangeError);
    EXPECT_THROW(FLibelles.GetHoraire(H_Debut, 145), ERangeError);
}

TEST_F(LibellesHeure, Decaler) {
    FLibelles.GenererLibelles(0, u"8h");
    FLibelles.DecalerLibelles(H_Debut, 2, u"9h10");
    EXPECT_EQ(Horaires(H_Debut, {1, 2, 3}), "08h30 09h10 09h40 ");
    EXPECT_EQ(Horaires(H_Fin, {1, 2}), "09h00 09h40 ");
    FLibelles.DecalerLibelles(H_Fin, 1, u"8h50");
    EXPECT_EQ(Horaires(H_Debut, {1, 2}), "08h30 09h00 ");
    EXPECT_EQ(Horaires(H_Fin, {0, 1, 19}), "08h30 08h50 18h00 ");

    FLibelles.DecalerLibelles(H_Debut, 3, u"");
    FLibelles.DecalerLibelles(H_Debut, 5, u"23h45");
    EXPECT_EQ(Horaires(H_Debut, {3, 4, 5, 6}), " 10h00 23h45 00h15 ");
    FLibelles.DecalerLibelles(H_Debut, 3, u"midi et demi");
    FLibelles.DecalerLibelles(H_Debut, 3, u"9h30");
    EXPECT_EQ(Horaires(H_Debut, {3}), "09h30 ");
}

TEST_F(LibellesHeure, AlignerVisibilitesFin) {
    FLibelles.GenererLibelles(0, u"8h");
    FGrille.PlacesParJour = 4;
    FLibelles.AlignerVisibilitesFin();
    for (Integer place = 0; place < 4; ++place)
        EXPECT_EQ(FLibelles.GetVisible(VisibleEcranZod, H_Fin, place), place % 2 == 1);
    FGrille.PlacesParJour = 1;
    FLibelles.AlignerVisibilitesFin();
    EXPECT_TRUE(FLibelles.GetVisible(VisibleImpressionZod, H_Fin, 0));
}

TEST(LibelleHeure, Textes) {
    EXPECT_EQ(ComposerLibelleHeure(23, 75), u"00h15");
    EXPECT_EQ(ComposerLibelleHeure(23, 75, u"0", false), u"24h15");
    EXPECT_EQ(ComposerLibelleHeure(0, -5, u" "), u"23h55");
    EXPECT_EQ(ComposerLibelleHeure(8, 5, u" "), u"8h05");
    struct Cas {
        VueChaine Texte;
        Integer Heures, Minutes;
        bool Valide;
    };
    for (const Cas& cas : {Cas{u"08h30", 8, 30, true},
                           {u" 8h30", 8, 30, true},
                           {u"9h", 9, 0, false},
                           {u"9", 9, 0, false},
                           {u"abc", 0, 0, false},
                           {u"08:30", 8, 30, false},
                           {u"8 H 30", 8, 30, false},
                           {u"8h-9h", 8, 0, false},
                           {u"8:30PM", 0, 0, false},
                           {u"1ère h", 0, 0, false},
                           {u"H1", 0, 0, false},
                           {u"1-2", 0, 0, false}}) {
        auto [heures, minutes] = DecomposerLibelleHeure(cas.Texte);
        EXPECT_EQ(heures, cas.Heures);
        EXPECT_EQ(minutes, cas.Minutes);
        EXPECT_EQ(EstLibelleHeureValide(cas.Texte), cas.Valide);
    }
    DefinirTraducteur([](const TexteTraduisible&) { return Chaine(u"."); });
    for (VueChaine texte : {u"08.30", u"08h30", u"8:30"})
        EXPECT_EQ(DecomposerLibelleHeure(texte).Minutes, 30);
    DefinirTraducteur(nullptr);
}

}  // namespace
