#include "platform/codecs/Base64.h"

#include <openssl/evp.h>

std::string EnBase64(VueOctets AOctets) {
    std::string resultat(4 * ((AOctets.size() + 2) / 3), '\0');
    EVP_EncodeBlock(reinterpret_cast<Byte*>(resultat.data()), AOctets.data(), int(AOctets.size()));
    return resultat;
}
