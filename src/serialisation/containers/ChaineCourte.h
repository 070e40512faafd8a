#pragma once
// Short texts inside records: N characters at the most, in place, so that the record has a fixed size.
// TypeChaineCourte30 holds 30 UTF-16 units, TypeChaineCourte30Ansi 30 bytes of Windows-1252.
//
// They take and give ordinary strings. What is too long is cut without a word, even inside a surrogate pair; what has
// no ANSI form becomes "?". A stored length above N raises when the text is read. Their bytes are those of stored
// files.
#include "foundation/objects/Description.h"
#include "platform/text/Texte.h"

// The text of a record; and a text put into an empty one, which answers its length.
VueChaine LireChaineCourte(std::span<const Char> ACaracteres, std::size_t ALongueur);
Chaine LireChaineCourte(std::span<const Byte> ACaracteres, std::size_t ALongueur);
std::size_t EcrireChaineCourte(std::span<Char> ACaracteres, VueChaine ATexte);
std::size_t EcrireChaineCourte(std::span<Byte> ACaracteres, VueChaine ATexte);

template <class Unite, std::size_t N>
struct ChaineCourte {
    using TypeLongueur = std::conditional_t<std::is_same_v<Unite, Char>, Word, Byte>;

    TypeLongueur FLongueur = 0;
    std::array<Unite, N> FCaracteres = {};

    ChaineCourte() = default;
    template <std::convertible_to<VueChaine> T>
    ChaineCourte(const T& ATexte) {
        FLongueur = TypeLongueur(EcrireChaineCourte(FCaracteres, ATexte));
    }
    void DepuisChaineFixeAnsi(std::string_view ATexte) { *this = DeAnsi(ATexte); }

    // Where the units are UTF-16, Texte is a view of the record itself.
    auto Texte() const { return LireChaineCourte(FCaracteres, FLongueur); }
    operator Chaine() const { return Chaine(Texte()); }
    operator ChaineCourte<Char, N>() const
        requires std::is_same_v<Unite, Byte>
    {
        return Texte();
    }
    // From 1 to N; the length doesn't change.
    Unite& Caractere(std::size_t APosition) { return FCaracteres[APosition - 1]; }
    Unite Caractere(std::size_t APosition) const { return FCaracteres[APosition - 1]; }

    // Two records are compared with their unused units.
    bool operator==(const ChaineCourte&) const = default;
    template <std::convertible_to<VueChaine> T>
    friend bool operator==(const ChaineCourte& ACourte, const T& ATexte) {
        return ACourte.Texte() == VueChaine(ATexte);
    }
    template <std::convertible_to<VueChaine> T>
    friend Chaine operator+(const ChaineCourte& ACourte, const T& ATexte) {
        return Chaine(ACourte).append(ATexte);
    }
    template <std::convertible_to<VueChaine> T>
    friend Chaine operator+(const T& ATexte, const ChaineCourte& ACourte) {
        return Chaine(ATexte).append(ACourte.Texte());
    }
};

// clang-format off
#define LARGEURS_CHAINES_COURTES(M) \
    M(3) M(5) M(6) M(8) M(13) M(15) M(16) M(20) M(25) M(30) M(31) M(32) M(40) M(50) M(60) \
    M(65) M(73) M(80) M(100) M(160) M(255)
#define LARGEURS_SANS_ANSI(M) M(128) M(200)
// clang-format on

// As fields they are compared ignoring case, and written as strings when they are written by themselves.
#define DECLARER_CHAINE_COURTE(N)                            \
    using TypeChaineCourte##N = ChaineCourte<Char, N>;       \
    static_assert(sizeof(TypeChaineCourte##N) == 2 + 2 * N); \
    ATTRIBUTS_TYPE(TypeChaineCourte##N)
#define DECLARER_CHAINE_COURTE_ANSI(N)                         \
    using TypeChaineCourte##N##Ansi = ChaineCourte<Byte, N>;   \
    static_assert(sizeof(TypeChaineCourte##N##Ansi) == 1 + N); \
    ATTRIBUTS_TYPE(TypeChaineCourte##N##Ansi)
LARGEURS_CHAINES_COURTES(DECLARER_CHAINE_COURTE)
LARGEURS_SANS_ANSI(DECLARER_CHAINE_COURTE)
LARGEURS_CHAINES_COURTES(DECLARER_CHAINE_COURTE_ANSI)
#undef DECLARER_CHAINE_COURTE
#undef DECLARER_CHAINE_COURTE_ANSI

template <class Unite, std::size_t N>
struct Decrit<ChaineCourte<Unite, N>> {
    using Record = ChaineCourte<Unite, N>;
    static constexpr ChampDecrit Champs[] = {DECRIRE_CHAMP(FLongueur), DECRIRE_CHAMP(FCaracteres)};
    static constexpr DescriptionType Type{.Nom = "TypeChaineCourte",
                                          .Sorte = tkRecord,
                                          .Taille = sizeof(Record),
                                          .Champs = Champs,
                                          .Attributs = AttributsDe<Record>};
};
