/*
 * Moves one value between memory and a formatter, with AMode giving the direction.
 * GetSerialiseurType finds the function from the type's description: its own first, else one by
 * kind. Some types pass through SerialiserComme, which converts them to an Integer or a Double on
 * the way; the others go straight to the formatter's method for them. Kinds that the switch
 * doesn't list, such as tkInt64, tkSet and tkClass, get null unless the type brings its function.
 */
#include "serialisation/types/BaseSerializer.h"

namespace {

// A field of type T that travels as a W: a small integer takes the four bytes of an Integer, a Single the eight of a Double.
template <class T, class W, auto Ecrire, auto Lire>
Integer SerialiserComme(TypeModeSerialisation AMode, void* AContenu, IFormatterTypesSimples& AFormatter) {
    T& champ = *static_cast<T*>(AContenu);
    if (AMode == mSerialise)
        return (AFormatter.*Ecrire)(W(champ));
    // Starts from the field's value, so that a read that leaves valeur alone doesn't put something
    // undefined into the field.
    W valeur = W(champ);
    Integer resultat = (AFormatter.*Lire)(valeur);
    // Done whatever resultat says; an exception from the read leaves the field as it was.
    champ = T(valeur);
    return resultat;
}

template <class T>
constexpr TSerialiseur_ CommeInteger =
    SerialiserComme<T, Integer, &IFormatterTypesSimples::WriteInteger, &IFormatterTypesSimples::ReadInteger>;
template <class T>
constexpr TSerialiseur_ CommeReal =
    SerialiserComme<T, Double, &IFormatterTypesSimples::WriteReal, &IFormatterTypesSimples::ReadReal>;

}  // namespace

// The formatter reads straight into the field here, with no variable between. The body doesn't use
// Taille, which is there because VALEURS_SIMPLES passes three arguments, so the 0 given for String
// and TClass has no effect.
#define REALISER_SERIALISEUR(Nom, Type, Taille)                                                    \
    Integer TBaseSerialiseur::Serialiser##Nom(TypeModeSerialisation AMode, void* AContenu,         \
                                              IFormatterTypesSimples& AFormatter) {                \
        Type& valeur = *static_cast<Type*>(AContenu);                                              \
        return AMode == mSerialise ? AFormatter.Write##Nom(valeur) : AFormatter.Read##Nom(valeur); \
    }
VALEURS_SIMPLES(REALISER_SERIALISEUR)
REALISER_SERIALISEUR(String, Chaine, 0)
REALISER_SERIALISEUR(TClass, const DescriptionClasse*, 0)

TSerialiseur_ GetSerialiseurType(const DescriptionType* AInfos) {
    if (!AInfos)
        return nullptr;
    if (AInfos->Attributs && AInfos->Attributs->Serialiseur)
        return AInfos->Attributs->Serialiseur;
    // By TOrdType and TFloatType.
    static constexpr TSerialiseur_ Entiers[] = {CommeInteger<ShortInt>,
                                                CommeInteger<Byte>,
                                                CommeInteger<SmallInt>,
                                                TBaseSerialiseur::SerialiserWord,
                                                TBaseSerialiseur::SerialiserLongInt,
                                                TBaseSerialiseur::SerialiserLongWord};
    static constexpr TSerialiseur_ Reels[] = {CommeReal<Single>, TBaseSerialiseur::SerialiserDouble,
                                              CommeReal<Extended>};
    switch (AInfos->Sorte) {
        case tkInteger:
            return Entiers[AInfos->Ordinal];
        case tkFloat:
            return AInfos->Flottant <= ftExtended ? Reels[AInfos->Flottant] : nullptr;
        case tkWChar:
            return TBaseSerialiseur::SerialiserChar;
        case tkEnumeration:
            // Other enumerations must bring their own Serialiseur, though GetComparateurType
            // orders those of one byte unaided.
            return AInfos == TypeDe<Boolean>() ? TBaseSerialiseur::SerialiserBool : nullptr;
        case tkUString:
            return TBaseSerialiseur::SerialiserString;
        default:
            return nullptr;
    }
}
