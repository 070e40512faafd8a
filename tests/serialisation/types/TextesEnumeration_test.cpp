/*
 * Checks that enumeration values turn into fixed or translatable texts and back, and that values
 * outside the enumeration yield nothing or raise ERangeError.
 */
#include "serialisation/types/TextesEnumeration.h"

#include <gtest/gtest.h>

ENUMERATION_AVEC_TEXTES(TypeFeu, FE_Vert, FE_Rouge)
TEXTE_TRADUISIBLE(EssaiFeu, Rouge, u"Arrêt demandé");
// Texts follow the order of the values: FE_Vert takes u"fVert" and FE_Rouge takes RS_Rouge.
TEXTES_ENUMERATION(TypeFeu, u"fVert", RS_Rouge)

namespace {

TEST(TextesEnumeration, SeLisentDansLesDeuxSens) {
    EXPECT_EQ(TexteEnumeration(FE_Vert), u"fVert");
    EXPECT_EQ(TexteEnumeration(*TypeDe<Boolean>(), 1), u"True");
    TypeFeu feu = FE_Vert;
    EXPECT_TRUE(GetStringReprType(TypeDe<TypeFeu>())->FromStrinRepr(&feu, u"Arrêt demandé"));
    EXPECT_EQ(feu, FE_Rouge);
}

TEST(TextesEnumeration, UnOctetInconnuNEstRienEtNIndexeRien) {
    for (TypeFeu inconnu : {TypeFeu(2), TypeFeu(32), TypeFeu(255)}) {
        EXPECT_EQ(TexteEnumeration(inconnu), u"");
        // Bit 2 is set in 0xFF, yet TypeFeu(2) is not contained, because the enumeration stops at
        // 1.
        EXPECT_FALSE(Ensemble<TypeFeu>::DepuisBits(0xFF).Contient(inconnu));
        EXPECT_TRUE(Ensemble<TypeFeu>{inconnu}.EstVide());
        EXPECT_THROW((Tableau<TypeFeu, Integer>()[inconnu]), ERangeError);
    }
}

}  // namespace
