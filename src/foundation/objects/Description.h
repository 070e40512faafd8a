#pragma once
// What records and enumerations say of themselves at run time: the names, places and types of their fields, which
// indexes, formatters, options and traces read. One line beside the record gives it all:
//
//     struct TypeCivilite {
//         Cardinal Ident = 0;
//         Chaine Nom;
//     };
//     DECRIRE(TypeCivilite, Ident, Nom)
//
//     ENUMERATION(TypeEpreuve, EP_Ecrit, EP_Oral)
//
// Both stand at file level, outside any namespace. A field left out of DECRIRE doesn't compile. Descriptions are
// constants: headers hold no code for them.
#include "foundation/objects/PourChaque.h"
#include "platform/Erreurs.h"
#include "platform/Guid.h"

// The kinds of types. Their names appear in messages and their ranks in stored data.
enum TTypeKind : Byte {
    tkUnknown,
    tkInteger,
    tkChar,
    tkEnumeration,
    tkFloat,
    tkString,
    tkSet,
    tkClass,
    tkMethod,
    tkWChar,
    tkLString,
    tkWString,
    tkVariant,
    tkArray,
    tkRecord,
    tkInterface,
    tkInt64,
    tkDynArray,
    tkUString,
    tkClassRef,
    tkPointer,
    tkProcedure
};
std::string_view NomSorte(TTypeKind ASorte);
enum TOrdType : Byte { otSByte, otUByte, otSWord, otUWord, otSLong, otULong };
enum TFloatType : Byte { ftSingle, ftDouble, ftExtended, ftComp, ftCurr };

struct DescriptionType;

struct ChampDecrit {
    const char* Nom;
    Cardinal Decalage;
    const DescriptionType* Type;
};

// How a list of any element type is reached by code that doesn't know it.
struct OperationsListe {
    std::size_t (*Nombre)(const void* AListe);
    const void* (*Elements)(const void* AListe);
    void* (*Redimensionner)(void* AListe, std::size_t ANombre);  // answers the elements
};

// How values of a type are written, compared and shown when its kind alone doesn't tell. Defined by the serialisation.
struct AttributsType;

struct DescriptionType {
    const char* Nom;
    TTypeKind Sorte;
    Cardinal Taille;
    TOrdType Ordinal = otULong;                // tkInteger, tkEnumeration
    TFloatType Flottant = ftDouble;            // tkFloat
    Int64 Min = 0, Max = 0;                    // ordinal kinds
    std::string_view Valeurs = {};             // tkEnumeration: the names, "A, B, C"
    std::span<const ChampDecrit> Champs = {};  // tkRecord
    const DescriptionType* Element = nullptr;  // tkArray, tkDynArray, tkSet
    const DescriptionType* Indice = nullptr;   // tkArray: an enumeration, or Integer
    Cardinal Nombre = 0;                       // tkArray
    const OperationsListe* Liste = nullptr;    // tkDynArray
    const AttributsType* Attributs = nullptr;
};

// The description of T, given by one of the specialisations below, by DECRIRE or by ENUMERATION.
template <class T>
struct Decrit;
template <class T>
constexpr const DescriptionType* TypeDe() {
    return &Decrit<T>::Type;
}

// A type that brings its own way to be written, compared or shown says so before it is described:
//     ATTRIBUTS_TYPE(TypeDuree)        // header; the constant Attributs_TypeDuree stands in the .cpp
template <class T>
inline constexpr const AttributsType* AttributsDe = nullptr;
#define ATTRIBUTS_TYPE(T)                     \
    extern const AttributsType Attributs_##T; \
    template <>                               \
    inline constexpr const AttributsType* AttributsDe<T> = &Attributs_##T;

