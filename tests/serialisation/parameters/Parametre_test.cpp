/*
 * Checks typed parameters from the value outwards: how values of each type compare and when they
 * count as null, then how a parameter is written to bytes, read back, assigned and traced. The
 * per-type rules are called directly through TMethodes, while the later tests go through parameter
 * objects. The byte test writes and reads with one formatter over one stream, so it has to rewind
 * in between.
 */
#include "serialisation/parameters/Parametre.h"

#include <gmock/gmock.h>

#include <cmath>

#include "platform/text/Texte.h"
#include "serialisation/formatters/BinaryFormatter.h"
#include "serialisation/results/Resultat.h"

namespace {

// Compares in both directions, since swapping the values must flip the sign, then once more with 1
// as third argument, which asks for the other order. The type's name goes into the failure text
// because all types share these lines.
template <class T>
void VerifierOrdre(T APremier, T ASecond, Integer AOrdre, Integer AOrdreInverse) {
    EXPECT_EQ(TMethodes<T>::Comparer(APremier, ASecond), AOrdre) << typeid(T).name();
    EXPECT_EQ(TMethodes<T>::Comparer(ASecond, APremier), -AOrdre) << typeid(T).name();
    EXPECT_EQ(TMethodes<T>::Comparer(APremier, ASecond, 1), AOrdreInverse) << typeid(T).name();
}

TEST(Parametre, LesValeursOntUnOrdre) {
    VerifierOrdre(false, true, -1, 1);
    VerifierOrdre<Cardinal>(1, 4'000'000'000, -1, 1);
    VerifierOrdre<Integer>(1, -2, 1, -1);
    VerifierOrdre<Int64>(1, -5'000'000'000, 1, -1);
    // Reals compare with a tolerance: a gap of 1e-13 is no difference, one of 0.001 is. Single
    // forgives more, here 0.00005.
    VerifierOrdre<Double>(1, 1 + 1e-13, 0, 0);
    VerifierOrdre<Double>(1, 1.001, -1, 1);
    VerifierOrdre<Single>(1, 1.00005f, 0, 0);
    VerifierOrdre<TDateTime>(45'000, 45'000 + 1e-9, 0, 0);
    VerifierOrdre<TDateTime>(45'000, 45'001, -1, 1);
    // Unlike the other types here, a duration gives the same answer whatever the third argument
    // says.
    VerifierOrdre(TypeDuree(1), TypeDuree(2), -1, -1);
    // Domains run backwards: 2 comes before 1.
    VerifierOrdre(TypeDomaine{2}, TypeDomaine{1}, -1, 1);
    VerifierOrdre<Chaine>(u"abc", u"ABC", 0, 0);
    VerifierOrdre<Chaine>(u"été", u"F", -1, 1);
}

TEST(Parametre, LesValeursNulles) {
    EXPECT_TRUE(TMethodes<TDateTime>::EstValeurNulle(std::nan("")));
    // Zero is an ordinary date, so NaN is what marks a missing one. A Cardinal 0 is not null
    // either.
    EXPECT_FALSE(TMethodes<TDateTime>::EstValeurNulle(0));
    EXPECT_TRUE(TMethodes<TypeDuree>::EstValeurNulle(TypeDuree(std::nan(""))));
    EXPECT_FALSE(TMethodes<Cardinal>::EstValeurNulle(0));
    EXPECT_TRUE(TMethodes<Chaine>::EstValeurNulle(u""));
    EXPECT_TRUE(TMethodes<TypeDomaine>::EstValeurNulle({53}));
    EXPECT_FALSE(TMethodes<TypeDomaine>::EstValeurNulle({52}));
    EXPECT_TRUE(TMethodes<RefObjet>::EstValeurNulle(nullptr));
}

TEST(Parametre, LaFormeComplete) {
    TFluxMemoire flux;
    auto formatter = CreerUnique<TBinaryFormatter>(flux);
    TFSComplet.Serialiser(*TParametreInteger::Instancier(u"X", 5), *formatter);
    // The name is its length in four bytes and then its letters. The value takes the last four
    // bytes, low byte first.
    EXPECT_THAT(flux.Contenu(), testing::ElementsAre(0, 1, 0, 0, 0, 'X', 0, 0, 0, 0, 0, 5, 0, 0, 0));

    // What older peers put into the reserved fields doesn't matter.
    flux.Contenu()[0] = flux.Contenu()[6] = flux.Contenu()[7] = 1;
    flux.DefinirPosition(0);
    // Created without a name or value, so both can only have come from the stream.
    Ref<TParametreInteger> lu = TParametreInteger::Instancier({});
    TFSComplet.Deserialiser(*lu, *formatter);
    EXPECT_EQ(lu->GetNom(), u"X");
    EXPECT_EQ(lu->GetValeur(), 5);
}

TEST(Parametre, LaValeurEstDUnType) {
    Ref<TCustomParametre> parametre = TParametreInteger::Instancier(u"X", 5);
    EXPECT_EQ(parametre->Valeur<Integer>(), 5);
    // The type must match exactly: an Integer is not converted to Cardinal, even when 5 would fit.
    EXPECT_THROW(parametre->Valeur<Cardinal>(), EInvalidCast);

    parametre->Assigner(*TParametreInteger::Instancier(u"Y", 6));
    EXPECT_EQ(parametre->GetNom(), u"Y");
    EXPECT_EQ(parametre->Valeur<Integer>(), 6);
    EXPECT_THROW(parametre->Assigner(*TParametreString::Instancier(u"Z")), EInvalidCast);
}

TEST(Parametre, UneTraceDitLaValeur) {
    // Each text is searched for inside the trace, which may hold more around it. The date 45536.75
    // shows the scale: whole days, and .75 of a day is 18:00.
    struct {
        Ref<TCustomParametre> Parametre;
        VueChaine Trace;
    } cas[] = {
        {TParametreBooleen::Instancier(u"X", true), u"TParametreBooleen\r\n  BOOLEAN\r\n  Valeur = TRUE\r\n"},
        {TParametreDateTime::Instancier(u"X", 45'536.75), u"TDateTime\r\n  Valeur = 01/09/2024 18:00:00\r\n"},
        {TParametreReal::Instancier(u"X", 1.5), u"REAL\r\n  Valeur = 1,5\r\n"},
        {TParametreDuree::Instancier(u"X", TypeDuree(2)), u"TypeDuree\r\n  Valeur = 2 soit 2 jours\r\n"},
        {TParametreInterface::Instancier(u"X"), u"IINTERFACE\r\n  Valeur = $00000000\r\n  NIL\r\n"},
        {TParametreObject::Instancier(u"X", Ref<IInterface>(Creer<TResultat>())), u"  Objet non traçable\r\n"},
    };
    for (auto& c : cas) {
        Chaine trace = c.Parametre->TracerResume();
        EXPECT_NE(trace.find(c.Trace), Chaine::npos) << EnUtf8(trace);
    }
    cas[0].Parametre->SetTraceActive(false);
    EXPECT_EQ(cas[0].Parametre->TracerResume(), u"");
}

}  // namespace
