/*
 * Checks strings of fixed capacity that keep their length and characters in place, in a wide and
 * an ANSI form. Text that is too long is cut on assignment, whereas a stored length beyond the
 * capacity is refused on reading. The type's attributes are tried as well, since comparison, text
 * form and serialisation go through them.
 */
#include "serialisation/containers/ChaineCourte.h"

#include <gtest/gtest.h>

#include "platform/Erreurs.h"
#include "serialisation/formatters/BinaryFormatter.h"
#include "serialisation/types/AttributsType.h"

namespace {

const AttributsType& Attributs30 = *TypeDe<TypeChaineCourte30>()->Attributs;

TEST(ChaineCourte, UnTexteTropLongEstCoupe) {
    const Chaine long35(35, u'x'), long30(30, u'x');
    TypeChaineCourte30 courte = long35;
    EXPECT_TRUE(courte == long30);
    // Comparing doesn't cut the other side: 35 characters differ from the 30 that were kept.
    EXPECT_FALSE(courte == long35);
    EXPECT_EQ(courte, TypeChaineCourte30(long30));

    courte = u"abc";
    EXPECT_EQ(courte.FLongueur, 3);
    // The rest of the array is cleared; this cell held an x from the longer text.
    EXPECT_EQ(courte.FCaracteres[29], 0);
    EXPECT_EQ(courte + u"d", u"abcd");
    EXPECT_EQ(u"d" + courte, u"dabc");
    // The cut counts UTF-16 units, so the emoji's pair loses its second half.
    EXPECT_EQ(TypeChaineCourte3(u"ab😀").Texte(), (Chaine{u'a', u'b', 0xD83D}));
}

TEST(ChaineCourte, LaFormeAnsi) {
    TypeChaineCourte5Ansi ansi = u"é€日";
    EXPECT_EQ(ansi.FLongueur, 3);
    // The third character has no ANSI code and becomes a question mark.
    EXPECT_EQ(ansi.FCaracteres, (std::array<Byte, 5>{0xE9, 0x80, '?'}));
    EXPECT_TRUE(ansi == u"é€?");
    TypeChaineCourte5 large = ansi, depuisOctets;
    depuisOctets.DepuisChaineFixeAnsi("\xE9\x80?");
    EXPECT_EQ(large, depuisOctets);
}

TEST(ChaineCourte, UneLongueurFausseEstRefusee) {
    TypeChaineCourte30 courte;
    TypeChaineCourte30Ansi ansi;
    // Set by hand, as damaged data might have it; the ANSI one is just one above its limit.
    courte.FLongueur = 40;
    ansi.FLongueur = 31;
    auto message = [](auto& ACourte) {
        try {
            return Chaine(ACourte);
        } catch (const Exception& e) {
            return e.Message();
        }
    };
    EXPECT_EQ(message(courte), u"Une chaîne courte de taille 40 ne peut être traitée en tant que TypeChaineCourte30");
    EXPECT_EQ(message(ansi),
              u"Une chaîne courte ANSI de taille 31 ne peut être traitée en tant que TypeChaineCourte30Ansi");
}

TEST(ChaineCourte, LesChampsIgnorentLaCasse) {
    TypeChaineCourte30 a = u"abc", b = u"ABC";
    EXPECT_FALSE(a == b);
    // Unlike ==, the comparator of the attributes ignores case.
    EXPECT_EQ(Attributs30.Comparateur(&a, &b), 0);
    EXPECT_TRUE(Attributs30.StringRepr->FromStrinRepr(&b, Chaine(31, u'z')));
    EXPECT_EQ(Attributs30.StringRepr->ToStringRepr(&b), Chaine(30, u'z'));
    EXPECT_EQ(Attributs30.Comparateur(&a, &b), -1);
}

TEST(ChaineCourte, VoyageCommeUneChaine) {
    auto formatter = CreerUnique<TBinaryFormatter>();
    formatter->WriteString(Chaine(40, u'é'));
    formatter->GetStream().DefinirPosition(0);
    TypeChaineCourte30 courte;
    TypeChaineCourte5Ansi ansi = u"éà";
    Attributs30.Serialiseur(mDeserialise, &courte, *formatter);
    EXPECT_TRUE(courte == Chaine(30, u'é'));
    Int64 fin = formatter->GetStream().Position();
    TypeDe<TypeChaineCourte5Ansi>()->Attributs->Serialiseur(mSerialise, &ansi, *formatter);
    // Four bytes of length and two characters of two bytes. The difference also proves that all 40
    // characters were consumed, though only 30 were kept.
    EXPECT_EQ(formatter->GetStream().Taille() - fin, 4 + 4);
}

}  // namespace
