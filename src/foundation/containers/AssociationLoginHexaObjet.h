#pragma once
// What belongs to each user, under the login as requests and files hold it: the 136 hexadecimal digits of a scrambled
// record. A login has many such forms, and they are one key.
#include "foundation/containers/Association.h"
#include "foundation/credentials/Type_LoginCrypte.h"
#include "platform/text/Texte.h"

struct CleLoginHexa {
    CleLoginHexa() = default;
    // Raises EConvertError for any other text.
    template <std::convertible_to<VueChaine> T>
    CleLoginHexa(const T& AHexa) : Hexa(AHexa), Login(HexaVersLoginCrypte(AHexa).GetValeur()) {}

    bool operator<(const CleLoginHexa& AAutre) const { return ComparerCles(Login, AAutre.Login) < 0; }

    Chaine Hexa;
    Chaine Login;  // unscrambled once, not at each comparison
};

// The values are std::unique_ptr<T> or T*, as in any association.
template <class V>
using TAssociationLoginHexaObjet = Association<CleLoginHexa, V>;
