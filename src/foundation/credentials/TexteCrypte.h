#pragma once
// The common ground of stored logins and passwords: a record of N bytes that holds a text of (N - 4) / 2 characters,
// scrambled. It is stored and sent as it is. Two records of the same text differ in their bytes: compare with
// ComparerAvec. A record never set holds no text that means anything.
#include "foundation/credentials/CryptageChaine.h"
#include "foundation/objects/Description.h"
#include "platform/text/Nombres.h"

template <std::size_t N>
struct TexteCrypte {
    std::array<Byte, N> FValeurCryptee = {};

    Chaine GetValeur() const { return DecrypterChaine(FValeurCryptee); }
    Chaine VersHexa() const { return OctetsEnHexa(FValeurCryptee); }
    // Raises EConvertError for anything but the upper-case digits of the whole record.
    void DepuisHexa(VueChaine ATexte) { HexaEnOctets(ATexte, FValeurCryptee); }

    // By the texts, ignoring case.
    int ComparerAvec(const TexteCrypte& AAutre) const {
        return ComparerChainesCryptees(FValeurCryptee, AAutre.FValeurCryptee);
    }
    bool MemeValeurQue(const TexteCrypte& AAutre) const { return ComparerAvec(AAutre) == 0; }
};

// The comparer of fields of these types, for indexes.
template <class T>
Integer ComparerTextesCryptes(const void* AGauche, const void* ADroite) {
    return static_cast<const T*>(AGauche)->ComparerAvec(*static_cast<const T*>(ADroite));
}
