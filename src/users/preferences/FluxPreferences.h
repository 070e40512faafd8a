#pragma once
// A stream of preferences, being read or written. One list of items serves both ways, and says in which versions each
// is there; the writer takes the latest.
//
//     AFlux(AfficherTousLesFils, EffectifClasseParDefaut);
//     if (AFlux.Depuis({8, 0, 5}))
//         AFlux(NombreSemainePlanning);
#include "foundation/containers/LongSet.h"
#include "foundation/product/TypeVersion.h"
#include "serialisation/formatters/Formatter.h"
#include "users/preferences/Preference.h"

// An enumeration of the product's other programs, of which this one names some values only. Any other that a byte holds
// is carried as it is, and a set of them takes one byte.
template <class E>
inline constexpr bool EstOuverte = false;
template <class E>
inline constexpr bool EstOuverte<Ensemble<E>> = EstOuverte<E>;
#define ENUMERATION_OUVERTE(T, ...) \
    ENUMERATION(T, __VA_ARGS__)     \
    template <>                     \
    inline constexpr bool EstOuverte<T> = true;

// The first one that has every item.
TypeVersion VersionPreferences();

class TFluxPreferences {
public:
    static TFluxPreferences Lecture(IFormatter& AFormatter, TypeVersion AVersion) {
        return {AFormatter, std::move(AVersion), true};
    }
    static TFluxPreferences Ecriture(IFormatter& AFormatter) { return {AFormatter, VersionPreferences(), false}; }

    bool EnLecture() const { return FEnLecture; }
    // Only as many numbers count as are given.
    bool Depuis(const Octets& AVersion) const { return FVersion.Couper(AVersion.size()) >= TypeVersion{AVersion}; }
    bool Avant(const Octets& AVersion) const { return !Depuis(AVersion); }

    // Reads or writes each in turn: simple values, preferences, arrays, and whatever has a Serialiser of its own.
    template <class... T>
    void operator()(T&... AValeurs) {
        (Serialiser(AValeurs), ...);
    }
    // The same for a value that stands for another: answers the one read, or AEcrite.
    template <class T>
    T Valeur(T AEcrite = {}) {
        Serialiser(AEcrite);
        return AEcrite;
    }
    // Of items that only older versions have.
    template <class... T>
    void Sauter() {
        (Valeur<T>(), ...);
    }

    // Where documents lie, between the formatter's values.
    TFlux& Brut() { return FFormatter.GetStream(); }

private:
    TFluxPreferences(IFormatter& AFormatter, TypeVersion AVersion, bool AEnLecture)
        : FFormatter(AFormatter), FVersion(std::move(AVersion)), FEnLecture(AEnLecture) {}

    void Serialiser(Boolean& AValeur);
    void Serialiser(BitSet& AValeur);
    void SerialiserDecrit(void* AValeur, const DescriptionType& AType);
    void SerialiserOuverte(Byte& AValeur);

    template <class T>
    void Serialiser(Preference<T>& APreference) {
        Serialiser(APreference.Champ());
    }
    // Its count, then its elements.
    template <class T>
    void Serialiser(std::vector<T>& AListe) {
        if (FEnLecture)
            AListe.resize(std::size_t(LireNombre(FFormatter, sizeof(Integer))));
        else
            FFormatter.WriteInteger(Integer(AListe.size()));
        for (T& element : AListe)
            Serialiser(element);
    }
    template <class T, std::size_t N>
    void Serialiser(std::array<T, N>& ATableau) {
        for (T& element : ATableau)
            Serialiser(element);
    }
    template <class E, class T>
    void Serialiser(Tableau<E, T>& ATableau) {
        for (T& element : ATableau.Valeurs)
            Serialiser(element);
    }
    template <class T>
    void Serialiser(T& AValeur) {
        if constexpr (requires { AValeur.Serialiser(*this); })
            AValeur.Serialiser(*this);
        else if constexpr (!EstOuverte<T>)
            SerialiserDecrit(&AValeur, Decrit<T>::Type);
        else if constexpr (std::is_enum_v<T>)
            SerialiserOuverte(reinterpret_cast<Byte&>(AValeur));
        else
            AValeur = T::DepuisBits(Valeur<Byte>(AValeur.EnBits()));
    }

    IFormatter& FFormatter;
    const TypeVersion FVersion;
    const bool FEnLecture;
};
