/*
 * Orders two values known only by their addresses, through functions of one signature that a
 * type's description can carry. Macros build each from a typed read and an ordering expression;
 * GetComparateurType then picks the type's own function or one by kind. It never picks
 * ComparerReal, ComparerMois or ComparerString by kind: a type that wants one of these has to name
 * it in its Attributs.
 */
#include "serialisation/types/BaseComparer.h"

#include "foundation/values/Mathematique.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"

namespace {

template <class T>
const T& Valeur(const void* AContenu) {
    return *static_cast<const T*>(AContenu);
}

template <class T>
Integer Ordre(const T& AGauche, const T& ADroite) {
    // Subtracting the two tests rather than the values can't overflow: 3 against 5 gives 0 - 1 =
    // -1.
    return (AGauche > ADroite) - (AGauche < ADroite);
}

Integer MoisDe(TDateTime ADate) {
    int annee, mois, jour;
    DecoderDate(ADate, annee, mois, jour);
    // December 2023 gives 24288 and January 2024 gives 24289, so months stay in order across years
    // and the day doesn't count.
    return annee * 12 + mois;
}

}  // namespace

#define COMPARER(Nom, ...)                                                           \
    Integer TBaseComparer::Comparer##Nom(const void* AGauche, const void* ADroite) { \
        return __VA_ARGS__;                                                          \
    }
#define COMPARER_PAR_ORDRE(Nom, T) COMPARER(Nom, Ordre(Valeur<T>(AGauche), Valeur<T>(ADroite)))
COMPARER_PAR_ORDRE(ShortInt, ShortInt)
COMPARER_PAR_ORDRE(Byte, Byte)
COMPARER_PAR_ORDRE(SmallInt, SmallInt)
COMPARER_PAR_ORDRE(Word, Word)
COMPARER_PAR_ORDRE(Integer, Integer)
COMPARER_PAR_ORDRE(Cardinal, Cardinal)
COMPARER_PAR_ORDRE(Int64, Int64)
COMPARER_PAR_ORDRE(UInt64, UInt64)
COMPARER_PAR_ORDRE(TObject, std::uintptr_t)
#define COMPARER_REELS(Nom, T, Tolerance) \
    COMPARER(Nom,                         \
             TMethodesMathematique::ComparerReels(Double(Valeur<T>(AGauche)), Double(Valeur<T>(ADroite)), Tolerance))
COMPARER_REELS(Double, Double, 0)
COMPARER_REELS(Real, Double, 1e-12)
COMPARER_REELS(Single, Single, 1e-4)
COMPARER_REELS(Extended, Extended, 1e-12)
COMPARER(Mois, Ordre(MoisDe(Valeur<TDateTime>(AGauche)), MoisDe(Valeur<TDateTime>(ADroite))))
COMPARER(String, ComparerAvecCasse(Valeur<Chaine>(AGauche), Valeur<Chaine>(ADroite)))
COMPARER(Texte, ComparerCles(Valeur<Chaine>(AGauche), Valeur<Chaine>(ADroite)))
COMPARER(TGUID, Ordre(std::memcmp(AGauche, ADroite, sizeof(TGUID)), 0))

TComparateur_ GetComparateurType(const DescriptionType* AInfos) {
    using B = TBaseComparer;
    if (!AInfos)
        return nullptr;
    if (AInfos->Attributs && AInfos->Attributs->Comparateur)
        return AInfos->Attributs->Comparateur;
    // Recognised by its description, since the switch below goes by kind alone.
    if (AInfos == TypeDe<TGUID>())
        return B::ComparerTGUID;
    // By TOrdType and TFloatType.
    static constexpr TComparateur_ Entiers[] = {B::ComparerShortInt, B::ComparerByte,    B::ComparerSmallInt,
                                                B::ComparerWord,     B::ComparerInteger, B::ComparerCardinal};
    static constexpr TComparateur_ Reels[] = {B::ComparerSingle, B::ComparerDouble, B::ComparerExtended};
    switch (AInfos->Sorte) {
        case tkInteger:
        case tkWChar:
            return Entiers[AInfos->Ordinal];
        case tkInt64:
            // Compared as signed, values from 2^63 up would come before 0.
            return AInfos->Ordinal == otULong ? B::ComparerUInt64 : B::ComparerInt64;
        case tkFloat:
            // The test keeps the index within the three entries of Reels; other float types have
            // no function here.
            return AInfos->Flottant <= ftExtended ? Reels[AInfos->Flottant] : nullptr;
        case tkEnumeration:
        case tkSet:
            // ComparerByte reads a single byte, so wider sets and enumerations get none.
            return AInfos->Taille == 1 ? B::ComparerByte : nullptr;
        case tkUString:
            return B::ComparerTexte;
        case tkClass:
            return B::ComparerTObject;
        default:
            return nullptr;
    }
}
