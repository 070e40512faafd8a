#pragma once
// A user's login as records hold it: without blanks around it, in capitals, cut at 32 characters, scrambled.
#include "foundation/credentials/TexteCrypte.h"

struct TypeLoginCrypte : TexteCrypte<68> {
    // From the older stored form, of one byte a character.
    void DepuisTableauOctets(VueOctets AAncienneForme);
};
ATTRIBUTS_TYPE(TypeLoginCrypte)
DECRIRE_OPAQUE(TypeLoginCrypte)

TypeLoginCrypte ChaineVersLoginCrypte(VueChaine ATexte);
inline Chaine LoginCrypteVersChaine(const TypeLoginCrypte& ALogin) {
    return ALogin.GetValeur();
}
// 136 digits; the reverse raises EConvertError for any other text.
inline Chaine LoginCrypteVersHexa(const TypeLoginCrypte& ALogin) {
    return ALogin.VersHexa();
}
TypeLoginCrypte HexaVersLoginCrypte(VueChaine ATexte);
