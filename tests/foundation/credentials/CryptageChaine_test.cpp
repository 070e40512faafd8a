/*
 * Checks the stored form of encrypted texts, logins and passwords. Fixed byte strings prove that
 * old data can still be read, and round trips cover what is written now. The first four bytes vary
 * from one encryption to the next, so equality is decided on the decrypted text and not on the
 * bytes. Logins and passwords add their own rules on case, blanks and length.
 */
#include "foundation/credentials/CryptageChaine.h"

#include <gtest/gtest.h>

#include "foundation/credentials/Type_LoginCrypte.h"
#include "foundation/credentials/Type_MotDePasseCrypte.h"
#include "platform/Erreurs.h"
#include "serialisation/types/AttributsType.h"

namespace {

Octets DeHexa(VueChaine ATexte) {
    Octets octets(ATexte.size() / 2);
    HexaEnOctets(ATexte, octets);
    return octets;
}

// Written by an independent program: what is stored today must be read for ever.
TEST(CryptageChaine, LesTextesStockesSeRelisent) {
    EXPECT_EQ(DecrypterChaine(DeHexa(u"123456F89CF194E1D43897A8926056366336050106E1ABADCDB5BC6D")), u"Été 2024");
    // The same reading in one byte per character, an older form that the login and password types
    // below also accept.
    EXPECT_EQ(DecrypterChaineAnsi(DeHexa(u"0102030475D16D2D00")), u"éa@");
}

TEST(CryptageChaine, UnTexteEstCoupeALaTailleDuTampon) {
    // A buffer of n bytes holds (n - 4) / 2 characters: 68 gives 32 of the 40, 16 just fits the
    // six of "secret", and 4 leaves room for none.
    struct {
        std::size_t Taille;
        VueChaine Texte, Relu;
    } cas[] = {{68, u"0123456789012345678901234567890123456789", u"01234567890123456789012345678901"},
               {16, u"secret", u"secret"},
               {4, u"secret", u""}};
    for (auto& c : cas) {
        Octets tampon(c.Taille), autre(c.Taille);
        CrypterChaine(c.Texte, tampon);
        CrypterChaine(c.Texte, autre);
        EXPECT_EQ(DecrypterChaine(tampon), c.Relu);
        // Even the 4-byte buffers differ, since the varying part is all they hold.
        EXPECT_NE(tampon, autre);
        EXPECT_EQ(ComparerChainesCryptees(tampon, autre), 0);
    }
    EXPECT_EQ(DecrypterChaine({}), u"");

    Octets impair(7, 1), court(3);
    EXPECT_THROW(CrypterChaine(u"a", impair), ERangeError);
    // An odd size can't hold whole two-byte characters; it is refused before anything is written,
    // so the ones are intact.
    EXPECT_EQ(impair, Octets(7, 1));
    EXPECT_THROW(DecrypterChaine(impair), ERangeError);
    EXPECT_THROW(CrypterChaine(u"a", court), ERangeError);
}

TEST(TypeLoginCrypte, EnCapitalesSansBlancsEtComparable) {
    TypeLoginCrypte login = ChaineVersLoginCrypte(u"  dupont.é ");
    EXPECT_EQ(LoginCrypteVersChaine(login), u"DUPONT.É");
    EXPECT_TRUE(HexaVersLoginCrypte(LoginCrypteVersHexa(login)).MemeValeurQue(login));
    EXPECT_THROW(HexaVersLoginCrypte(Chaine(136, u'a')), EConvertError);

    // The comparison registered for the type takes pointers to two logins and orders them by
    // decrypted text: DUPONT.É precedes DURAND because P comes before R.
    auto comparer = Decrit<TypeLoginCrypte>::Type.Attributs->Comparateur;
    TypeLoginCrypte meme = ChaineVersLoginCrypte(u"Dupont.É"), suivant = ChaineVersLoginCrypte(u"durand");
    EXPECT_EQ(comparer(&login, &meme), 0);
    EXPECT_EQ(comparer(&login, &suivant), -1);

    login.DepuisTableauOctets(DeHexa(u"0102030475D16D2D00"));
    EXPECT_EQ(LoginCrypteVersChaine(login), u"ÉA@");
}

TEST(TypeMotDePasseCrypte, CasseLongueurEtAncienneForme) {
    TypeMotDePasseCrypte capitales, minuscules;
    capitales.SetValeur(u"abc");
    minuscules.SetValeurAvecCase(u"abc");
    EXPECT_EQ(capitales.GetValeur(), u"ABC");
    EXPECT_EQ(minuscules.GetValeur(), u"abc");
    // Case is ignored here even though one of the two passwords was stored with it.
    EXPECT_TRUE(capitales.MemeValeurQue(minuscules));
    capitales.SetValeur(u"1234567890123");
    // Thirteen characters are cut to twelve without an error.
    EXPECT_EQ(capitales.Longueur(), 12u);

    Octets ancien = DeHexa(u"0102030475D16D2D00");
    capitales.DepuisTableauOctets(ancien);
    // The flag keeps the case of the old bytes; without it they are read in capitals.
    minuscules.DepuisTableauOctets(ancien, true);
    EXPECT_EQ(capitales.GetValeur(), u"ÉA@");
    EXPECT_EQ(minuscules.GetValeur(), u"éa@");
    capitales.DepuisTableauOctets(DeHexa(u"01020304DCDD4C5D9E7B77141EE5D56A"));  // the marker
    EXPECT_EQ(capitales.GetValeur(), u"");
}

}  // namespace
