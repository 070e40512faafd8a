/*
 * Checks two ways of encrypting text into hexadecimal with a key, where a wrong key must raise an
 * error and never give wrong text.
 */
#include "foundation/credentials/CryptageInternet.h"

#include <gtest/gtest.h>

namespace {

TEST(CryptageInternet, LaFormeAesPorteEmpreinteEtLongueur) {
    EXPECT_EQ(TCryptageInternet::FluxCrypteString(u"", u""), u"D41D8CD98F00B204E9800998ECF8427E0000000000");
    // 32 digits of fingerprint, 10 of length (3 characters) and 32 for one 16-byte AES block make
    // 74.
    const Chaine code = u"C3EB4B0FE2AEA0B4AA31AC9C47EBFF4E00000000035B0F423B411886886A22F934CA4BB82B";
    EXPECT_EQ(TCryptageInternet::FluxCrypteString(u"été", u"clé"), code);
    EXPECT_EQ(TCryptageInternet::FluxDecrypteString(code, u"clé"), u"été");

    EXPECT_THROW(TCryptageInternet::FluxDecrypteString(code, u"autre"), EExceptionChiffrement);
    // In turn: a length cut short, a last block missing one byte, and a length that begins with 9
    // and exceeds the data.
    for (const Chaine& faux : {code.substr(0, 41), code.substr(0, 72), Chaine(code).replace(32, 1, u"9")})
        EXPECT_THROW(TCryptageInternet::FluxDecrypteString(faux, u"clé"), EExceptionChiffrement);
}

TEST(CryptageInternet, LIdentiteNeSeRelitQuAvecSaCle) {
    const Chaine identite = u"7 SERVEURMOT DE PASSÉ";
    Chaine code = TCryptageInternet::CryptageStringService(identite, true, u"0123456789ABCDEF0");
    EXPECT_EQ(code.size(), 2u * (48 + 32 * 2));
    EXPECT_EQ(TCryptageInternet::CryptageStringService(code, false, u"0123456789ABCDEF0"), identite);
    // The keys differ only in their 17th character, so none may be ignored past the 16th.
    EXPECT_THROW(TCryptageInternet::CryptageStringService(code, false, u"0123456789ABCDEF1"), EExceptionChiffrement);
}

}  // namespace
