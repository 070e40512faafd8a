#include <gtest/gtest.h>

#include "foundation/values/Mathematique.h"
#include "objects/values/Type_SemaineEtPlace.h"
#include "platform/Erreurs.h"
#include "platform/time/Dates.h"

namespace {

class SemaineEtPlace : public testing::Test {
protected:
    SemaineEtPlace() { FLibelles.GenererLibelles(0, u"8h"); }

    static std::pair<Integer, Integer> Lire(const TypeSemaineEtPlace& APosition) {
        return {APosition.Semaine, APosition.Place};
    }

    TypeGrilleTemps FGrille{.PremiereDate = EncoderDate(2024, 9, 2)};
    TLibellesHeure FLibelles{[this] { return FGrille; }};
    TFactoryTypeSemaineEtPlace FFabrique{FLibelles};
};

TEST_F(SemaineEtPlace, AvancerEtReculer) {
    TypeSemaineEtPlace position = FFabrique.GetSemaineEtPlace(3, 119);
    position.IncPlace();
    EXPECT_EQ(position, FFabrique.GetSemaineEtPlace(4, 0));
    position.DecPlace(121);
    EXPECT_EQ(position, FFabrique.GetSemaineEtPlace(2, 119));
    EXPECT_LT(position, FFabrique.GetSemaineEtPlace(3, 0));
    FGrille.JoursOuvres = TJoursOuvres::DepuisBits(0);
    EXPECT_THROW(position.IncPlace(), EZeroDivide);
}

TEST_F(SemaineEtPlace, DepuisUneDate) {
    struct Cas {
        TDateTime Date;
        std::pair<Integer, Integer> Attendu;
    };
    for (const Cas& cas : {Cas{EncoderDate(2024, 9, 2), {1, 0}},
                           {EncoderDate(2024, 9, 2) + 0.99, {1, 0}},
                           {EncoderDate(2024, 9, 14) + 0.5, {2, 100}},
                           {EncoderDate(2024, 9, 15), {2, 120}},
                           {EncoderDate(2024, 9, 2) + 400, {52, 120}},
                           {EncoderDate(2024, 7, 1), {1, 0}}})
        EXPECT_EQ(Lire(FFabrique.GetSemaineEtPlace(cas.Date)), cas.Attendu);
    FGrille.JoursOuvres = {2, 5};
    EXPECT_EQ(Lire(FFabrique.GetSemaineEtPlace(EncoderDate(2024, 9, 6))), std::pair(1, 20));
}

TEST_F(SemaineEtPlace, EnDate) {
    TypeSemaineEtPlace position = FFabrique.GetSemaineEtPlace(2, 41);
    EXPECT_EQ(position.ToDateTime(H_Debut), EncoderDate(2024, 9, 11) + EncoderHeure(8, 30));
    EXPECT_EQ(position.ToString(true), u"le 11/09 à 8h30");
    EXPECT_EQ(position.ToString(false), u"11/09 8h30");
    FLibelles.DecalerLibelles(H_Debut, 1, u"");
    EXPECT_EQ(position.ToDateTime(H_Debut), EncoderDate(2024, 9, 11));
}

TEST_F(SemaineEtPlace, Intervalles) {
    auto intervalle = [&](auto... A) { return FFabrique.GetIntervalSemaineEtPlace(A...); };
    auto lundi = intervalle(1, 0, 1, 19), mardi = intervalle(1, 20, 1, 39), jours = intervalle(1, 10, 2, 5);
    EXPECT_EQ(lundi.DureeEnPlaces(), 20);
    EXPECT_EQ(jours.DureeEnPlaces(), 116);
    EXPECT_TRUE(TypeIntervalSemaineEtPlace::AreContiguous(lundi, mardi));
    EXPECT_TRUE(TypeIntervalSemaineEtPlace::AreContiguous(mardi, lundi));
    EXPECT_FALSE(TypeIntervalSemaineEtPlace::AreContiguous(lundi, jours));
    EXPECT_TRUE(TypeIntervalSemaineEtPlace::AreContiguous(intervalle(2, 0, 2, 0), intervalle(1, 119, 1, 119)));
    EXPECT_FALSE(TypeIntervalSemaineEtPlace::AreContiguous(intervalle(52, 0, 52, 119), intervalle(1, 0, 1, 5)));
    EXPECT_FALSE(TypeIntervalSemaineEtPlace::Intersects(lundi, mardi));
    EXPECT_TRUE(TypeIntervalSemaineEtPlace::Intersects(lundi, jours));
    EXPECT_EQ(TypeIntervalSemaineEtPlace::GetIntersection(lundi, jours), intervalle(1, 10, 1, 19));
    EXPECT_TRUE(jours.FullyContains(mardi));
    EXPECT_FALSE(jours.FullyContains(lundi));
}

TEST_F(SemaineEtPlace, TextesDIntervalles) {
    auto jour = FFabrique.GetIntervalSemaineEtPlace(3, 0, 3, 19),
         jours = FFabrique.GetIntervalSemaineEtPlace(3, 0, 3, 20);
    EXPECT_EQ(jour.ToString(true, false, true), u"Lun. 16/09 de 8h00 à 18h00");
    EXPECT_EQ(jours.ToString(true, false, true), u"Du Lun. 16/09 à 8h00 au Mar.  17/09 à 8h30");
    EXPECT_EQ(jour.ToString(true, false, false), u"Le 16/09 de 8h00 à 18h00");
    EXPECT_EQ(jour.ToString(false, true, false), u"du 16/09 à 8h00 au 16/09 à 18h00");
}

}  // namespace
