#include "serialisation/values/MethodesDomaine.h"

#include <gtest/gtest.h>

#include "platform/text/Texte.h"
#include "platform/time/Dates.h"

namespace {

using M = TMethodesDomaine;
const TDateTime Rentree = EncoderDate(2012, 9, 3);  // a Monday

TypeDomaine De(VueChaine ATexte) {
    TypeDomaine domaine;
    EXPECT_TRUE(domaine.FromString(ATexte)) << EnUtf8(ATexte);
    return domaine;
}

TEST(MethodesDomaine, Quinzaines) {
    struct {
        TypeDomaine Domaine;
        Cardinal Debut, Fin;
        bool EstEnQuinzaine;
        VueChaine Rempli;
    } cas[] = {
        {{3, 5, 7, 10, 11}, 3, 7, true, u"[3..7,10..11]"},
        {{3, 5, 6}, 3, 3, false, u"[3,5..6]"},
        {{3, 4, 6}, 3, 4, false, u"[3..4,6]"},
        {{1, 3, 5, 10}, 1, 5, true, u"[1..5,10]"},
        {{1, 2, 10, 12, 50, 52}, 1, 2, false, u"[1..2,10..12,50..52]"},
        {{52, 54}, 52, 52, false, u"[52]"},
        {{}, 0, 0, false, u"[]"},
    };
    for (auto& c : cas) {
        auto [debut, fin, estEnQuinzaine] = M::EstEnQuinzaine(c.Domaine);
        EXPECT_EQ(debut, c.Debut) << EnUtf8(c.Rempli);
        EXPECT_EQ(fin, c.Fin) << EnUtf8(c.Rempli);
        EXPECT_EQ(estEnQuinzaine, c.EstEnQuinzaine) << EnUtf8(c.Rempli);
        M::RemplirLesSemainesEnQuinzaine(c.Domaine);
        EXPECT_EQ(c.Domaine.ToString(), c.Rempli);
    }
}

TEST(MethodesDomaine, SuitesEtRangs) {
    EXPECT_TRUE(M::EstContinu({4, 5, 6}));
    EXPECT_FALSE(M::EstContinu({4, 6}));
    EXPECT_FALSE(M::EstContinu({}));
    TypeDomaine domaine{4, 9};
    M::RendreContinu(domaine);
    EXPECT_EQ(domaine, De(u"[4..9]"));
    M::InverserLesSemaines(domaine, {9, 10});
    EXPECT_EQ(domaine, De(u"[4..8,10]"));

    EXPECT_EQ(M::RangSemaine(5, {1, 3, 5}), 3u);
    EXPECT_EQ(M::RangSemaine(4, {1, 3, 5}), 2u);
    EXPECT_EQ(M::PremieresSemaines({2, 4, 6, 8}, 2), (TypeDomaine{2, 4}));
    EXPECT_EQ(M::PremieresSemaines({2, 4}, 0), TypeDomaine());
    EXPECT_EQ(M::PremieresSemaines({2, 4}, 9), (TypeDomaine{2, 4}));
    EXPECT_TRUE(M::PlusTardQue({1, 9}, {2, 3}) && !M::PlusTardQue({9}, {9}));

    EXPECT_EQ(M::Etendre(1, 2, {5, 6, 20}), De(u"[4..8,19..22]"));
    EXPECT_EQ(M::Etendre(3, 3, {2, 51}), De(u"[1..5,48..52]"));
    EXPECT_EQ(M::Etendre(0, 3, {5, 7}), De(u"[5..8]"));
    EXPECT_EQ(M::Etendre(-2, 0, {5}), TypeDomaine{7});

    TypeIntegerParSemaine valeurs;
    valeurs[1] = 10;
    valeurs[2] = 11;
    valeurs[52] = 12;
    EXPECT_EQ(TMethodesIntegerParSemaine::DomaineDepassantSeuil(valeurs, 10, {1, 2}), TypeDomaine{2});
}

TEST(MethodesDomaine, DepuisDesDates) {
    struct {
        double Decalage;
        bool Remplit, Comprise;
        VueChaine Domaine;
    } cas[] = {
        {-1, true, true, u"[]"},      {0, true, false, u"[]"},    {0, true, true, u"[1]"},
        {14, true, false, u"[1..2]"}, {14, false, false, u"[3]"}, {400, true, false, u"[1..52]"},
        {400, false, true, u"[]"},
    };
    for (auto& c : cas)
        EXPECT_EQ(M::CreerDepuisDate(Rentree + c.Decalage, Rentree, c.Remplit, c.Comprise).ToString(), c.Domaine)
            << c.Decalage;
    EXPECT_EQ(M::CreerDepuisDates(Rentree + 20, Rentree + 7, Rentree), De(u"[2..3]"));
    EXPECT_EQ(M::CreerDepuisDates(Rentree - 1, Rentree + 7, Rentree), TypeDomaine());
    EXPECT_EQ(M::SemainesDuMois(13, Rentree), TypeDomaine{52});
    EXPECT_EQ(M::SemainesDuMois(14, Rentree), TypeDomaine());

    EXPECT_EQ(M::TypeDomaineMensuelToCardinal({1, 13}), 4097u);
    EXPECT_EQ(M::CardinalToTypeDomaineMensuel(0xFFFF'F001), (TypeDomaineMensuel{1, 13}));
}

TEST(MethodesDomaine, TextesDeSemaines) {
    struct {
        VueChaine Texte;
        bool Calendaire;
        VueChaine Domaine;
    } cas[] = {
        {u" [1..3, 5 ]", false, u"[1..3,5]"},
        {u"[5..5]", false, u"[5]"},
        {u"[52..2]", false, u"[1..2,52]"},
        {u"[50..2,53,99]", false, u"[1..2,50..52]"},
        {u"[0..3]", false, u"[]"},
        {u"[1,a]", false, u"[]"},
        {u"(1,2)", false, u"[]"},
        {u"[1]2]", false, u"[]"},
        {u"[36,52..2,35]", true, u"[1,17..19,52]"},
        {u"[53]", true, u"[]"},
    };
    for (auto& c : cas)
        EXPECT_EQ(M::CreerDepuisStrDomaine(c.Texte, c.Calendaire, Rentree).ToString(), c.Domaine) << EnUtf8(c.Texte);

    // What is written is read again, also when the first date is no Monday or the year has 53 weeks.
    for (TDateTime premiere : {Rentree, TDateTime(Rentree + 2), TDateTime(EncoderDate(2020, 8, 31))}) {
        for (TypeDomaine domaine : {DomaineAnnee, TypeDomaine{1, 17, 18, 19, 52}})
            EXPECT_EQ(M::CreerDepuisStrDomaine(M::ToStrDomaine(domaine, true, premiere), true, premiere), domaine);
    }
    EXPECT_EQ(M::ToStrDomaine({1, 2, 18}, true, Rentree), u"[36..37,1]");
    EXPECT_EQ(M::ToStrSemaineDomaine({3}, Rentree, false), u"semaine 3");
    EXPECT_EQ(M::ToStrSemaineDomaine({3, 7}, Rentree, true), u"semaine 38 - 42");

    Chaine drapeaux = M::ToStringWithoutBracket({1, 52});
    EXPECT_EQ(drapeaux, u'1' + Chaine(50, u'0') + u'1');
    EXPECT_EQ(M::CreerDepuisString(drapeaux + u"11"), (TypeDomaine{1, 52}));
    EXPECT_EQ(M::CreerDepuisString(drapeaux.substr(1)), TypeDomaine());
    const Byte ensemble[] = {0x07, 0x80};
    EXPECT_EQ(M::TraceDebug(ensemble, 200), u"[1..2,15]");
}

TEST(MethodesDomaine, TextesDeDates) {
    struct {
        VueChaine Domaine, Format;
        Integer JourDebut, JourFin;
        VueChaine Texte;
    } cas[] = {
        {u"[2..3]", u"duau dd mmmm yyyy", 0, 4, u"du 10 au 21 septembre 2012"},
        {u"[2..8]", u"DuAu dd mmmm yyyy", 0, 4, u"du 10 septembre au 26 octobre 2012"},
        {u"[2..20]", u"duau d mmmm yyyy", 0, 4, u"du 10 septembre 2012 au 18 janvier 2013"},
        {u"[2..3]", u"duau dd mm yyyy", 0, 4, u"du 10/09/2012 au 21/09/2012"},
        {u"[2..3]", u"au jjj dd mmm", 0, 4, u"lun. 10 sept. au ven. 21 sept."},
        {u"[2..3]", u"entreleddmmmfyy", 0, 4, u"entre le 10 sept. et le 21 sept."},
        {u"[2..20]", u"entrele dd mmm fyy", 0, 4, u"entre le 10 sept. 12 et le 18 janv. 13"},
        {u"[2..3]", u"tiret dd mmmm yyyy", 0, 4, u"10 septembre 2012 - 21 septembre 2012"},
        {u"[2..3]", u"dd mm", 0, 4, u"10/09 21/09"},
        {u"[2]", u"duau jjjj d mmmm", 1, 1, u"le mardi 11 septembre"},
        {u"[2]", u"au dd mm fyy", 1, 1, u"11/09"},
        // Brought back between the limits.
        {u"[1..52]", u"au dd mm yy", -5, 9, u"03/09/12 au 02/09/13"},
        {u"[]", u"au dd mm", 0, 4, u"?"},
    };
    M::TypeDates dates{0, 0, Rentree + 0.5, Rentree, EncoderDate(2013, 9, 2)};
    for (auto& c : cas) {
        dates.JourDebut = c.JourDebut;
        dates.JourFin = c.JourFin;
        EXPECT_EQ(EnUtf8(M::ToStrDate(De(c.Domaine), c.Format, dates)), EnUtf8(c.Texte));
    }

    dates.JourDebut = 0;
    dates.JourFin = 4;
    EXPECT_EQ(M::ToStrDates({1, 3, 4}, u"au d mm", dates, u"-"), u"3/09 au 7/09 - 17/09 au 28/09");
    EXPECT_EQ(M::ToStrDates({1, 3}, u"tiret d mm", dates, u""), u"3/09 - 7/09 17/09 - 21/09");
    EXPECT_EQ(M::ToStrDates({}, u"au d mm", dates, u"-"), u"");
    EXPECT_EQ(M::ToStrDatePremiereSemaine({3, 9}, 2, u"le d mmmm", Rentree, Rentree), u"le 19 septembre");
    EXPECT_EQ(M::ToStrDatePremiereSemaine({}, 2, u"le d mmmm", Rentree, Rentree), u"?");
}

}  // namespace
