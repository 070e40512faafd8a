/*
 * Writes integers, reals and bytes as text and reads them back. Integers are read in two steps:
 * LireNaturel takes off blanks, sign and prefix and answers an amount with flags, then LireSigne
 * fits it into the target type. Refused text gives an empty optional or false, which EnInteger and
 * HexaEnOctets turn into EConvertError. The separators come from ICU for a locale, with defaults
 * where it gives none that serves.
 */
#include "platform/text/Nombres.h"

#include <unicode/unum.h>

#include <charconv>
#include <cmath>

#include "platform/Erreurs.h"
#include "platform/text/Format.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(Nombres, Hexadecimal, u"Valeur héxadécimale incorrecte");
TEXTE_TRADUISIBLE(Nombres, Entier, u"'%s' n'est pas une valeur entière correcte");

namespace {

constexpr VueChaine ChiffresHexa = u"0123456789ABCDEF";

// -1 for what is none of them. By a table: whether a digit of a cipher text is a letter can't be foreseen.
int ValeurHexa(Char AChiffre) {
    // For a character that isn't in the list, find answers npos, which the cast turns into -1.
    // Small letters aren't in it, so they are refused.
    static constexpr auto valeurs = [] {
        std::array<ShortInt, 128> table;
        for (Char c = 0; c < table.size(); ++c)
            table[c] = ShortInt(ChiffresHexa.find(c));
        return table;
    }();
    return AChiffre < valeurs.size() ? valeurs[AChiffre] : -1;
}

template <class T>
Chaine EnChiffres(T AValeur) {
    // The longest 64-bit numbers take 20 characters, sign included. to_chars writes no final zero,
    // so the pointer it answers bounds the text.
    char tampon[24];
    auto fin = std::to_chars(tampon, tampon + sizeof tampon, AValeur).ptr;
    return Chaine(tampon, fin);
}

struct Naturel {
    UInt64 Valeur;
    bool Negatif;
    bool Hexa;
};

std::optional<Naturel> LireNaturel(VueChaine ATexte) {
    Naturel n{0, false, false};
    while (!ATexte.empty() && ATexte.front() == u' ')
        ATexte.remove_prefix(1);
    if (!ATexte.empty() && (ATexte.front() == u'-' || ATexte.front() == u'+')) {
        n.Negatif = ATexte.front() == u'-';
        ATexte.remove_prefix(1);
    }
    for (VueChaine prefixe : {u"$", u"0x", u"0X", u"x", u"X"}) {
        if (ATexte.starts_with(prefixe)) {
            n.Hexa = true;
            ATexte.remove_prefix(prefixe.size());
            break;
        }
    }
    char chiffres[32];
    // Leading zeros count among the 32 characters, so a longer text is refused even if its value
    // would fit. A sign or prefix with nothing behind it is refused too.
    if (ATexte.empty() || ATexte.size() > sizeof chiffres)
        return std::nullopt;
    // "?" is a digit in neither base, so a character outside ASCII stops from_chars before the
    // end. A second sign does too, since the value is unsigned.
    std::transform(ATexte.begin(), ATexte.end(), chiffres, [](Char c) { return c < 128 ? char(c) : '?'; });
    const char* fin = chiffres + ATexte.size();
    auto lu = std::from_chars(chiffres, fin, n.Valeur, n.Hexa ? 16 : 10);
    if (lu.ec != std::errc() || lu.ptr != fin)
        return std::nullopt;
    return n;
}

// Hexadecimal digits give the bits of the value, decimal ones its amount.
template <class T>
std::optional<T> LireSigne(VueChaine ATexte) {
    using NonSigne = std::make_unsigned_t<T>;
    auto n = LireNaturel(ATexte);
    if (!n)
        return std::nullopt;
    // For a T of 32 bits, decimal digits go up to 2147483647, or 2147483648 behind a minus.
    // "$FFFFFFFF" is within its bound and reads as -1.
    UInt64 plafond = n->Hexa ? NonSigne(-1) : NonSigne(std::numeric_limits<T>::max()) + n->Negatif;
    if (n->Valeur > plafond)
        return std::nullopt;
    // The negation is done in the unsigned type, where it wraps: the lowest value of T has no
    // positive counterpart to negate.
    return T(n->Negatif ? NonSigne(0) - NonSigne(n->Valeur) : NonSigne(n->Valeur));
}

struct Separateurs {
    Char Decimal = u',';
    Char Milliers = u'\u00A0';

