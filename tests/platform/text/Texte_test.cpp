/*
 * Checks conversions between UTF-16, UTF-8 and ANSI, then comparisons, sort keys, case, and the
 * reading, writing and formatting of numbers. Tables fix the expected answers for known edge
 * cases. Where a fast path could drift from the slow one, random texts from a fixed seed are
 * compared with a reference, so a failure comes back identically on the next run.
 */
#include "platform/text/Texte.h"

#include <gtest/gtest.h>
#include <unicode/ucol.h>

#include <random>

#include "platform/Erreurs.h"
#include "platform/text/Format.h"
#include "platform/text/Nombres.h"

namespace {

TEST(Texte, LesConversionsNEchouentJamais) {
    EXPECT_EQ(EnUtf8(u"é€😀"), "é€😀");
    EXPECT_EQ(DeUtf8("é€😀"), u"é€😀");
    // Half a surrogate pair becomes U+FFFD, EF BF BD in UTF-8. The expected literal is cut in two
    // because the 'b' would otherwise be read as one more digit of the hex escape.
    EXPECT_EQ(EnUtf8(Chaine{u'a', 0xD800, u'b', 0xDC00}),
              "a\xEF\xBF\xBD"
              "b\xEF\xBF\xBD");
    // A cut sequence, an overlong form, an encoded surrogate and a lone continuation.
    EXPECT_EQ(DeUtf8("\xE2\x82x"), u"\uFFFDx");
    EXPECT_EQ(DeUtf8("\xC0\xAF"), u"\uFFFD\uFFFD");
    // Three marks here but one for the cut sequence above: E2 82 is a valid beginning and is
    // replaced as a whole, while ED can't be followed by A0, so the bytes fail one by one.
    EXPECT_EQ(DeUtf8("\xED\xA0\x80"), u"\uFFFD\uFFFD\uFFFD");
    EXPECT_EQ(DeUtf8("\x80"), u"\uFFFD");

    // Valid UTF-8 is kept and stray bytes are read as ANSI in the same text: E9 gives é, 80 gives
    // €, and the unfinished E2 82 gives two characters.
    EXPECT_EQ(DeUtf8OuAnsi("é \xE9\x80 \xE2\x82"), u"é é€ â‚");
    EXPECT_EQ(TexteDe(EnOctetsUtf8(u"a😀é")), "a😀é");

    EXPECT_EQ(EnAnsi(u"œuf à 3 €, 日"), "\x9Cuf \xE0 3 \x80, ?");
    EXPECT_EQ(DeAnsi("\x9Cuf \xE0 3 \x80"), u"œuf à 3 €");
}

// Plain ASCII goes by blocks.
TEST(Texte, LesConversionsVoientUnCaractereAToutesLesPlaces) {
    // The four characters take two, two, three and four bytes, and the last one takes two UTF-16
    // units. Sliding them over places 0 to 40 puts them at the start, at the end and across the
    // edges of any block in between.
    for (auto [unites, octets] : {std::pair<Chaine, std::string>{u"é", "é"}, {u"Ā", "Ā"}, {u"€", "€"}, {u"😀", "😀"}}) {
        for (std::size_t place = 0; place <= 40; ++place) {
            Chaine texte = Chaine(40, u'a').insert(place, unites);
            std::string utf8 = std::string(40, 'a').insert(place, octets);
            EXPECT_EQ(EnUtf8(texte), utf8);
            EXPECT_EQ(DeUtf8(utf8), texte);
        }
    }
}

TEST(Texte, LesTroisComparaisons) {
    // Accents count even when case does not: "cote" comes before "côte" in both columns, while
    // "abc" and "ABC" are equal in the first alone.
    struct {
        const Char *Gauche, *Droite;
        int SansCasse, AvecCasse;
    } cas[] = {
        {u"", u"", 0, 0},           {u"", u"a", -1, -1},        {u"abc", u"ABC", 0, -1},     {u"Abc", u"abd", -1, -1},
        {u"cote", u"côte", -1, -1}, {u"COTE", u"côte", -1, -1}, {u"côte", u"coter", -1, -1}, {u"éa", u"eb", -1, -1},
        {u"Z", u"é", 1, 1},         {u"É", u"é", 0, 1},         {u"a 1", u"a1", -1, -1},     {u"10", u"9", -1, -1},
        {u"a", u"a\u0301", -1, -1}, {u"aB", u"Ab", 0, -1},
    };
    for (auto& c : cas) {
        EXPECT_EQ(ComparerSansCasse(c.Gauche, c.Droite), c.SansCasse) << EnUtf8(c.Gauche) << " " << EnUtf8(c.Droite);
        // Swapping the sides must flip the sign, or a sort built on it would be inconsistent.
        EXPECT_EQ(ComparerSansCasse(c.Droite, c.Gauche), -c.SansCasse) << EnUtf8(c.Gauche) << " " << EnUtf8(c.Droite);
        EXPECT_EQ(ComparerAvecCasse(c.Gauche, c.Droite), c.AvecCasse) << EnUtf8(c.Gauche) << " " << EnUtf8(c.Droite);
    }
    // By code unit, Z (5A) comes before a (61), the reverse of the dictionary order.
    EXPECT_EQ(ComparerOrdinal(u"Z", u"a"), -1);
}

TEST(Texte, LaCleDeTriSuitLaComparaison) {
    // The emoji is given as two separate units, so random picks also produce lone surrogates.
    const Chaine lettres = u"aabbcceezzABEZ 019-'.,;()éèÉàçœŒæßñøđЖ日\u0301\u0327\u00AD\u0001\xD83D\xDE00·";
    std::mt19937 hasard(7);
    auto texte = [&] {
        Chaine resultat;
        // Up to 13 characters, and two times out of three they come from the first 20 entries, so
        // that many pairs share a beginning.
        for (unsigned n = hasard() % 14; n > 0; --n)
            resultat += lettres[hasard() % (hasard() % 3 ? 20 : lettres.size())];
        return resultat;
    };
    for (int i = 0; i < 100'000; ++i) {
        Chaine gauche = texte(), droite = texte();
        UInt64 cleGauche = CleDeTri(gauche), cleDroite = CleDeTri(droite);
        // Different keys must order the texts as the comparison does. Equal keys prove nothing, as
        // 64 bits can't hold a whole text, and callers then have to compare in full.
        if (cleGauche != cleDroite) {
            ASSERT_EQ(ComparerSansCasse(gauche, droite), cleGauche < cleDroite ? -1 : 1)
                << EnUtf8(gauche) << " | " << EnUtf8(droite);
        }
    }
}

// Plain texts are compared without the collator: it must agree on all, and also where a language takes two letters for one.
TEST(Texte, LaComparaisonRapideRepondCommeLeCollateur) {
    constexpr VueChaine lettres = u"aAbcChHlLoOesS 1-'·éÉœŒß\u0301\u0327\t\0";
    std::mt19937 hasard(1);
    auto texte = [&](Chaine ATexte) {
        for (std::size_t reste = hasard() % 5; reste > 0; --reste)
            ATexte += lettres[hasard() % lettres.size()];
        return ATexte;
    };
    const std::string courante = NomLocale();
    // Czech sorts "ch" as one letter and Danish does so with "aa", which a comparison letter by
    // letter would get wrong.
    for (const char* locale : {"fr-FR", "cs-CZ", "da-DK"}) {
        DefinirLocale(locale);
        UErrorCode erreur = U_ZERO_ERROR;
        UCollator* collateur = ucol_open(locale, &erreur);
        for (int i = 0; i < 20'000; ++i) {
            // On odd rounds both texts start with the same random prefix, so the difference comes
            // late or not at all; on even rounds they are independent.
            Chaine debut = texte({}), gauche = texte(debut), droite = texte(i % 2 ? debut : Chaine());
            auto attendu = [&](UCollationStrength AForce) {
                // One collator serves both checks, so its strength is set before each call:
                // secondary sees accents but not case, tertiary sees both.
                ucol_setStrength(collateur, AForce);
                return int(
                    ucol_strcoll(collateur, gauche.data(), int(gauche.size()), droite.data(), int(droite.size())));
            };
            ASSERT_EQ(ComparerSansCasse(gauche, droite), attendu(UCOL_SECONDARY)) << EnUtf8(gauche + u'|' + droite);
            ASSERT_EQ(ComparerAvecCasse(gauche, droite), attendu(UCOL_TERTIARY)) << EnUtf8(gauche + u'|' + droite);
        }
        ucol_close(collateur);
    }
    DefinirLocale(courante);
}

TEST(Texte, LaCasseGardeLaLongueur) {
    // ß stays as it is because its usual capital form, SS, would lengthen the text.
    EXPECT_EQ(EnMajuscules(u"straße œuvre ÿ"), u"STRAßE ŒUVRE Ÿ");
    EXPECT_EQ(EnMinuscules(u"ÉCOLE 😀"), u"école 😀");
}

TEST(Nombres, LectureEtEcriture) {
    EXPECT_EQ(LireInteger(u"  -12"), -12);
    // Hexadecimal fills the 32 bits as a pattern, hence -1, while decimal 2147483648 is one past
    // the maximum and is refused.
    EXPECT_EQ(LireInteger(u"$FFFFFFFF"), -1);
    EXPECT_EQ(LireInteger(u"2147483648"), std::nullopt);
    EXPECT_EQ(LireInteger(u"-2147483648"), std::numeric_limits<Integer>::min());
    EXPECT_EQ(LireEntier(u"0x10"), 16);
    // Leading blanks are accepted but trailing ones are not. The last value is 2 to the power 64,
    // one more than 64 bits can hold.
    for (VueChaine faux : {u"", u"-", u"12 ", u"1a", u"+-1", u"18446744073709551616"})
        EXPECT_EQ(LireEntier(faux), std::nullopt) << EnUtf8(faux);

    EXPECT_EQ(EnHexa(0xAB, 4), u"00AB");
    EXPECT_EQ(ReelEnTexte(0.1L, u','), u"0,1");
    EXPECT_EQ(ReelEnTexte(-1e20L, u'.'), u"-1E20");
    EXPECT_EQ(ReelEnTexte(0.00001L, u'.'), u"1E-5");
    EXPECT_EQ(LireReel(u" 1,5e2 ", u','), 150.0);
    // "1.5" fails because the caller named the comma as separator. A value too large is refused
    // too, rather than read as infinity.
    for (VueChaine faux : {u"", u"1.5", u"inf", u"0x1", u"1,5,0", u"1e999"})
        EXPECT_EQ(LireReel(faux, u','), std::nullopt) << EnUtf8(faux);
}

TEST(Format, LesEmplacements) {
    EXPECT_EQ(Formater(u"%d %s 100%%", -5, u"abc"), u"-5 abc 100%");
    EXPECT_EQ(Formater(u"(0x%0:.8x) : %1:s", 255, Chaine(u"x")), u"(0x000000FF) : x");
    // The SmallInt is widened with its sign to 32 bits before it is written, so it gets eight
    // digits and not four.
    EXPECT_EQ(Formater(u"%x %x", -1, SmallInt(-1)), u"FFFFFFFF FFFFFFFF");
    // The star takes its width from the arguments: 4 is the width and 1 the value.
    EXPECT_EQ(Formater(u"[%5d][%-5d][%.3d][%*d]", 42, 42, -7, 4, 1), u"[   42][42   ][-007][   1]");
    EXPECT_EQ(Formater(u"%.2s|%s", u"abc", Char(u'é')), u"ab|é");
    // Two decimals by default, and a half goes away from zero: 2.25 becomes 2,3.
    EXPECT_EQ(Formater(u"%f %.1f %g", 1.004, 2.25, 0.5), u"1,00 2,3 0,5");
    EXPECT_EQ(Formater(u"%.0f %.1f %f", 9.5, -99.96, 0.0), u"10 -100,0 0,00");
    // A negative value that rounds to zero loses its sign. Very large ones switch to an exponent
    // instead of a long row of digits.
    EXPECT_EQ(Formater(u"%f %g %.0f %f", -0.004, -0.0, 999999999999999999.0, -1e300), u"0,00 0 1E18 -1E300");
    EXPECT_EQ(Formater(u"%.1n", -1234567.25), u"-1\u202F234\u202F567,3");
    // A placeholder without an index goes on after the last one used: %0:s took the first
    // argument, so %s takes the second.
    EXPECT_EQ(Formater(u"%1:s %0:s %s", u"a", u"b"), u"b a b");
    EXPECT_EQ(Formater(u"%u", Cardinal(4294967295)), u"4294967295");
    for (VueChaine faux : {u"%d", u"%", u"%k", u"%9:s", u"%*s"})
        EXPECT_THROW(Formater(faux, u"texte"), EConvertError) << EnUtf8(faux);
}

}  // namespace
