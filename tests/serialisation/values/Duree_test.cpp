/*
 * Tests durations counted in days: comparison with a tolerance, whole division, and conversion to
 * and from a readable text. The tolerance carries through the whole type, since it also decides
 * how a quotient is rounded and when a tiny duration is written as 0.
 */
#include "serialisation/values/Duree.h"

#include <gtest/gtest.h>

#include <cmath>

#include "platform/Erreurs.h"
#include "platform/text/Texte.h"
#include "serialisation/types/AttributsType.h"

namespace {

constexpr Integer Max = std::numeric_limits<Integer>::max();
const TypeDuree Infinie(std::numeric_limits<double>::infinity()), Aucune(std::nan(""));

TEST(Duree, ComparaisonAvecTolerance) {
    // The tolerance grows with the values: 1e-7 is ignored beside 1e6, while 1e-11 counts beside
    // 1. Near zero a small fixed gap is still allowed. NaN equals itself and sorts below minus
    // infinity, which gives every value listed here a place in the order.
    struct {
        TypeDuree A, B;
        Integer Resultat;
    } cas[] = {
        {TypeDuree(1), TypeDuree(1 + 1e-13), 0},
        {TypeDuree(1e-13), TypeDuree(-1e-13), 0},
        {TypeDuree(1), TypeDuree(1 + 1e-11), -1},
        {TypeDuree(1e6), TypeDuree(1e6 + 1e-7), 0},
        {Infinie, Infinie, 0},
        {-Infinie, Infinie, -1},
        {TypeDuree(1e300), Infinie, -1},
        {Aucune, Aucune, 0},
        {Aucune, -Infinie, -1},
    };
    for (auto& c : cas) {
        EXPECT_EQ(Attributs_TypeDuree.Comparateur(&c.A, &c.B), c.Resultat) << c.A.FValeur << " " << c.B.FValeur;
        // Swapping the operands must reverse the sign, otherwise a sort could not rely on the
        // order.
        EXPECT_EQ(Attributs_TypeDuree.Comparateur(&c.B, &c.A), -c.Resultat) << c.A.FValeur << " " << c.B.FValeur;
    }
    EXPECT_TRUE(TypeDuree(1) == 1 + 1e-13 && TypeDuree(1) >= 1 + 1e-13 && !(TypeDuree(1) < 1 + 1e-13));
    EXPECT_TRUE(2.0 > TypeDuree(1) && TypeDuree(1) != 2.0);
}

TEST(Duree, Division) {
    // Quotients round down, so -7 / 2 gives -4. In binary 0.3 / 0.1 falls just short of 3 and the
    // tolerance lifts it to 3, but 2.9 stays at 2. A zero divisor or a NaN gives Max, and
    // quotients too large are held at Max or -Max.
    struct {
        double A, B;
        Integer Resultat;
    } cas[] = {
        {7, 2, 3},   {-7, 2, -4},    {0.3, 0.1, 3},    {-0.3, 0.1, -3},        {0.29, 0.1, 2},         {5, 0, Max},
        {0, 0, Max}, {1e12, 1, Max}, {-1e12, 1, -Max}, {std::nan(""), 1, Max}, {5, std::nan(""), Max},
    };
    for (auto& c : cas)
        EXPECT_EQ(TypeDuree(c.A).Div(TypeDuree(c.B)), c.Resultat) << c.A << " / " << c.B;
    EXPECT_EQ(TypeDuree(3) / TypeDuree(2), 1.5);
}

TEST(Duree, Textes) {
    using F = TFormateurDureePourDebogage;
    // 0.3 day is 7.2 hours, hence 7 hours 12 minutes. Each text is also read back, and the
    // comparison with its tolerance absorbs the digits lost in writing.
    struct {
        TypeDuree Duree;
        VueChaine Texte;
    } cas[] = {
        {TypeDuree(1.5), u"1.5 soit 1 jour 12 heures"},
        {TypeDuree(2), u"2 soit 2 jours"},
        {TypeDuree(0.3), u"0.3 soit 7 heures 12 minutes"},
        {TypeDuree(-0.25), u"-0.25 soit-  6 heures"},
        {TypeDuree(61.001 / 86400), u"0.000706030092592593 soit 1 minute 1 seconde 1 milli-seconde"},
        {TypeDuree(0), u"0"},
        {Infinie, u"+ infini"},
        {-Infinie, u"- infini"},
        {Aucune, u"NAN"},
    };
    for (auto& c : cas) {
        EXPECT_EQ(EnUtf8(F::DureeEnChaine(c.Duree)), EnUtf8(c.Texte));
        EXPECT_EQ(F::TryChaineEnDuree(c.Texte), c.Duree) << EnUtf8(c.Texte);
    }
    EXPECT_EQ(F::DureeEnChaine(TypeDuree(1e-13)), u"0");
    // Only the exact spelling NAN is read, and the decimal sign is a point whatever the language
    // of the text.
    for (VueChaine faux : {u"abc", u"nan", u"", u" 1", u"1,5"})
        EXPECT_EQ(F::TryChaineEnDuree(faux), std::nullopt) << EnUtf8(faux);
    // On unreadable text this form returns the given default, TryChaineEnDuree returns nullopt and
    // ChaineEnDuree raises.
    EXPECT_EQ(F::ChaineEnDureeDef(u"abc", TypeDuree(4)), TypeDuree(4));
    try {
        F::ChaineEnDuree(u"abc");
        ADD_FAILURE() << "nothing was raised";
    } catch (const Exception& e) {
        EXPECT_EQ(e.Message(), u"Impossible de convertir en durée la chaîne \"abc\".");
    }
}

}  // namespace