    explicit Separateurs(const std::string& ALocale) {
        UErrorCode erreur = U_ZERO_ERROR;
        UNumberFormat* format = unum_open(UNUM_DECIMAL, nullptr, 0, ALocale.c_str(), nullptr, &erreur);
        if (U_FAILURE(erreur))
            return;
        for (auto [symbole, separateur] :
             {std::pair(UNUM_DECIMAL_SEPARATOR_SYMBOL, &Decimal), {UNUM_GROUPING_SEPARATOR_SYMBOL, &Milliers}}) {
            Char texte[8];
            // A symbol that isn't exactly one character leaves the default in place.
            if (unum_getSymbol(format, symbole, texte, 8, &erreur) == 1)
                *separateur = texte[0];
        }
        unum_close(format);
    }
};

}  // namespace

Chaine EntierEnTexte(Int64 AValeur) {
    return EnChiffres(AValeur);
}
Chaine CardinalEnTexte(UInt64 AValeur) {
    return EnChiffres(AValeur);
}

// Digits come out lowest first and are turned round at the end. AChiffres is a minimum: 0x1A3 with
// 2 gives "1A3", 5 with 4 gives "0005".
Chaine EnHexa(UInt64 AValeur, unsigned AChiffres) {
    Chaine resultat;
    for (; AValeur || resultat.size() < AChiffres; AValeur >>= 4)
        resultat += ChiffresHexa[AValeur & 15];
    std::reverse(resultat.begin(), resultat.end());
    return resultat;
}

std::optional<Int64> LireEntier(VueChaine ATexte) {
    return LireSigne<Int64>(ATexte);
}
std::optional<Integer> LireInteger(VueChaine ATexte) {
    return LireSigne<Integer>(ATexte);
}
Integer EnInteger(VueChaine ATexte) {
    if (auto valeur = LireInteger(ATexte))
        return *valeur;
    throw EConvertError(RS_Entier.Formater(ATexte));
}

Chaine ReelEnTexte(Extended AValeur, Char ASeparateur) {
    if (std::isnan(AValeur))
        return u"NAN";
    if (std::isinf(AValeur))
        return AValeur < 0 ? u"-INF" : u"INF";
    char tampon[40];
    std::snprintf(tampon, sizeof tampon, "%.15Lg", AValeur == 0 ? 0 : AValeur);  // there is no -0
    Chaine resultat;
    for (const char* p = tampon; *p; ++p) {
        if (*p == '.') {
            resultat += ASeparateur;
        } else if (*p == 'e') {
            // "1e-05" reads "1E-5", "1e+20" reads "1E20".
            return resultat + u'E' + EntierEnTexte(std::atoi(p + 1));
        } else {
            resultat += Char(*p);
        }
    }
    return resultat;
}

std::optional<Double> LireReel(VueChaine ATexte, Char ASeparateur) {
    std::string texte;
    for (Char c : SansBlancs(ATexte)) {
        // The standard reader also takes "inf", "nan" and hexadecimal digits: only the letter of an exponent passes.
        bool admis = (c >= u'0' && c <= u'9') || c == u'-' || c == u'+' || c == u'e' || c == u'E' || c == ASeparateur;
        // With "," as ASeparateur, a "." is refused, and so is a blank inside the number.
        if (!admis)
            return std::nullopt;
        texte += c == ASeparateur ? '.' : char(c);
    }
    const char* debut = texte.c_str();
    const char* fin = debut + texte.size();
    // from_chars takes no leading "+", so it is skipped here. Before a "-" it stays, and "+-5" is
    // refused.
    if (*debut == '+' && debut[1] != '-')
        ++debut;
    double valeur;
    auto lu = std::from_chars(debut, fin, valeur);
    if (lu.ec != std::errc() || lu.ptr != fin)
        return std::nullopt;
    return valeur;
}

Char SeparateurDecimal() {
    return SelonLocale<Separateurs>().Decimal;
}
Char SeparateurMilliers() {
    return SelonLocale<Separateurs>().Milliers;
}

Chaine OctetsEnHexa(VueOctets AOctets) {
    Chaine resultat(2 * AOctets.size(), u'0');
    Char* chiffre = resultat.data();
    for (Byte octet : AOctets) {
        *chiffre++ = ChiffresHexa[octet >> 4];
        *chiffre++ = ChiffresHexa[octet & 15];
    }
    return resultat;
}

bool EssayerHexaEnOctets(VueChaine ATexte, std::span<Byte> AOctets) {
    if (ATexte.size() != 2 * AOctets.size())
        return false;
    for (std::size_t i = 0; i < AOctets.size(); ++i) {
        int haut = ValeurHexa(ATexte[2 * i]), bas = ValeurHexa(ATexte[2 * i + 1]);
        if (haut < 0 || bas < 0)
            return false;
        // "A3" gives 10 << 4 | 3 = 163. Bytes written before a refused digit stay there, so after
        // false the content of AOctets means nothing.
        AOctets[i] = Byte(haut << 4 | bas);
    }
    return true;
}

void HexaEnOctets(VueChaine ATexte, std::span<Byte> AOctets) {
    if (!EssayerHexaEnOctets(ATexte, AOctets))
        throw EConvertError(RS_Hexadecimal);
}
