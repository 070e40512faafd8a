/*
 * Fills templates with typed arguments and hands out the texts that people read. FormaterArguments
 * builds a Modele, whose Remplir goes through the template once: plain text is copied, and at a
 * "%" Emplacement reads index, side, width and precision before Valeur takes the argument and
 * writes it. These methods share FPosition, the place in the template, and FRang, the next
 * argument. A translatable text is answered through an atomic function pointer, or in French while
 * that is null.
 */
#include "platform/text/Format.h"

#include <atomic>
#include <cmath>

#include "platform/Erreurs.h"
#include "platform/text/Nombres.h"

TEXTE_TRADUISIBLE(Format, SansArgument, u"Aucun argument pour le format '%s'");
TEXTE_TRADUISIBLE(Format, Incompatible, u"Format '%s' invalide ou incompatible avec l'argument");

// The linker defines these two bounds itself, for a section whose name is a valid C identifier.
// They must keep the name that TEXTE_TRADUISIBLE gives to the section.
extern "C" const TexteTraduisible* const __start_textes_traduisibles[];
extern "C" const TexteTraduisible* const __stop_textes_traduisibles[];

namespace {

std::atomic<TypeTraducteur> Traducteur = nullptr;

// The decimal text of the 18 digits that count, rounded half up as people do.
std::string Arrondir(Extended AValeur, int APrecision) {
    char tampon[64];
    // Digits before the point, at least 1. The decimals fill up to 18 digits, but one more than
    // APrecision is always printed, since the rounding reads the first digit behind the cut.
    int entiers = AValeur == 0 ? 1 : std::max(1, int(std::floor(std::log10(std::fabs(AValeur)))) + 1);
    int longueur = std::snprintf(tampon, sizeof tampon, "%.*Lf", std::max(APrecision + 1, 18 - entiers), AValeur);
    std::string chiffres(tampon, std::size_t(longueur));
    // 9.96 at precision 1 is cut to "9.9"; the 6 rounds up, the carry makes both nines 0, skipping
    // the point, and a 1 goes in front: "10.0". At precision 0 the point is cut off too.
    std::size_t coupe = chiffres.find('.') + 1 + std::size_t(APrecision);
    bool monter = chiffres[coupe] >= '5';
    chiffres.resize(APrecision ? coupe : coupe - 1);
    for (std::size_t i = chiffres.size(); monter && i-- > 0 && chiffres[i] != '-';) {
        if (chiffres[i] == '.')
            continue;
        monter = chiffres[i] == '9';
        chiffres[i] = monter ? '0' : char(chiffres[i] + 1);
    }
    if (monter)
        chiffres.insert(chiffres[0] == '-', 1, '1');
    if (chiffres.find_first_not_of("-0.") == std::string::npos && chiffres[0] == '-')
        chiffres.erase(0, 1);  // nothing is left of what was below 0
    return chiffres;
}

Chaine ReelFixe(Extended AValeur, int APrecision, bool AMilliers) {
    // Written this way round, the test also sends NaN to the general form. Below 1e18, the digits
    // and at most 19 decimals fit the buffer of Arrondir.
    if (!(std::fabs(AValeur) < 1e18L))
        return ReelEnTexte(AValeur, SeparateurDecimal());
    std::string chiffres = Arrondir(AValeur, std::min(APrecision, 18));
    std::size_t point = std::min(chiffres.find('.'), chiffres.size());
    std::size_t debut = chiffres[0] == '-';
    Chaine resultat;
    for (std::size_t i = 0; i < chiffres.size(); ++i) {
        // Counts back from the point: in "1234567.50" separators go before indexes 1 and 4. The
        // test on debut keeps one from following a minus sign.
        if (AMilliers && i > debut && i < point && (point - i) % 3 == 0)
            resultat += SeparateurMilliers();
        resultat += i == point ? SeparateurDecimal() : Char(chiffres[i]);
    }
    return resultat;
}

}  // namespace

// One pass over a template.
class Modele {
public:
    Modele(VueChaine AModele, std::span<const ArgumentFormat> AArguments) : FModele(AModele), FArguments(AArguments) {}

    Chaine Remplir() {
        Chaine resultat;
        while (true) {
            std::size_t pourcent = FModele.find(u'%', FPosition);
            resultat += FModele.substr(FPosition, pourcent - FPosition);
            if (pourcent == VueChaine::npos)
                return resultat;
            FDebut = pourcent;
            FPosition = pourcent + 1;
            if (Suivant() == u'%') {
                ++FPosition;
                resultat += u'%';
            } else {
                Emplacement(resultat);
            }
        }
    }

private:
    [[noreturn]] void Echouer(const TexteTraduisible& AMessage) const {
        // FPosition stands on the last character looked at, so the message quotes from the "%"
        // through it; substr stops by itself at the end of the template.
        throw EConvertError(AMessage.Formater(FModele.substr(FDebut, FPosition + 1 - FDebut)));
    }

    // The zero past the end matches no case of Valeur, so an unfinished placeholder such as "%5"
    // raises.
    Char Suivant() const { return FPosition < FModele.size() ? FModele[FPosition] : u'\0'; }

    const ArgumentFormat& Argument() {
        if (FRang >= FArguments.size())
            Echouer(RS_SansArgument);
        return FArguments[FRang++];
    }

