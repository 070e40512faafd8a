#include "objects/values/SupJourOuvre.h"

#include <gtest/gtest.h>

#include "platform/time/Dates.h"

namespace {

TEST(SupJour, Dates) {
    TDateTime dimanche = EncoderDate(2024, 9, 8) + 0.25;
    EXPECT_EQ(TJourSy::DateDuJourSyDeLaMemeSemaineQueDate(1, dimanche), EncoderDate(2024, 9, 2) + 0.25);
    EXPECT_EQ(TJourSy::DateDuJourSyEtDeLaSemaineNumero(6, 52, EncoderDate(2024, 9, 4)), EncoderDate(2025, 8, 30));
}

TEST(SupJour, Noms) {
    EXPECT_EQ(TJourSy::JourToStr(1, true), u"lundi");
    EXPECT_EQ(TJourSy::JourToStr(7, false, false, true), u"Dim.");
    EXPECT_EQ(TJourSy::JourToStr(2, true, true), u"MARDI");
    EXPECT_EQ(TJourSy::JourToStr(0, true) + TJourSy::JourToStr(8, true), u"");
}

TEST(SupJour, DecalerDansLaSemaine) {
    struct Cas {
        TypeJourSy Jour;
        Integer Delta;
        TypeJourSy PremierJour, Attendu;
        Integer Applique;
    };
    for (const Cas& cas : {Cas{3, 2, 1, 5, 2},
                           {5, 9, 1, 7, 2},
                           {5, -9, 1, 1, -4},
                           {2, 0, 1, 2, 0},
                           {5, 9, 3, 2, 4},
                           {1, -9, 3, 3, -5}}) {
        auto decalage = TJourSy::JourSyDecaleDeDeltaJoursMemeSemaine(cas.Jour, cas.Delta, cas.PremierJour);
        EXPECT_EQ(decalage.Jour, cas.Attendu);
        EXPECT_EQ(decalage.DeltaApplique, cas.Applique);
    }
}

TEST(SupJourOuvre, JoursEtColonnes) {
    TJoursOuvres parDefaut;
    EXPECT_EQ(parDefaut.EnBits(), 126);
    EXPECT_EQ(parDefaut.Count(), 6);
    EXPECT_EQ(parDefaut.IJourDansLaGrilleEnIJourSy(5), 6);
    EXPECT_EQ(parDefaut.IJourDansLaGrilleEnIJourSy(6), 1);
    EXPECT_FALSE(parDefaut.EstUnJourOuvre(EncoderDate(2024, 9, 8)));
    EXPECT_FALSE(parDefaut.EstUnJourOuvre(8));

    TJoursOuvres jours{2, 4, 7};
    EXPECT_EQ(TJoursOuvres::DepuisBits(0xF00 | jours.EnBits() | 1), jours);
    EXPECT_EQ(jours.RecupererLePremierJourOuvre(), 2);
    EXPECT_EQ(jours.RecupererLeDernierJourOuvre(), 7);
    EXPECT_EQ(jours.IJourSyEnIJourDansLaGrille(7), 2);
    EXPECT_EQ(jours.IJourSyEnIJourDansLaGrille(2, 4), 2);
    EXPECT_EQ(jours.JoursEnChaine(), u"mardi, jeudi, dimanche");

    TJoursOuvres aucun = TJoursOuvres::DepuisBits(0);
    EXPECT_EQ(aucun.RecupererLePremierJourOuvre(), 1);
    EXPECT_EQ(aucun.RecupererLeDernierJourOuvre(), 1);
}

TEST(SupJourOuvre, PlagesDeJours) {
    auto texte = [](std::optional<TJoursOuvres::TypePlageGrille> APlage) {
        return APlage ? std::to_string(APlage->Debut) + "-" + std::to_string(APlage->Fin) : "";
    };
    TJoursOuvres jours{2, 4, 5};
    struct Cas {
        TypeJourSy Debut, Fin, PremierJour;
        const char* Attendu;
    };
    for (const Cas& cas : {Cas{1, 7, 1, "0-2"},
                           {3, 4, 1, "1-1"},
                           {3, 3, 1, ""},
                           {6, 1, 1, ""},
                           {5, 2, 1, ""},
                           {5, 2, 5, "0-1"},
                           {6, 3, 1, "0-0"}})
        EXPECT_EQ(texte(jours.PlageJoursSyToPlageJoursGrille(cas.Debut, cas.Fin, cas.PremierJour)), cas.Attendu)
            << cas.Debut << " à " << cas.Fin;
    EXPECT_EQ(texte(jours.PlageJoursSyToPlageJoursGrille(0, true, 1)), "");
    EXPECT_EQ(texte(jours.PlageJoursSyToPlageJoursGrille(4, true, 1)), "0-1");
    EXPECT_EQ(texte(jours.PlageJoursSyToPlageJoursGrille(3, false, 1)), "2-2");
    EXPECT_EQ(texte(jours.PlageJoursSyToPlageJoursGrille(99, true, 5)), "0-2");
}

}  // namespace
