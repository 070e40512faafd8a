#pragma once
// An enumeration whose values read otherwise than their identifiers, in traces, in SQL rows or to people:
//
//     ENUMERATION_AVEC_TEXTES(TypeEtatCours, EnEchec, TjsPose, Pose)              // in the header
//     TEXTES_ENUMERATION(TypeEtatCours, u"EnEchec", u"Toujours posé", RS_Pose)    // in the .cpp: one for each value
//
// The list becomes the type's text form, so that code which has a field's description only finds it too.
#include "platform/text/Format.h"
#include "serialisation/types/AttributsType.h"

// The text of a value of any enumeration: that of its list, or its identifier. Empty for a value that it doesn't have.
Chaine TexteEnumeration(const DescriptionType& AType, Byte AValeur);
template <class E>
    requires std::is_enum_v<E>
Chaine TexteEnumeration(E AValeur) {
    return TexteEnumeration(Decrit<E>::Type, AValeur);
}
// Those of a set's members, in their order: "NonIdentique, NonEvaluable".
Chaine TexteEnsemble(const DescriptionType& AElement, UInt64 ABits);
template <class E>
Chaine TexteEnsemble(Ensemble<E> AEnsemble) {
    return TexteEnsemble(Decrit<E>::Type, AEnsemble.EnBits());
}

#define ENUMERATION_AVEC_TEXTES(T, ...) \
    enum T : Byte;                      \
    ATTRIBUTS_TYPE(T)                   \
    ENUMERATION(T, __VA_ARGS__)

#define TEXTES_ENUMERATION(T, ...)                                                        \
    constexpr TexteDeValeur Textes_##T[] = {__VA_ARGS__};                                 \
    static_assert(std::size(Textes_##T) == Decrit<T>::Nombre, "one text for each value"); \
    const AttributsType Attributs_##T{.StringRepr = &ReprEnumeration<Textes_##T>};

// A fixed text, or one that a language module may replace.
struct TexteDeValeur {
    constexpr TexteDeValeur(const Char* AFixe) : Fixe(AFixe) {}
    constexpr TexteDeValeur(const TexteTraduisible& ATraduisible) : Traduisible(&ATraduisible) {}

    const Char* Fixe = nullptr;
    const TexteTraduisible* Traduisible = nullptr;
};

Chaine TexteDansListe(std::span<const TexteDeValeur> ATextes, Byte AValeur);
bool ValeurDansListe(std::span<const TexteDeValeur> ATextes, VueChaine ATexte, Byte& AValeur);

template <const auto& ATextes>
constexpr TStringReprDecl ReprEnumeration{
    [](const void* AContenu) { return TexteDansListe(ATextes, *static_cast<const Byte*>(AContenu)); },
    [](void* AContenu, VueChaine ARepr) { return ValeurDansListe(ATextes, ARepr, *static_cast<Byte*>(AContenu)); }};
