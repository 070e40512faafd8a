#pragma once
// A field of a record on the wire: its type and its offset. The fields of a record stand together, as the table of its
// layout, and serve to write it and to read it:
//
//     constexpr Champ<Word> PortTCP{83};
//     Word port = PortTCP.Lire(parametre);
//
// A field is a number, an array of bytes or a short text, all little-endian like the machine.
#include <bit>

#include "platform/Types.h"

static_assert(std::endian::native == std::endian::little);

// Raises EMauvaisFormat.
[[noreturn]] void ErreurTaille();

// So many bytes from an offset. Raises EMauvaisFormat unless they lie inside the record.
inline VueOctets Extraire(VueOctets ARecord, std::size_t ADecalage, Int64 ANombre) {
    if (ADecalage > ARecord.size() || ANombre < 0 || std::size_t(ANombre) > ARecord.size() - ADecalage)
        ErreurTaille();
    return ARecord.subspan(ADecalage, std::size_t(ANombre));
}

template <class T>
struct Champ {
    std::size_t Decalage;

    constexpr std::size_t Fin() const { return Decalage + sizeof(T); }

    // Raises EMauvaisFormat for a record that is too short, and for a text that is longer than its room.
    T Lire(VueOctets ARecord) const {
        T valeur;
        std::memcpy(static_cast<void*>(&valeur), Extraire(ARecord, Decalage, sizeof(T)).data(), sizeof(T));
        if constexpr (requires { valeur.FLongueur; }) {
            if (valeur.FLongueur > valeur.FCaracteres.size())
                ErreurTaille();
        }
        return valeur;
    }

    // The record grows as needed, by zeros.
    void Ecrire(Octets& ARecord, const T& AValeur) const {
        ARecord.resize(std::max(ARecord.size(), Fin()));
        std::memcpy(ARecord.data() + Decalage, &AValeur, sizeof(T));
    }
};

// A count of 32 bits and that many bytes, which end the record.
struct ChampDonnees {
    Champ<Integer> Taille;

    VueOctets Lire(VueOctets ARecord) const { return Extraire(ARecord, Taille.Fin(), Taille.Lire(ARecord)); }
    void Ecrire(Octets& ARecord, VueOctets ADonnees) const {
        Taille.Ecrire(ARecord, Integer(ADonnees.size()));
        ARecord.insert(ARecord.end(), ADonnees.begin(), ADonnees.end());
    }
};
