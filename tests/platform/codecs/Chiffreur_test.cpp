#include "platform/codecs/Chiffreur.h"

#include <gtest/gtest.h>

#include "platform/codecs/Cryptographie.h"

namespace {

Octets Hexa(VueChaine ATexte) {
    Octets octets(ATexte.size() / 2);
    HexaEnOctets(ATexte, octets);
    return octets;
}

std::array<Byte, 16> Bloc(VueChaine ATexte) {
    std::array<Byte, 16> bloc;
    HexaEnOctets(ATexte, bloc);
    return bloc;
}

// NIST SP 800-38A, appendix F.
TEST(Chiffreur, AesSuitLesVecteursDeLaNorme) {
    const Octets clair = Hexa(
        u"6BC1BEE22E409F96E93D7E117393172AAE2D8A571E03AC9C9EB76FAC45AF8E51"
        u"30C81C46A35CE411E5FBC1191A0A52EFF69F2445DF4F9B17AD2B417BE66C3710");
    struct {
        ModeChiffrement Mode;
        VueChaine Chiffre;
    } cas[] = {
        {ModeChiffrement::ECB,
         u"3AD77BB40D7A3660A89ECAF32466EF97F5D3D58503B9699DE785895A96FDBAAF"
         u"43B1CD7F598ECE23881B00E3ED0306887B0C785E27E8AD3F8223207104725DD4"},
        {ModeChiffrement::CBC,
         u"7649ABAC8119B246CEE98E9B12E9197D5086CB9B507219EE95DB113A917678B2"
         u"73BED6B8E3C1743B7116E69E222295163FF1CAA1681FAC09120ECA307586E1A7"},
        {ModeChiffrement::OFB,
         u"3B3FD92EB72DAD20333449F8E83CFB4A7789508D16918F03F53C52DAC54ED825"
         u"9740051E9C5FECF64344F7A82260EDCC304C6528F659C77866A510D9C1D6AE5E"},
        {ModeChiffrement::CFB, u"3B79424C9C0DD436BACE9E0ED4586A4F32B9"},
        {ModeChiffrement::CTS, u"7649ABAC8119B246CEE98E9B12E9197D5086CB9B507219EE95DB113A917678B2"},
    };
    for (auto& c : cas) {
        SCOPED_TRACE(int(c.Mode));
        TChiffreurAES128 aes(Bloc(u"2B7E151628AED2A6ABF7158809CF4F3C"), c.Mode);
        aes.VecteurInitialisation = Bloc(u"000102030405060708090A0B0C0D0E0F");
        Octets chiffre = aes.Chiffrer(clair);
        EXPECT_EQ(chiffre.size(), 80u);
        EXPECT_EQ(OctetsEnHexa(chiffre).substr(0, c.Chiffre.size()), c.Chiffre);
        EXPECT_EQ(aes.Dechiffrer(chiffre), clair);
    }
}

TEST(Chiffreur, AesRefuseCeQuiNestPasComplete) {
    TChiffreurAES128 aes(u"clé", ModeChiffrement::ECB);
    EXPECT_EQ(aes.Cle(), CalculerMD5(u"clé"));
    for (VueChaine fin : {u"0100", u"1111", u"0102"}) {
        Octets bloc = Hexa(Chaine(28, u'1').append(fin));
        aes.ChiffrerPaddingMaison(bloc);
        EXPECT_FALSE(aes.TryDechiffrer(bloc));
        EXPECT_THROW(aes.Dechiffrer(bloc), EExceptionChiffrement);
    }
    Octets impair(17);
    EXPECT_FALSE(aes.TryDechiffrer(impair));
    EXPECT_FALSE(aes.TryDechiffrer({}));
    EXPECT_THROW(aes.ChiffrerPaddingMaison(impair), EExceptionChiffrement);
    EXPECT_THROW(aes.Chiffrer(Octets(3), impair), EExceptionChiffrement);
    EXPECT_EQ(aes.Dechiffrer(aes.Chiffrer(u"")), Octets());
}

// RFC 6229.
TEST(Chiffreur, Rc4RepartDuDebutAChaqueAppel) {
    TChiffreurRC4 rc4(Bloc(u"0102030405060708090A0B0C0D0E0F10"));
    for (int appel = 0; appel < 2; ++appel)
        EXPECT_EQ(OctetsEnHexa(rc4.Chiffrer(Octets(8))), u"9AC7CC9A609D1EF7");
}

}  // namespace