#define DECRIRE(T, ...)                                                                                        \
    template <>                                                                                                \
    struct Decrit<T> {                                                                                         \
        using Record = T;                                                                                      \
        static void Complet(T& ARecord) {                                                                      \
            [[maybe_unused]] auto& [__VA_ARGS__] = ARecord;                                                    \
        }                                                                                                      \
        static constexpr ChampDecrit Champs[] = {POUR_CHAQUE_VIRGULE(DECRIRE_CHAMP, __VA_ARGS__)};             \
        static constexpr DescriptionType Type{                                                                 \
            .Nom = #T, .Sorte = tkRecord, .Taille = sizeof(T), .Champs = Champs, .Attributs = AttributsDe<T>}; \
    };
#define DECRIRE_CHAMP(Champ)                                                         \
    ChampDecrit {                                                                    \
        #Champ, Cardinal(offsetof(Record, Champ)), TypeDe<decltype(Record::Champ)>() \
    }

// A record whose fields are its own business.
#define DECRIRE_OPAQUE(T)                                                                    \
    template <>                                                                              \
    struct Decrit<T> {                                                                       \
        static constexpr DescriptionType Type{                                               \
            .Nom = #T, .Sorte = tkRecord, .Taille = sizeof(T), .Attributs = AttributsDe<T>}; \
    };

// The enumeration itself, one byte wide, with its description. Values follow each other from 0.
#define ENUMERATION(T, ...)                                                 \
    enum T : Byte { __VA_ARGS__ };                                          \
    template <>                                                             \
    struct Decrit<T> {                                                      \
        static constexpr Cardinal Nombre = CompterValeurs(#__VA_ARGS__);    \
        static constexpr DescriptionType Type{.Nom = #T,                    \
                                              .Sorte = tkEnumeration,       \
                                              .Taille = 1,                  \
                                              .Ordinal = otUByte,           \
                                              .Max = Nombre - 1,            \
                                              .Valeurs = #__VA_ARGS__,      \
                                              .Attributs = AttributsDe<T>}; \
    };
constexpr Cardinal CompterValeurs(std::string_view AValeurs) {
    return Cardinal(1 + std::count(AValeurs.begin(), AValeurs.end(), ','));
}

// The name of an enumeration's value, empty out of its bounds; and the value of a name, ignoring case, -1 when unknown.
std::string_view NomValeur(const DescriptionType& AType, Int64 AValeur);
Int64 ValeurDeNom(const DescriptionType& AType, std::string_view ANom);

// A field reached from a record: "Nom", "InfoNaissance.Date", "Notes[EP_Oral].Valeur". Names ignore case.
struct ChampTrouve {
    bool Existe = false;
    Cardinal Decalage = 0;
    const DescriptionType* Type = nullptr;
};
constexpr ChampTrouve ChercherChamp(const DescriptionType& ARecord, std::string_view ANom);

constexpr bool EstCardinal(const DescriptionType& AType) {
    return AType.Sorte == tkInteger && AType.Ordinal == otULong;
}

// The names that one with "[*]" stands for, an element each; any other name by itself.
std::vector<std::string> NomsElements(const DescriptionType& ARecord, std::string_view ANom);

// A field's name that the compiler checks against the record: a wrong one doesn't compile. "!" in front reverses an
// order, "[*]" stands for each element of an array.
template <class T>
struct NomChamp {
    const char* Nom;
    consteval NomChamp(const char* ANom) : Nom(ANom) {
        if (!ChercherChamp(Decrit<T>::Type, ANom + (*ANom == '!')).Existe)
            throw "this record has no such field";
    }
};

// The same for a field that must be a Cardinal, as one that names an article.
template <class T>
struct NomChampCardinal {
    const char* Nom;
    consteval NomChampCardinal(const char* ANom) : Nom(ANom) {
        ChampTrouve champ = ChercherChamp(Decrit<T>::Type, ANom);
        if (!champ.Existe || !EstCardinal(*champ.Type))
            throw "this record has no such field of type Cardinal";
    }
};

// A stream can put any byte into an enumeration.
template <class E>
constexpr bool EstValeurConnue(E AValeur) {
    return Cardinal(AValeur) < Decrit<E>::Nombre;
}

// An array indexed by an enumeration. A value that the enumeration doesn't have raises ERangeError.
template <class E, class T>
struct Tableau {
    T Valeurs[Decrit<E>::Nombre] = {};

    constexpr T& operator[](E AIndice) { return Valeurs[Verifier(AIndice)]; }
    constexpr const T& operator[](E AIndice) const { return Valeurs[Verifier(AIndice)]; }
    auto begin() const { return std::begin(Valeurs); }
    auto end() const { return std::end(Valeurs); }
    bool operator==(const Tableau&) const = default;

private:
    static constexpr E Verifier(E AIndice) {
        if (!EstValeurConnue(AIndice))
            ErreurEtendue();
        return AIndice;
    }
};

// A set of values of an enumeration, a bit each. A value that the enumeration doesn't have belongs to none.
template <class E>
class Ensemble {
public:
    using Bits =
        std::conditional_t<(Decrit<E>::Nombre <= 8), Byte,
                           std::conditional_t<(Decrit<E>::Nombre <= 16), Word,
                                              std::conditional_t<(Decrit<E>::Nombre <= 32), Cardinal, UInt64>>>;
    static_assert(Decrit<E>::Nombre <= 64);

    constexpr Ensemble() = default;
    constexpr Ensemble(std::initializer_list<E> AValeurs) {
        for (E valeur : AValeurs)
            *this += valeur;
    }
    static constexpr Ensemble Tout() { return DepuisBits(Bits(~UInt64(0) >> (64 - Decrit<E>::Nombre))); }
    static constexpr Ensemble DepuisBits(Bits ABits) {
        Ensemble resultat;
        resultat.FBits = ABits;
        return resultat;
    }

    constexpr bool Contient(E AValeur) const { return FBits & Bit(AValeur); }
    constexpr bool EstVide() const { return !FBits; }
    constexpr Bits EnBits() const { return FBits; }

    constexpr Ensemble& operator+=(E AValeur) { return FBits = Bits(FBits | Bit(AValeur)), *this; }
    constexpr Ensemble& operator-=(E AValeur) { return FBits = Bits(FBits & ~Bit(AValeur)), *this; }
    constexpr Ensemble operator+(Ensemble AAutre) const { return DepuisBits(FBits | AAutre.FBits); }
    constexpr Ensemble operator*(Ensemble AAutre) const { return DepuisBits(FBits & AAutre.FBits); }
    constexpr Ensemble operator-(Ensemble AAutre) const { return DepuisBits(FBits & ~AAutre.FBits); }
    constexpr bool operator==(const Ensemble&) const = default;

private:
    static constexpr UInt64 Bit(E AValeur) { return EstValeurConnue(AValeur) ? UInt64(1) << AValeur : 0; }

    Bits FBits = 0;
};

#include "foundation/objects/DescriptionBase.h"
