#pragma once
// The descriptions of the basic types, arrays, lists and sets. Included by Description.h, never by itself.

#define DECRIRE_ENTIER(T, Genre, TypeOrdinal)                                               \
    template <>                                                                             \
    struct Decrit<T> {                                                                      \
        static constexpr DescriptionType Type{.Nom = #T,                                    \
                                              .Sorte = Genre,                               \
                                              .Taille = sizeof(T),                          \
                                              .Ordinal = TypeOrdinal,                       \
                                              .Min = Int64(std::numeric_limits<T>::min()),  \
                                              .Max = Int64(std::numeric_limits<T>::max())}; \
    };
DECRIRE_ENTIER(ShortInt, tkInteger, otSByte)
DECRIRE_ENTIER(Byte, tkInteger, otUByte)
DECRIRE_ENTIER(SmallInt, tkInteger, otSWord)
DECRIRE_ENTIER(Word, tkInteger, otUWord)
DECRIRE_ENTIER(Integer, tkInteger, otSLong)
DECRIRE_ENTIER(Cardinal, tkInteger, otULong)
DECRIRE_ENTIER(Int64, tkInt64, otSLong)
DECRIRE_ENTIER(UInt64, tkInt64, otULong)
DECRIRE_ENTIER(Char, tkWChar, otUWord)
#undef DECRIRE_ENTIER

template <>
struct Decrit<Boolean> {
    static constexpr Cardinal Nombre = 2;
    static constexpr DescriptionType Type{
        .Nom = "Boolean", .Sorte = tkEnumeration, .Taille = 1, .Ordinal = otUByte, .Max = 1, .Valeurs = "False, True"};
};

#define DECRIRE_REEL(T, TypeFlottant)                                                    \
    template <>                                                                          \
    struct Decrit<T> {                                                                   \
        static constexpr DescriptionType Type{                                           \
            .Nom = #T, .Sorte = tkFloat, .Taille = sizeof(T), .Flottant = TypeFlottant}; \
    };
DECRIRE_REEL(Single, ftSingle)
DECRIRE_REEL(Double, ftDouble)
DECRIRE_REEL(Extended, ftExtended)
DECRIRE_REEL(TDateTime, ftDouble)
#undef DECRIRE_REEL

template <>
struct Decrit<Chaine> {
    static constexpr DescriptionType Type{.Nom = "string", .Sorte = tkUString, .Taille = sizeof(Chaine)};
};
DECRIRE_OPAQUE(TGUID)

template <class T>
inline constexpr OperationsListe OperationsVecteur{
    [](const void* AListe) { return static_cast<const std::vector<T>*>(AListe)->size(); },
    [](const void* AListe) { return static_cast<const void*>(static_cast<const std::vector<T>*>(AListe)->data()); },
    [](void* AListe, std::size_t ANombre) {
        auto& liste = *static_cast<std::vector<T>*>(AListe);
        liste.resize(ANombre);
        return static_cast<void*>(liste.data());
    }};
template <class T>
struct Decrit<std::vector<T>> {
    static_assert(!std::is_same_v<T, bool>, "a list of bits has no elements to point at: use Byte");
    static constexpr DescriptionType Type{.Nom = "TArray",
                                          .Sorte = tkDynArray,
                                          .Taille = sizeof(std::vector<T>),
                                          .Element = TypeDe<T>(),
                                          .Liste = &OperationsVecteur<T>};
};
template <class T, std::size_t N>
struct Decrit<std::array<T, N>> {
    static constexpr DescriptionType Type{.Nom = "array",
                                          .Sorte = tkArray,
                                          .Taille = sizeof(std::array<T, N>),
                                          .Element = TypeDe<T>(),
                                          .Indice = TypeDe<Integer>(),
                                          .Nombre = N};
};
template <class E, class T>
struct Decrit<Tableau<E, T>> {
    static constexpr DescriptionType Type{.Nom = "array",
                                          .Sorte = tkArray,
                                          .Taille = sizeof(Tableau<E, T>),
                                          .Element = TypeDe<T>(),
                                          .Indice = TypeDe<E>(),
                                          .Nombre = Decrit<E>::Nombre};
};
template <class E>
struct Decrit<Ensemble<E>> {
    static constexpr DescriptionType Type{
        .Nom = "set", .Sorte = tkSet, .Taille = sizeof(Ensemble<E>), .Element = TypeDe<E>()};
};

namespace Descriptions {

constexpr char Minuscule(char AChar) {
    return AChar >= 'A' && AChar <= 'Z' ? char(AChar + 32) : AChar;
}

constexpr bool MemeNom(std::string_view AGauche, std::string_view ADroite) {
    return AGauche.size() == ADroite.size() && std::equal(AGauche.begin(), AGauche.end(), ADroite.begin(),
                                                          [](char a, char b) { return Minuscule(a) == Minuscule(b); });
}

// The rank of a name in "A, B, C".
constexpr Int64 Rang(std::string_view AValeurs, std::string_view ANom) {
    for (Int64 rang = 0; !AValeurs.empty(); ++rang) {
        std::size_t virgule = std::min(AValeurs.find(','), AValeurs.size());
        if (MemeNom(AValeurs.substr(0, virgule), ANom))
            return rang;
        AValeurs.remove_prefix(std::min(virgule + 2, AValeurs.size()));
    }
    return -1;
}

// What stands between the brackets: an element of the array, or "*" for the first of all.
constexpr Int64 RangElement(const DescriptionType& ATableau, std::string_view AIndice) {
    if (AIndice == "*")
        return 0;
    if (ATableau.Indice->Sorte == tkEnumeration)
        return Rang(ATableau.Indice->Valeurs, AIndice);
    Int64 rang = AIndice.empty() ? -1 : 0;
    for (char c : AIndice) {
        if (c < '0' || c > '9' || rang >= ATableau.Nombre)
            return -1;
        rang = rang * 10 + (c - '0');
    }
    return rang < ATableau.Nombre ? rang : -1;
}

}  // namespace Descriptions

constexpr ChampTrouve ChercherChamp(const DescriptionType& ARecord, std::string_view ANom) {
    std::size_t fin = std::min(ANom.find_first_of(".["), ANom.size());
    for (const ChampDecrit& champ : ARecord.Champs) {
        if (!Descriptions::MemeNom(champ.Nom, ANom.substr(0, fin)))
            continue;
        ChampTrouve trouve{true, champ.Decalage, champ.Type};
        ANom.remove_prefix(fin);
        if (ANom.starts_with('[')) {
            std::size_t crochet = ANom.find(']');
            if (trouve.Type->Sorte != tkArray || crochet == ANom.npos)
                return {};
            Int64 rang = Descriptions::RangElement(*trouve.Type, ANom.substr(1, crochet - 1));
            if (rang < 0)
                return {};
            trouve.Type = trouve.Type->Element;
            trouve.Decalage += Cardinal(rang) * trouve.Type->Taille;
            ANom.remove_prefix(crochet + 1);
        }
        if (ANom.empty())
            return trouve;
        ChampTrouve suite = ANom.starts_with('.') ? ChercherChamp(*trouve.Type, ANom.substr(1)) : ChampTrouve{};
        return suite.Existe ? ChampTrouve{true, trouve.Decalage + suite.Decalage, suite.Type} : ChampTrouve{};
    }
    return {};
}
