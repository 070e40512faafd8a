/*
 * Looks up the comparison, serialisation and text functions of a type from its descriptor, and
 * checks how each behaves. Built-in types come with their own functions, while TypePoint gets
 * those of Attributs_TypePoint. The lookups answer null when a function or the type itself is
 * missing, so a caller must test the result before using it. Objects compared through
 * TCustomComparable may bring their own order.
 */
#include "serialisation/types/AttributsType.h"

#include <gtest/gtest.h>

#include <cmath>

#include "platform/time/Dates.h"
#include "serialisation/formatters/BinaryFormatter.h"
#include "serialisation/types/BaseComparer.h"
#include "serialisation/types/Comparable.h"

struct TypePoint {
    Integer X = 0, Y = 0;
};
// Ties TypePoint to Attributs_TypePoint, whose definition stands at the end of the file.
ATTRIBUTS_TYPE(TypePoint)
DECRIRE(TypePoint, X, Y)

struct TypeSansAttribut {
    Integer X = 0;
};
DECRIRE(TypeSansAttribut, X)

namespace {

constexpr TStringReprDecl ReprPoint{[](const void*) { return Chaine(u"point"); }};

template <class T>
Integer Comparer(const T& AGauche, const T& ADroite) {
    // The comparator takes untyped pointers, so both must point to a T. A type without a
    // comparator would give a null function here.
    return GetComparateurType(TypeDe<T>())(&AGauche, &ADroite);
}

TEST(AttributsType, ChaqueTypeASonOrdre) {
    // These values catch a wrong width or sign: 200 read as a signed byte is -56, 0x80000000 read
    // as signed is negative, and the low 32 bits of 1 << 40 are 0.
    EXPECT_EQ(Comparer<Byte>(200, 100), 1);
    EXPECT_EQ(Comparer<ShortInt>(-1, 1), -1);
    EXPECT_EQ(Comparer<SmallInt>(-1, 1), -1);
    EXPECT_EQ(Comparer<Cardinal>(0x80000000, 1), 1);
    EXPECT_EQ(Comparer<Integer>(-1, 1), -1);
    EXPECT_EQ(Comparer<Int64>(1, Int64(1) << 40), -1);
    EXPECT_EQ(Comparer<Boolean>(false, true), -1);
    EXPECT_EQ(Comparer<Char>(u'é', u'e'), 1);
    EXPECT_EQ(Comparer<Chaine>(u"abc", u"ABC"), 0);
    EXPECT_EQ(Comparer<TDateTime>(1.5, 1.25), 1);
    EXPECT_EQ(Comparer<Single>(1, 1.00001f), 0);
    // In little-endian memory 0x0200 begins with byte 00 and 0x0001 with byte 01, so the larger
    // number sorts first.
    EXPECT_EQ(Comparer<TGUID>({.D1 = 0x0200}, {.D1 = 0x0001}), -1);  // the bytes as they stand in memory

    // A gap of 1e-13 disappears in ComparerReal but counts in ComparerDouble, which also places
    // NaN below numbers.
    Double nombre = 1, proche = 1 + 1e-13, loin = 1.001, aucun = NAN;
    EXPECT_EQ(TBaseComparer::ComparerReal(&nombre, &proche), 0);
    EXPECT_EQ(TBaseComparer::ComparerReal(&nombre, &loin), -1);
    EXPECT_EQ(TBaseComparer::ComparerDouble(&nombre, &proche), -1);
    EXPECT_EQ(TBaseComparer::ComparerDouble(&aucun, &nombre), -1);
    EXPECT_EQ(TBaseComparer::ComparerDouble(&nombre, &aucun), 1);
    Chaine petit = u"abc", grand = u"ABC";
    // Case matters here, unlike in the comparator registered for Chaine.
    EXPECT_NE(TBaseComparer::ComparerString(&petit, &grand), 0);
    TDateTime debut = EncoderDate(2024, 1, 1), fin = EncoderDate(2024, 1, 31), autre = EncoderDate(2023, 12, 31);
    EXPECT_EQ(TBaseComparer::ComparerMois(&debut, &fin), 0);
    EXPECT_EQ(TBaseComparer::ComparerMois(&debut, &autre), 1);
}

// A field smaller than what is read for it keeps its neighbours.
TEST(AttributsType, UnChampEstEcritSelonSaTaille) {
    struct {
        Byte Petit = 200, Voisin = 7;
        Single Simple = 0.5f, Voisine = 0.25f;
    } champs, lus{0, 1, 0, 2};
    auto formatter = CreerUnique<TBinaryFormatter>();
    auto passer = [&](TypeModeSerialisation AMode, auto& AChamps) {
        GetSerialiseurType(TypeDe<Byte>())(AMode, &AChamps.Petit, *formatter);
        GetSerialiseurType(TypeDe<Single>())(AMode, &AChamps.Simple, *formatter);
    };
    passer(mSerialise, champs);
    // The Byte takes 4 bytes in the stream and the Single 8, so reading has to narrow each value
    // before storing it.
    EXPECT_EQ(formatter->GetStream().Taille(), 4 + 8);
    formatter->GetStream().DefinirPosition(0);
    passer(mDeserialise, lus);
    EXPECT_EQ(lus.Petit, 200);
    // Still the initial value of lus: writing four bytes into Petit would have overwritten it.
    EXPECT_EQ(lus.Voisin, 1);
    EXPECT_EQ(lus.Simple, 0.5f);
    EXPECT_EQ(lus.Voisine, 2);
}

class TRang : public TCustomComparable {
public:
    explicit TRang(Integer ARang) : FRang(ARang) {}
    Integer ComparerAvecObjet(IInterface* AAutre, Integer AMode) override {
        // Null ranks below any object. Another class in AAutre makes the cast throw std::bad_cast.
        Integer ordre = AAutre ? FRang - dynamic_cast<TRang&>(*AAutre).FRang : 1;
        return AMode == 1 ? -ordre : ordre;
    }

private:
    Integer FRang;
};

TEST(CustomComparable, LOrdreDeLUnOuDeLAutreDecide) {
    Ref<TObjetInterfacable> un = Creer<TObjetInterfacable>(), autre = Creer<TObjetInterfacable>();
    Ref<TRang> premier = Creer<TRang>(1), second = Creer<TRang>(2);
    auto comparer = [](auto& a, auto& b, Integer AMode) {
        return TCustomComparable::ComparerObjets(a.Get(), b.Get(), AMode);
    };
    Ref<IInterface> aucun;
    EXPECT_EQ(comparer(premier, second, 0), -1);
    EXPECT_EQ(comparer(premier, second, 1), 1);
    // Only the right-hand object has an order. It answers 1 against null, which is reversed to -1
    // for the caller.
    EXPECT_EQ(comparer(aucun, premier, 0), -1);
    EXPECT_EQ(comparer(aucun, aucun, 0), 0);
    // Objects without an order of their own still get one, and it turns round when the mode or the
    // operands are swapped.
    EXPECT_NE(comparer(un, autre, 0), 0);
    EXPECT_EQ(comparer(un, autre, 0), -comparer(un, autre, 1));
    EXPECT_EQ(comparer(un, autre, 0), -comparer(autre, un, 0));
}

TEST(AttributsType, UnTypeApporteSesFonctions) {
    EXPECT_EQ(GetSerialiseurType(TypeDe<TypePoint>()), Attributs_TypePoint.Serialiseur);
    EXPECT_EQ(GetComparateurType(TypeDe<TypePoint>()), nullptr);
    // Null is acceptable only because ReprPoint does not look at its argument.
    EXPECT_EQ(GetStringReprType(TypeDe<TypePoint>())->ToStringRepr(nullptr), u"point");
    EXPECT_EQ(GetSerialiseurType(TypeDe<TypeSansAttribut>()), nullptr);
    EXPECT_EQ(GetStringReprType(TypeDe<Integer>()), nullptr);
    EXPECT_EQ(GetComparateurType(nullptr), nullptr);
}

}  // namespace

// The null in the middle is the comparator, which is why the lookup for TypePoint finds none.
const AttributsType Attributs_TypePoint{
    [](TypeModeSerialisation, void*, IFormatterTypesSimples&) { return Integer(0); }, nullptr, &ReprPoint};
