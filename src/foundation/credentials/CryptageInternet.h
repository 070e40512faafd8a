#pragma once
// Texts coded under a key text, so that they can be checked when they come back: the MD5 of text and key, the text's length
// in ten digits, then the payload. A text that doesn't check raises EExceptionChiffrement; one that should be hexadecimal and
// isn't, EConvertError.
#include "platform/codecs/Chiffreur.h"

class TCryptageInternet {
public:
    // The payload is the hexadecimal of the text's UTF-8, completed with zeros and encrypted by AES in ECB mode.
    static Chaine FluxCrypteString(VueChaine AFluxACrypter, VueChaine ACle);
    static Chaine FluxDecrypteString(VueChaine AFluxADecrypter, VueChaine ACle);

    // Scrambles, or restores, the identity with which the server logs in: that form, put through a hundred rounds of keys
    // derived from ACle.
    static Chaine CryptageStringService(VueChaine ATexte, bool ACryptage, VueChaine ACle);
};
