#pragma once
// One value of a stored record: how it lies there, and what it holds between the stream and the article.
#include "foundation/objects/Description.h"

struct FormatNet {
    enum Sorte : Byte {
        Absent,       // takes no place
        Trou,         // alignment, which only records copied as raw bytes hold
        Brut,         // its bytes
        Texte,        // a byte count and the bytes
        CourteAnsi,   // a length and a fixed number of characters
        CourteLarge,  //
        Liste,        // a count and the elements
        Suite,        // a count of its own, then such a list, which may be longer
    };

    Sorte Stockage = Absent;
    Cardinal Taille = 0;  // in the record, where a text or a list counts 4
    Cardinal TailleElement = 0;

    // For a type that is one value: no record, and no array.
    static FormatNet De(const DescriptionType& AType);
};

struct ValeurNet {
    FormatNet Format;
    Byte* Place = nullptr;  // of what has a fixed size
    Chaine Texte;
    Octets Liste;

    template <class V>
    decltype(auto) Comme() const {
        if constexpr (std::is_same_v<V, Chaine>) {
            return (Texte);
        } else if constexpr (std::is_same_v<V, Octets>) {
            return (Liste);
        } else if constexpr (std::is_same_v<V, Boolean>) {
            return *Place != 0;
        } else {
            V valeur;
            std::memcpy(&valeur, Place, sizeof valeur);
            return valeur;
        }
    }
    template <class V>
    void Poser(const V& AValeur) {
        if constexpr (std::is_same_v<V, Chaine>)
            Texte = AValeur;
        else if constexpr (std::is_same_v<V, Octets>)
            Liste = AValeur;
        else
            std::memcpy(Place, &AValeur, sizeof AValeur);
    }

    // Of a text or a short text. Raises for a length above the capacity.
    Chaine EnTexte() const;
    // The elements that count, of a Suite. Raises EExceptionDeserialisationArticle when the list lacks some.
    std::vector<Integer> EnEntiers() const;
};
