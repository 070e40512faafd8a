#include "platform/codecs/Base64.h"

#include <openssl/evp.h>

std::string EnBase64(VueOctets AOctets) {
    std::string resultat(4 * ((AOctets.size() + 2) / 3), '\0');
    EVP_EncodeBlock(reinterpret_cast<Byte*>(resultat.data()), AOctets.data(), int(AOctets.size()));
    return resultat;
}

std::optional<Octets> DeBase64(std::string_view ATexte) {
    Octets octets(3 * ((ATexte.size() + 3) / 4));
    int taille = EVP_DecodeBlock(octets.data(), reinterpret_cast<const Byte*>(ATexte.data()), int(ATexte.size()));
    taille -= ATexte.ends_with("==") ? 2 : ATexte.ends_with('=');  // the library gives zeros for the padding
    if (taille < 0)
        return std::nullopt;
    octets.resize(std::size_t(taille));
    return octets;
}
