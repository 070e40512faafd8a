#include "objects/values/Times.h"

#include <gtest/gtest.h>

#include "foundation/values/Mathematique.h"
#include "platform/Erreurs.h"
#include "platform/time/Dates.h"

namespace {

TEST(Times, MinutesEtCentiemes) {
    constexpr Integer lePlusBas = std::numeric_limits<Integer>::min();
    for (auto [centiemes, minutes] : {std::pair{-150, -90}, {2, 1}, {98, 59}, {830, 498}, {0, 0}}) {
        EXPECT_EQ(TCustomTime::CentihourToMinute(centiemes), minutes);
        EXPECT_EQ(TCustomTime::MinuteToCentihour(minutes), centiemes);
    }
    EXPECT_EQ(TCustomTime::CentihourToMinute(lePlusBas), -1'288'490'189);
    EXPECT_EQ(TCustomTime::MinuteToHour(90), 1.5);
}

TEST(Times, DatesEtMinutes) {
    EXPECT_EQ(TCustomTime::EncoderHeures(24, 0), 1);
    EXPECT_EQ(TCustomTime::MinutesEnDateTime(90), EncoderHeure(1, 30));
    EXPECT_THROW(TCustomTime::EncoderHeures(8, 60), EConvertError);
    EXPECT_THROW(TCustomTime::MinutesEnDateTime(-1), EConvertError);

    TDateTime lundi = EncoderDate(2024, 9, 2);
    EXPECT_EQ(TCustomTime::DateTimeEnMinutes(lundi + EncoderHeure(23, 59, 59)), 1439);
    // No sum of fractions may lose a minute.
    for (Integer minutes = 0; minutes < 1440; ++minutes) {
        TDateTime date = lundi + TCustomTime::MinutesEnDateTime(minutes);
        EXPECT_EQ(TCustomTime::DifferenceDateTime(date, lundi - 2), minutes + 2880);
        EXPECT_EQ(TCustomTime::DifferenceDateTime(lundi - 2, date), minutes + 2880);
    }
}

TEST(Times, TextesDHeures) {
    struct Cas {
        Integer Minutes;
        VueChaine Texte;
    };
    for (const Cas& cas : {Cas{90, u"1h30"}, {-5, u"-0h05"}, {0, u"0h00"}, {6000, u"100h00"}}) {
        EXPECT_EQ(TCustomTime::MinuteToString(cas.Minutes), cas.Texte);
        EXPECT_EQ(TCustomTime::StringToMinute(cas.Texte), cas.Minutes);
    }
    for (const Cas& cas : {Cas{510, u"8.30"}, {30, u"h30"}, {45, u"45"}, {555, u"8h75"}, {-45, u" - 45"}})
        EXPECT_EQ(TCustomTime::StringToMinute(cas.Texte), cas.Minutes);
    for (VueChaine texte : {u"", u"8h", u"huit", u"99999999h00", u"8h3x"})
        EXPECT_THROW(TCustomTime::StringToMinute(texte), EConvertError);
}

TEST(Times, TextesEnCentiemes) {
    struct Cas {
        Integer Centiemes;
        VueChaine Texte, Minimal;
    };
    for (const Cas& cas : {Cas{850, u"8,50", u"8,5"},
                           {800, u"8,00", u"8"},
                           {805, u"8,05", u"8,05"},
                           {-50, u"-0,50", u"-0,5"},
                           {0, u"0,00", u"0"},
                           {10'000, u"100,00", u"100"}}) {
        EXPECT_EQ(TCustomTime::CentihourToString(cas.Centiemes, false), cas.Texte);
        EXPECT_EQ(TCustomTime::CentihourToString(cas.Centiemes, true), cas.Minimal);
        EXPECT_EQ(TCustomTime::StringToCentihour(cas.Texte), cas.Centiemes);
        // Without a separator the text is a number of hundredths.
        EXPECT_EQ(TCustomTime::StringToCentihour(cas.Minimal),
                  cas.Centiemes % 100 ? cas.Centiemes : cas.Centiemes / 100);
    }
    EXPECT_EQ(TCustomTime::HeureEnChaine(830, false), u"8h18");
    EXPECT_EQ(TCustomTime::HeureEnChaine(-830, false, true, u':'), u"-8:18");
    EXPECT_EQ(TCustomTime::HeureEnChaine(830, true), u"8,30");
    EXPECT_EQ(TCustomTime::HeureEnChaine(830, false, false), u"818");
    EXPECT_EQ(TCustomTime::DureeEnChaineSelonFormat(498, false, true), u"8,30");
}

TEST(Times, ValideTime) {
    struct Cas {
        Chaine Saisie, Complete;
    };
    for (const Cas& cas : {Cas{u"08h30", u"08h30"}, {u"8 h 5", u" 8h05"}, {u"23H  ", u"23H00"}, {u"  h30", u" 0h30"}}) {
        Chaine heure = cas.Saisie;
        EXPECT_TRUE(TCustomTime::ValideTime(heure));
        EXPECT_EQ(heure, cas.Complete);
    }
    for (Chaine heure : {u"25h00", u"30h00", u"08:30", u"  h  ", u"08h60", u"ab h0", u"8h30", u""}) {
        Chaine saisie = heure;
        EXPECT_FALSE(TCustomTime::ValideTime(heure));
        EXPECT_EQ(heure, saisie);
    }
    Chaine blanche = u"  h  ";
    EXPECT_TRUE(TCustomTime::EmptyTime(blanche));
    EXPECT_TRUE(blanche.empty());
    EXPECT_FALSE(TCustomTime::EmptyTime(blanche));
}

TEST(Times, TempsEnChaine) {
    struct Cas {
        Int64 Secondes;
        VueChaine Texte;
        TypeOptionsTemps Options = {};
    };
    for (const Cas& cas : {Cas{30, u"0h00"},
                           {31, u"0h01"},
                           {5430, u"1h30"},
                           {5431, u"1h31"},
                           {3599, u"1h00"},
                           {-1800, u"-0h30"},
                           {5400, u"1,50", {.EnCentiemes = true}},
                           {5400, u"1h30mn00s", {.AvecMn = true}},
                           {5400, u"01:30", {.Remplissage = u"0", .CaracHeure = u':'}},
                           {36'000, u"10h00", {.Remplissage = u"0"}},
                           {3'600'000, u"01 000h00", {.Remplissage = u"0", .AvecSepMilliers = true}},
                           {-3'600'000'000, u"-1 000 000h00", {.AvecSepMilliers = true}}})
        EXPECT_EQ(TCustomTime::TempsEnChaine(cas.Secondes, cas.Options), cas.Texte);
}

TEST(Times, DureePlaceEnChaine) {
    struct Cas {
        Integer PlacesHeure, NbPlaces;
        VueChaine EnHeures, EnCentiemes;
    };
    for (const Cas& cas : {Cas{2, 3000, u"01h30", u"1,50"},
                           {5, 5000, u"01h00", u"1,00"},
                           {8, 12'000, u"01h30", u"1,50"},
                           {10, 25'000, u"02h30", u"2,50"},
                           {4, -3000, u"-00h45", u"-0,75"},
                           {1, 1995, u"02h00", u"1,99"},
                           {1, 1996, u"02h00", u"2,00"},
                           {1, 2'000'000'000, u"2000000h00", u"2000000,00"}}) {
        EXPECT_EQ(TCustomTime::DureePlaceEnChaine(true, cas.PlacesHeure, cas.NbPlaces), cas.EnHeures);
        EXPECT_EQ(TCustomTime::DureePlaceEnChaine(false, cas.PlacesHeure, cas.NbPlaces), cas.EnCentiemes);
    }
    EXPECT_THROW(TCustomTime::DureePlaceEnChaine(true, 0, 1000), EZeroDivide);
}

TEST(Times, FormaterHeure) {
    EXPECT_EQ(TCustomTime::FormaterHeure(3725, FH_HeuresMinutesSecondes, u":"), u"1:02:05");
    EXPECT_EQ(TCustomTime::FormaterHeure(-3725, FH_HeuresMinutes, u"h", {.Heures = u"00"}), u"-01h02");
    EXPECT_EQ(TCustomTime::FormaterHeure(3725, FH_CentiemesHeures, u""), u"1,03");
}

TEST(Times, FormaterNombreMasque) {
    struct Cas {
        VueChaine Masque;
        UInt64 Valeur;
        VueChaine Texte;
    };
    for (const Cas& cas : {Cas{u"0", 123, u"123"},
                           {u"00", 5, u"05"},
                           {u"##0", 7, u"  7"},
                           {u"*", 0, u""},
                           {u"=*0", 1234, u"=1234"},
                           {u"0/00", 1234, u"12/34"},
                           {u"x-[0.]00", 12, u"x12"},
                           {u"x-[0.]00", 512, u"x-5.12"},
                           {u"[a[0]b]0", 3, u"3"},
                           {u"0]0", 3, u"3"},
                           {u"", 42, u"42"}})
        EXPECT_EQ(TCustomTime::FormaterNombreMasque(cas.Masque, cas.Valeur), cas.Texte);
}

}  // namespace
