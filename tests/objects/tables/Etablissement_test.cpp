/*
 * Checks holiday lookup by date and the week ranges a new calendar starts with, both on tables
 * reached through the test planning.
 */
#include <gtest/gtest.h>

#include "objects/PlanningDEssai.h"
#include "objects/tables/establishment/TableSy_Calendrier.h"
#include "objects/tables/establishment/TableSy_JourFerie.h"

namespace {

struct Calendriers : testing::Test, PlanningDEssai {};

TEST_F(Calendriers, UnJourFerieCompteSesDeuxBornes) {
    const TXiJourFerie& feries = Xi<TXiJourFerie>();
    EXPECT_FALSE(feries.EstUnJourFerie(10));
    Ajouter<TXiJourFerie>({.DateDebut = 10, .DateFin = 12});
    Ajouter<TXiJourFerie>({.DateDebut = 20, .DateFin = 40});
    Ajouter<TXiJourFerie>({.DateDebut = 25, .DateFin = 26});

    // Both bounds count, so 10 and 12 are holidays. 30 lies in 20 to 40 but after the nested 25 to
    // 26, so a lookup that stops at the latest start would miss it.
    for (double date : {10., 12., 21., 30.})
        EXPECT_TRUE(feries.EstUnJourFerie(date)) << date;
    for (double date : {9.9, 12.5, 41.})
        EXPECT_FALSE(feries.EstUnJourFerie(date)) << date;
}

TEST_F(Calendriers, UnNouveauADeuxSemestresEtLAnnee) {
    TypeCalendrier calendrier;
    Xi<TXiCalendrier>().ViderContenu(calendrier);
    Chaine periodes;
    for (TypeDomaine semaines : calendrier.Calendrier)
        periodes += semaines.ToString();
    EXPECT_EQ(periodes, u"[1..15][19..33][1..15,19..33][][]");
}

}  // namespace
