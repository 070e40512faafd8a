#pragma once
// Symmetric ciphers with keys of 128 bits, by OpenSSL. An object holds a key and no other state: each call starts anew, from
// the initialisation vector or from the beginning of the key stream.
#include "platform/Erreurs.h"

class EExceptionChiffrement : public Exception {
public:
    // The library's error; 0 for a size that doesn't fit or a text that doesn't check.
    explicit EExceptionChiffrement(Cardinal ACode = 0);
};

using TypeCle128 = std::array<Byte, 16>;
using TypeVecteurInitialisation = std::array<Byte, 16>;

enum class ModeChiffrement : Byte { CBC = 1, ECB, OFB, CFB, CTS };

class TChiffreurAES128 {
public:
    static constexpr std::size_t TailleBloc = 16;

    TChiffreurAES128(const TypeCle128& ACle, ModeChiffrement AMode) : FCle(ACle), FMode(AMode) {}
    // The key is the MD5 of the text.
    TChiffreurAES128(VueChaine ATexteCle, ModeChiffrement AMode);
    // The key is drawn at random.
    explicit TChiffreurAES128(ModeChiffrement AMode);

    const TypeCle128& Cle() const { return FCle; }
    ModeChiffrement Mode() const { return FMode; }

    TypeVecteurInitialisation VecteurInitialisation = {};
    static TypeVecteurInitialisation GenererVecteurInitialisation();

    // With the standard padding (PKCS #7), which always adds a byte at least. A text counts by its UTF-8 bytes.
    static constexpr std::size_t TailleAvecPadding(std::size_t ATailleSansPadding) {
        return (ATailleSansPadding | (TailleBloc - 1)) + 1;
    }
    Octets Chiffrer(VueOctets AClair) const;
    Octets Chiffrer(VueChaine ATexte) const;
    // The destination has exactly the padded size.
    void Chiffrer(VueOctets AClair, std::span<Byte> AChiffre) const;
    // Bytes that don't end in a padding once decrypted give nothing, or raise. A wrong key passes one time in 256.
    std::optional<Octets> TryDechiffrer(VueOctets AChiffre) const;
    Octets Dechiffrer(VueOctets AChiffre) const;

    // In place, on whole blocks: the caller completes them with zeros and keeps the true length elsewhere.
    static constexpr std::size_t TailleAvecPaddingMaison(std::size_t ATailleSansPadding) {
        return (ATailleSansPadding + TailleBloc - 1) / TailleBloc * TailleBloc;
    }
    void ChiffrerPaddingMaison(std::span<Byte> ADonnees) const;
    void DechiffrerPaddingMaison(std::span<Byte> ADonnees) const;

private:
    void Appliquer(std::span<Byte> ADonnees, bool AChiffrer) const;

    TypeCle128 FCle;
    ModeChiffrement FMode;
};

// Long broken: only for what a peer or a stored text imposes. The output has the size of the input.
class TChiffreurRC4 {
public:
    explicit TChiffreurRC4(const TypeCle128& ACle) : FCle(ACle) {}
    explicit TChiffreurRC4(VueChaine ATexteCle);
    TChiffreurRC4();

    const TypeCle128& Cle() const { return FCle; }

    Octets Chiffrer(VueOctets AClair) const;
    Octets Chiffrer(VueChaine ATexte) const;
    void Chiffrer(VueOctets AClair, std::span<Byte> AChiffre) const;
    // False when the sizes differ.
    bool TryDechiffrer(VueOctets AChiffre, std::span<Byte> AClair) const;
    Octets Dechiffrer(VueOctets AChiffre) const { return Chiffrer(AChiffre); }

private:
    TypeCle128 FCle;
};
