#include "platform/codecs/Cryptographie.h"

#include <gtest/gtest.h>

#include "Dossier.h"
#include "platform/Erreurs.h"
#include "platform/codecs/SipHash.h"

namespace {

TEST(Cryptographie, VecteursDesNormes) {
    struct {
        const Char *Texte, *MD5, *SHA256;
    } cas[] = {
        {u"", u"D41D8CD98F00B204E9800998ECF8427E", u"E3B0C44298FC1C149AFBF4C8996FB92427AE41E4649B934CA495991B7852B855"},
        {u"abc", u"900150983CD24FB0D6963F7D28E17F72",
         u"BA7816BF8F01CFEA414140DE5DAE2223B00361A396177A9CB410FF61F20015AD"},
        {u"abcdbcdecdefdefgefghfghighijhijkijkljklmklmnlmnomnopnopq", u"8215EF0796A20BCAAAE116D3876C664A",
         u"248D6A61D20638B8E5C026930C3E6039A33CE45964FF2167F6ECEDD419DB06C1"},
        {u"12345678901234567890123456789012345678901234567890123456789012345678901234567890",
         u"57EDF4A22BE3C955AC49DA2E2107B67A", u"F371BC4A311F2B009EEF952DD83CA80E2B60026C8E935592D0F9C308453C813E"},
    };
    for (auto& c : cas) {
        EXPECT_EQ(EmpreinteMD5EnHexa(CalculerMD5(c.Texte)), c.MD5);
        EXPECT_EQ(EmpreinteSHA256EnHexa(CalculerSHA256(c.Texte)), c.SHA256);
    }
    const Byte utf8[] = {0xC3, 0xA9};
    EXPECT_EQ(CalculerMD5(u"é"), CalculerMD5(VueOctets(utf8)));
    EXPECT_EQ(CalculerSipHash({0x0706050403020100, 0x0F0E0D0C0B0A0908}, 0x03020100), 0xCF2794E0277187B7);
}

TEST(Cryptographie, UnFluxCompteEntierEtGardeSaPosition) {
    DossierDEssai dossier;
    Octets contenu(200'000, 'a');
    EmpreinteMD5 attendue = CalculerMD5(contenu);

    TFluxFichier fichier(u"f", ModeOuverture::Creation);
    TFluxMemoire memoire;
    for (TFlux* flux : {static_cast<TFlux*>(&fichier), static_cast<TFlux*>(&memoire)}) {
        flux->EcrireTout(contenu.data(), contenu.size());
        flux->DefinirPosition(150'000);
        EXPECT_EQ(CalculerMD5(*flux), attendue);
        EXPECT_EQ(flux->Position(), 150'000);
    }
}

TEST(Cryptographie, HexadecimalStrict) {
    EXPECT_EQ(OctetsEnHexa(Octets{0x00, 0xAB}), u"00AB");
    Octets lus(2);
    EXPECT_TRUE(EssayerHexaEnOctets(u"12EF", lus));
    EXPECT_EQ(lus, Octets({0x12, 0xEF}));
    for (VueChaine faux : {u"12ef", u"12E", u"12EF0", u"12EG", u""})
        EXPECT_FALSE(EssayerHexaEnOctets(faux, lus));
    EXPECT_TRUE(EssayerHexaEnOctets(u"", {}));
    EXPECT_EQ(HexaEnEmpreinteSHA256(EmpreinteSHA256EnHexa(CalculerSHA256(u"x"))), CalculerSHA256(u"x"));
    EXPECT_THROW(HexaEnEmpreinteSHA256(u"00"), EConvertError);
}

}  // namespace
