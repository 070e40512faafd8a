#pragma once
// Digests and random bytes, by OpenSSL. They raise Exception when the library refuses.
#include "platform/files/Flux.h"
#include "platform/text/Nombres.h"

using EmpreinteMD5 = std::array<Byte, 16>;
using EmpreinteSHA256 = std::array<Byte, 32>;

// A text counts by its UTF-8 bytes; a stream by its whole content, wherever it stands and stays.
EmpreinteMD5 CalculerMD5(VueOctets ADonnees);
EmpreinteMD5 CalculerMD5(VueChaine ATexte);
EmpreinteMD5 CalculerMD5(TFlux& AFlux);
EmpreinteSHA256 CalculerSHA256(VueOctets ADonnees);
EmpreinteSHA256 CalculerSHA256(VueChaine ATexte);

inline Chaine EmpreinteMD5EnHexa(const EmpreinteMD5& AEmpreinte) {
    return OctetsEnHexa(AEmpreinte);
}
inline Chaine EmpreinteSHA256EnHexa(const EmpreinteSHA256& AEmpreinte) {
    return OctetsEnHexa(AEmpreinte);
}
// Raises EConvertError.
EmpreinteSHA256 HexaEnEmpreinteSHA256(VueChaine ATexte);

// Fit for keys.
void RemplirAleatoire(std::span<Byte> ADestination);
