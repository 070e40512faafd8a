/*
 * Checks date arithmetic for a school year that starts on a given Monday: week numbers counted
 * from that day or by the calendar, months ranked from it, and the texts made from or read as
 * dates. Tables of cases sit on the edges where the rules switch, such as the turn of a year or a
 * week split between two months. Several expectations depend on the language settings, and the
 * parsing of short dates on the current year, for which the clock is stopped.
 */
#include "foundation/values/Calendrier.h"

#include <gtest/gtest.h>

#include <cmath>

#include "platform/Erreurs.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"
#include "platform/time/Horloge.h"

namespace {

using Calendrier = TMethodesCalendrier;
const TDateTime Rentree = EncoderDate(2012, 9, 3);  // a Monday

TEST(Calendrier, SemainesDepuisLaPremiereDate) {
    struct {
        double Decalage;
        Integer Semaine, Jour;
    } cas[] = {{0, 1, 0}, {6.99, 1, 6}, {7, 2, 0}, {-1, 0, 6}, {-7, 0, 0}, {-8, -1, 6}, {364, 53, 0}};
    for (auto& c : cas) {
        // The quarter day on the first date must be ignored: otherwise offset 0 would fall in the
        // week before.
        auto [semaine, jour] = Calendrier::DateEnSemaineEtJour(Rentree + c.Decalage, Rentree + 0.25);
        EXPECT_EQ(semaine, c.Semaine) << c.Decalage;
        EXPECT_EQ(jour, c.Jour) << c.Decalage;
        EXPECT_EQ(Calendrier::NumeroSemaine(Rentree + c.Decalage, Rentree, false), c.Semaine);
    }
    constexpr double infini = std::numeric_limits<double>::infinity();
    // Values that are no real date have to land outside the weeks of a year: minus infinity below,
    // NaN above.
    EXPECT_LT(Calendrier::NumeroSemaine(-infini, Rentree, false), 0);
    EXPECT_GT(Calendrier::NumeroSemaine(std::nan(""), Rentree, false), 52);
}

TEST(Calendrier, SemainesDesCalendriers) {
    struct {
        TDateTime Date;
        Integer Semaine;
    } cas[] = {
        {EncoderDate(2012, 1, 1), 52},   {EncoderDate(2012, 12, 31), 1}, {EncoderDate(2010, 1, 3), 53},
        {EncoderDate(2008, 12, 28), 52}, {EncoderDate(2008, 12, 29), 1}, {EncoderDate(2020, 12, 31), 53},
        {EncoderDate(2013, 1, 7), 2},
    };
    for (auto& c : cas)
        EXPECT_EQ(Calendrier::NumeroSemaine(c.Date, Rentree, true), c.Semaine) << c.Date;
    // Week 18 starts 17 * 7 = 119 days after 3 September 2012, on 31 December, which is calendar
    // week 1.
    EXPECT_EQ(Calendrier::NumeroSemaineEnChaine(18, Rentree, true), u"1");
    EXPECT_EQ(Calendrier::NumeroSemaineEnChaine(18, Rentree, false), u"18");
}

TEST(Calendrier, JoursLesPlusProches) {
    for (int jour = -3; jour <= 3; ++jour) {
        // The half day must not count: at offset 3 it would make the following Monday nearer.
        EXPECT_EQ(Calendrier::LundiLePlusProche(Rentree + jour + 0.5), Rentree) << jour;
        EXPECT_EQ(Calendrier::PremierJourSemaineLePlusProche(2, Rentree + jour), Rentree) << jour;
        // The number names the first day of the week, with Sunday as 1. A week starting on day 3,
        // Tuesday, ends on Monday.
        EXPECT_EQ(Calendrier::DernierJourSemaineLePlusProche(3, Rentree + jour), Rentree) << jour;
    }
    // The school year switches on 1 August. The expected days are the Mondays nearest 2 September:
    // 30 August in 2010, when it was a Thursday, and 5 September in 2011, when it was a Friday.
    EXPECT_EQ(Calendrier::PremierJourAnneeScolaireParDefaut(EncoderDate(2013, 7, 31)), Rentree);
    EXPECT_EQ(Calendrier::PremierJourAnneeScolaireParDefaut(EncoderDate(2013, 8, 1)), EncoderDate(2013, 9, 2));
    EXPECT_EQ(Calendrier::PremierJourAnneeScolaireParDefaut(EncoderDate(2010, 10, 1)), EncoderDate(2010, 8, 30));
    EXPECT_EQ(Calendrier::PremierJourAnneeScolaireParDefaut(EncoderDate(2011, 10, 1)), EncoderDate(2011, 9, 5));
    // A July date already gives 2013-2014: the text uses the year of the date without the August
    // switch.
    EXPECT_EQ(Calendrier::StrAnneeScolaire(EncoderDate(2013, 7, 1)), u"2013-2014");
}

TEST(Calendrier, MoisDUneAnneeQuiCommenceAuMilieuDUnMois) {
    // The first rank starts on day 3, and rank 13 holds the two days of September 2013 left before
    // the anniversary. For October, days 28 and 58 give weeks 28 / 7 + 1 = 5 and 58 / 7 + 1 = 9.
    struct {
        Integer Rang, Annee, Mois, PremierJour, DernierJour, SemaineDebut, SemaineFin;
    } cas[] = {
        {1, 2012, 9, 3, 30, 1, 4},
        {2, 2012, 10, 1, 31, 5, 9},
        {5, 2013, 1, 1, 31, 18, 22},
        {13, 2013, 9, 1, 2, 52, 53},
    };
    for (auto& c : cas) {
        auto mois = Calendrier::AnalyserMois(c.Rang, Rentree);
        EXPECT_EQ(mois.Annee, c.Annee) << c.Rang;
        EXPECT_EQ(mois.Mois, c.Mois) << c.Rang;
        EXPECT_EQ(mois.PremierJour, c.PremierJour) << c.Rang;
        EXPECT_EQ(mois.DernierJour, c.DernierJour) << c.Rang;
        auto semaines = Calendrier::CalculerSemainesDuMoisNumero(c.Rang, Rentree, false);
        EXPECT_EQ(semaines.Debut, c.SemaineDebut) << c.Rang;
        EXPECT_EQ(semaines.Fin, c.SemaineFin) << c.Rang;
    }
    // The flag limits the end to week 52, where the table above has 53.
    EXPECT_EQ(Calendrier::CalculerSemainesDuMoisNumero(13, Rentree, true).Fin, 52);
    EXPECT_EQ(Calendrier::PremierJourDuMois(Rentree, 5, false), EncoderDate(2013, 1, 1));
    // 1 January 2013 is a Tuesday, and the flag moves the result back to the Monday of its week.
    EXPECT_EQ(Calendrier::PremierJourDuMois(Rentree, 5, true), EncoderDate(2012, 12, 31));
}

// Each week belongs to one month, and the months' weeks follow each other without gap.
TEST(Calendrier, ChaqueSemaineAUnMois) {
    for (TDateTime premiere : {Rentree, TDateTime(EncoderDate(2010, 8, 30)), TDateTime(EncoderDate(2014, 9, 1))}) {
        // Zero for both makes the first month found count as a change, which must then start at
        // week 1.
        Integer finPrecedente = 0, mois = 0;
        for (Integer semaine = 1; semaine <= 52; ++semaine) {
            auto trouve = Calendrier::CalculerSemainesEtMoisPourLaSemaineNumero(semaine, premiere);
            EXPECT_LE(trouve.Semaines.Debut, semaine) << premiere;
            EXPECT_GE(trouve.Semaines.Fin, semaine) << premiere;
            if (trouve.NumeroMois != mois) {
                EXPECT_EQ(trouve.Semaines.Debut, finPrecedente + 1) << premiere << " " << semaine;
                mois = trouve.NumeroMois;
            }
            finPrecedente = trouve.Semaines.Fin;
        }
        EXPECT_EQ(finPrecedente, 52);
    }
    // 28 January to 3 February, then 29 April to 5 May.
    EXPECT_EQ(Calendrier::CalculerSemainesEtMoisPourLaSemaineNumero(22, Rentree).Mois, 1);
    // The month with more days takes the week: January has four days of the first one, May five of
    // this one. Counting from September as 1, May is number 9.
    auto mai = Calendrier::CalculerSemainesEtMoisPourLaSemaineNumero(35, Rentree);
    EXPECT_EQ(mai.Mois, 5);
    EXPECT_EQ(mai.NumeroMois, 9);
}

TEST(Calendrier, TextesDansLaLangue) {
    EXPECT_EQ(Calendrier::StrNumeroMoisEnFrancais(2, true, true), u"Février");
    EXPECT_EQ(Calendrier::StrNumeroMoisEnFrancais(2, false, false), u"févr.");
    EXPECT_EQ(Calendrier::JourSemaineToStr(1, true), u"dimanche");
    EXPECT_EQ(Calendrier::JourSemaineToStr(7, false), u"sam.");
    EXPECT_EQ(Calendrier::PlusXSemainesEnChaine(Rentree, 1), u"10/09/2012");
    Chaine date = u"12 03 2013";
    Calendrier::ConvertirLeMoisEnFrancais(date, true, false);
    EXPECT_EQ(date, u"12 mars 2013");
    // The month is now a word, so the second conversion finds no number to replace.
    EXPECT_THROW(Calendrier::ConvertirLeMoisEnFrancais(date, true, false), EConvertError);
}

TEST(Calendrier, UneDateSeLitDansLaFormeCourte) {
    HorlogeArretee horloge(EncoderDate(2026, 3, 1));
    struct {
        VueChaine Texte;
        TDateTime Date;
    } cas[] = {
        {u"3/9/2012", Rentree},
        {u" 03/09/12 ", Rentree},
        {u"29/2/76", EncoderDate(1976, 2, 29)},
        {u"1/1/75", EncoderDate(2075, 1, 1)},
        {u"14/7", EncoderDate(2026, 7, 14)},
        {u"29/2", -1},
        {u"31/02/2013", -1},
        {u"2012-09-03", -1},
        {u"3/9/2012/1", -1},
        {u"$3/9/2012", -1},
        {u"3//2012", -1},
        {u"", -1},
    };
    for (auto& c : cas)
        EXPECT_EQ(Calendrier::ChaineEnDate(c.Texte), c.Date) << EnUtf8(c.Texte);
}

}  // namespace