    // A number of the placeholder: digits, or "*" for the next argument; -1 when there is none.
    int Nombre() {
        if (Suivant() == u'*') {
            const ArgumentFormat& a = Argument();
            if (!a.EstEntier())
                Echouer(RS_Incompatible);
            ++FPosition;
            return int(std::clamp<Int64>(a.FEntier, 0, NombreMax));
        }
        if (Suivant() < u'0' || Suivant() > u'9')
            return -1;
        int n = 0;
        // The cap at each digit keeps n * 10 from overflowing, however many digits follow.
        for (; Suivant() >= u'0' && Suivant() <= u'9'; ++FPosition)
            n = std::min(n * 10 + (Suivant() - u'0'), NombreMax);
        return n;
    }

    // The first number is a width unless ":" follows and makes it an index. "%1:-8.3d" takes the
    // second argument; if that is 42, it writes "042" and five blanks. Later placeholders go on
    // from the argument behind it.
    void Emplacement(Chaine& AResultat) {
        int largeur = Nombre();
        if (largeur >= 0 && Suivant() == u':') {
            FRang = std::size_t(largeur);
            ++FPosition;
            largeur = -1;
        }
        bool aGauche = largeur < 0 && Suivant() == u'-';
        if (aGauche)
            ++FPosition;
        if (largeur < 0)
            largeur = Nombre();
        int precision = -1;
        if (Suivant() == u'.') {
            ++FPosition;
            precision = std::max(Nombre(), 0);
        }
        Chaine texte = Valeur(Suivant() | 0x20, precision);
        ++FPosition;
        std::size_t blancs = std::size_t(std::max(largeur, 0));
        blancs = blancs > texte.size() ? blancs - texte.size() : 0;
        if (!aGauche)
            AResultat.append(blancs, u' ');
        AResultat += texte;
        if (aGauche)
            AResultat.append(blancs, u' ');
    }

    Chaine Valeur(int AType, int APrecision) {
        const ArgumentFormat& a = Argument();
        using enum ArgumentFormat::Sorte;
        switch (AType) {
            case 's':
                if (a.FSorte == Texte)
                    return Chaine(a.FTexte.substr(0, APrecision < 0 ? VueChaine::npos : std::size_t(APrecision)));
                break;
            case 'd':
                // An unsigned value above the largest Int64 lies in FEntier as a negative number,
                // hence the separate way for naturals.
                if (a.EstEntier())
                    return Completer(a.FSorte == Entier ? EntierEnTexte(a.FEntier) : CardinalEnTexte(UInt64(a.FEntier)),
                                     APrecision);
                break;
            case 'u':
                if (a.EstEntier())
                    return Completer(CardinalEnTexte(Bits(a)), APrecision);
                break;
            case 'x':
                if (a.EstEntier())
                    return EnHexa(Bits(a), unsigned(std::max(APrecision, 1)));
                break;
            case 'f':
            case 'n':
                if (a.FSorte == Reel)
                    return ReelFixe(a.FReel, APrecision < 0 ? 2 : APrecision, AType == 'n');
                break;
            case 'g':
                if (a.FSorte == Reel)
                    return ReelEnTexte(a.FReel, SeparateurDecimal());
                break;
        }
        Echouer(RS_Incompatible);
    }

    // Cuts the sign extension back to the size of the argument, but never below 4 bytes: -1 reads
    // FFFFFFFF from one, two or four bytes, and sixteen F from eight.
    static UInt64 Bits(const ArgumentFormat& AArgument) {
        UInt64 valeur = UInt64(AArgument.FEntier);
        return AArgument.FTaille < 4 ? valeur & 0xFFFFFFFF : valeur & (~UInt64(0) >> (64 - 8 * AArgument.FTaille));
    }

    // Zeros between the sign and the digits, up to the precision.
    static Chaine Completer(Chaine ATexte, int APrecision) {
        bool negatif = ATexte[0] == u'-';
        std::size_t chiffres = ATexte.size() - negatif;
        if (APrecision > int(chiffres))
            ATexte.insert(negatif, std::size_t(APrecision) - chiffres, u'0');
        return ATexte;
    }

    static constexpr int NombreMax = 100'000;

    VueChaine FModele;
    std::span<const ArgumentFormat> FArguments;
    std::size_t FPosition = 0;
    std::size_t FDebut = 0;
    std::size_t FRang = 0;
};

ArgumentFormat& ArgumentFormat::operator=(const ArgumentFormat& AAutre) {
    FSorte = AAutre.FSorte;
    FTaille = AAutre.FTaille;
    FChar = AAutre.FChar;
    FEntier = AAutre.FEntier;
    FReel = AAutre.FReel;
    // The text of a single character is a view of the object's own FChar. Copied as it is, it
    // would point into the other object, which may be gone first.
    FTexte = AAutre.FTexte.data() == &AAutre.FChar ? VueChaine(&FChar, 1) : AAutre.FTexte;
    return *this;
}

Chaine FormaterArguments(VueChaine AModele, std::span<const ArgumentFormat> AArguments) {
    return Modele(AModele, AArguments).Remplir();
}

Chaine TexteTraduisible::Texte() const {
    // Pairs with the release in DefinirTraducteur: what was prepared before that store is visible
    // to the thread that calls the function here.
    TypeTraducteur traducteur = Traducteur.load(std::memory_order_acquire);
    return traducteur ? traducteur(*this) : Chaine(Francais);
}

std::span<const TexteTraduisible* const> TextesTraduisibles() {
    return {__start_textes_traduisibles, __stop_textes_traduisibles};
}

void DefinirTraducteur(TypeTraducteur ATraducteur) {
    Traducteur.store(ATraducteur, std::memory_order_release);
}
