/*
 * Converts texts between UTF-16 and UTF-8, Windows-1252 or ASCII bytes, orders them as a locale
 * does, and puts system error codes into words. Both directions of UTF-8 copy runs of ASCII
 * through CopierAscii and handle other characters one at a time. The locale's comparisons share
 * one Collation, which DefinirLocale replaces: it answers from tables drawn from the ICU
 * collators, and asks these for what the tables leave open. What a conversion can't represent
 * becomes U+FFFD or "?".
 */
#include "platform/text/Texte.h"

#include <unicode/uchar.h>
#include <unicode/ucol.h>
#include <unicode/uiter.h>

#include <cstring>

#include "platform/system/Memoire.h"
#include "platform/text/Format.h"

namespace {

constexpr Char CaractereDeRemplacement = 0xFFFD;

// Windows-1252 from 0x80 to 0x9F; the five codes it leaves free stand for themselves.
constexpr Char HautAnsi[32] = {0x20AC, 0x0081, 0x201A, 0x0192, 0x201E, 0x2026, 0x2020, 0x2021, 0x02C6, 0x2030, 0x0160,
                               0x2039, 0x0152, 0x008D, 0x017D, 0x008F, 0x0090, 0x2018, 0x2019, 0x201C, 0x201D, 0x2022,
                               0x2013, 0x2014, 0x02DC, 0x2122, 0x0161, 0x203A, 0x0153, 0x009D, 0x017E, 0x0178};

constexpr bool EstSubstitut(Char AChar) {
    return (AChar & 0xF800) == 0xD800;
}
constexpr bool EstSubstitutHaut(Char AChar) {
    return (AChar & 0xFC00) == 0xD800;
}
constexpr bool EstSubstitutBas(Char AChar) {
    return (AChar & 0xFC00) == 0xDC00;
}

// The collators of one locale. Most texts compared differ early and in plain ASCII, where a table of ranks answers
// without asking them.
class Collation {
public:
    // The order counts: the ranks are drawn from FSansCasse, and CalculerPoids looks at the ranks.
    // Secondary strength tells accents apart but not case; tertiary tells case as well.
    explicit Collation(const std::string& ANom) : FNom(ANom) {
        FSansCasse = Ouvrir(UCOL_SECONDARY);
        FAvecCasse = Ouvrir(UCOL_TERTIARY);
        CalculerRangs();
        CalculerPoids();
    }
    ~Collation() {
        ucol_close(FSansCasse);
        ucol_close(FAvecCasse);
    }
    // The destructor closes both collators, so a copy would close them a second time.
    Collation(const Collation&) = delete;

    const std::string& Nom() const { return FNom; }

    template <bool AvecCasse>
    int Comparer(VueChaine AGauche, VueChaine ADroite) const {
        // The first two different ranks decide; a mere difference of case waits in casse for the
        // end. "Abc" against "abd" gives -1 at the third letter; "Abc" against "abc" gives 1 with
        // case and 0 without.
        std::size_t communs = std::min(AGauche.size(), ADroite.size());
        int casse = 0;
        for (std::size_t i = 0; i < communs; ++i) {
            Char g = AGauche[i], d = ADroite[i];
            if (g == d)
                continue;
            Byte rangGauche = Rang(g), rangDroit = Rang(d);
            // The whole texts go to the collator, not just what is left: a character without rank,
            // such as a combining accent, may change how the one before it counts.
            if (!rangGauche || !rangDroit)
                return Demander<AvecCasse>(AGauche, ADroite);
            if (rangGauche != rangDroit)
                return rangGauche < rangDroit ? -1 : 1;
            if (!casse)
                casse = g > d ? -1 : 1;  // the same letter: small before capital
        }
        if (AGauche.size() == ADroite.size())
            return AvecCasse ? casse : 0;
        // The shorter text comes first if the next character of the longer one has a rank. Without
        // one it may weigh nothing, as control characters do, and the collator decides.
        Char suivant = AGauche.size() < ADroite.size() ? ADroite[communs] : AGauche[communs];
        if (!Rang(suivant))
            return Demander<AvecCasse>(AGauche, ADroite);
        return AGauche.size() < ADroite.size() ? -1 : 1;
    }

    // The first bytes of the collator's own sort key, the first one highest.
    UInt64 Cle(VueChaine ATexte) const {
        // Different keys, compared as integers, order texts as ComparerSansCasse does; equal ones
        // decide nothing, since they hold only the start. For "ab", the weight of "a" goes to the
        // top byte, that of "b" to the next, and FFinsDeCle[2] fills the other six. From eight
        // characters on, the weights fill the key.
        const std::size_t nombre = std::min(ATexte.size(), TailleCle);
        UInt64 cle = 0;
        for (std::size_t i = 0; i < nombre; ++i) {
            const Byte poids = ATexte[i] < 128 ? FPoids[ATexte[i]] : 0;
            if (!poids)
                return DemanderCle(ATexte);
            cle |= UInt64(poids) << Decalage(i);
        }
        return cle | FFinsDeCle[nombre];
    }

private:
    static constexpr std::size_t TailleCle = sizeof(UInt64);
    static std::size_t Decalage(std::size_t ARang) { return 8 * (TailleCle - 1 - ARang); }

    UInt64 DemanderCle(VueChaine ATexte) const {
        UCharIterator lecture;
        uiter_setString(&lecture, ATexte.data(), int(ATexte.size()));
        // A state of zeros makes ICU begin at the start of the key. Where the key ends before
        // eight bytes, the zeros in octets remain.
        std::uint32_t etat[2] = {};
        Byte octets[8] = {};
        UErrorCode erreur = U_ZERO_ERROR;
        ucol_nextSortKeyPart(FSansCasse, &lecture, etat, octets, sizeof octets, &erreur);
        UInt64 cle = 0;
        for (Byte octet : octets)
            cle = cle << 8 | octet;
        return cle;
    }

    UCollator* Ouvrir(UCollationStrength AForce) const {
        UErrorCode erreur = U_ZERO_ERROR;
        UCollator* collateur = ucol_open(FNom.c_str(), &erreur);
        ucol_setStrength(collateur, AForce);
        return collateur;
    }

    // 0 for what only the collator can judge.
    Byte Rang(Char AChar) const { return AChar < 128 ? FRangs[AChar] : 0; }

    // Printable ASCII in the collator's order, letters that differ by case sharing a rank. Languages with rules of their own
    // have no ranks: they may take two letters for one, or put capitals first.
    void CalculerRangs() {
        std::int32_t regles = 0;
        ucol_getRules(FSansCasse, &regles);
        // The ranks then stay 0, which sends differing characters to the collator and makes
        // CalculerPoids leave its own table empty.
        if (regles)
            return;
        Char ordre[95];
        for (int i = 0; i < 95; ++i)
            ordre[i] = Char(' ' + i);
        auto comparer = [this](Char a, Char b) { return ucol_strcoll(FSansCasse, &a, 1, &b, 1); };
        std::stable_sort(ordre, ordre + 95, [&](Char a, Char b) { return comparer(a, b) == UCOL_LESS; });
        // Ranks begin at 1, as 0 means none; there are at most 95 of them.
        Byte rang = 1;
        for (int i = 0; i < 95; ++i) {
            if (i && comparer(ordre[i - 1], ordre[i]) != UCOL_EQUAL)
                ++rang;
            FRangs[ordre[i]] = rang;
        }
    }

    // What a letter or a digit gives to a sort key is one byte, whatever stands beside it. Behind the last one comes what depends on
    // their number alone.
    void CalculerPoids() {
        if (!Rang('a'))
            return;
        // The key of as many "a", without its first bytes, one for each letter: what is left is
        // the tail that Cle puts behind that number of weights.
        for (std::size_t nombre = 0; nombre < TailleCle; ++nombre)
            FFinsDeCle[nombre] = DemanderCle(Chaine(nombre, u'a')) & (~UInt64(0) >> (8 * nombre));
        for (Char c = ' '; c < 127; ++c) {
            const Byte poids = Byte(DemanderCle({&c, 1}) >> Decalage(0));
            // A character gets a weight only if its real key is one byte followed by the tail of a
            // one-letter text. For others 0 stays, and Cle asks the collator.
            if (DemanderCle({&c, 1}) == (UInt64(poids) << Decalage(0) | FFinsDeCle[1]))
                FPoids[c] = poids;
        }
    }

    template <bool AvecCasse>
    int Demander(VueChaine AGauche, VueChaine ADroite) const {
        return ucol_strcoll(AvecCasse ? FAvecCasse : FSansCasse, AGauche.data(), int(AGauche.size()), ADroite.data(),
                            int(ADroite.size()));
    }

    std::string FNom;
    UCollator* FSansCasse;
    UCollator* FAvecCasse;
    Byte FRangs[128] = {};
    Byte FPoids[128] = {};  // 0 for what only the collator knows
    UInt64 FFinsDeCle[TailleCle + 1] = {};
};

std::unique_ptr<const Collation>& CollationCourante() {
    // Never destroyed: texts are still compared while the program ends.
    static auto& collation = *new std::unique_ptr<const Collation>(std::make_unique<Collation>("fr-FR"));
    return collation;
}

template <class Convertir>
Chaine ChangerCasse(VueChaine ATexte, Char (*AAscii)(Char), Convertir AConvertir) {
    // Goes unit by unit, so the length never changes: "ß" has no single capital here and stays.
    // Halves of a surrogate pair aren't characters by themselves and are left alone.
    Chaine resultat(ATexte);
    for (Char& c : resultat) {
        if (c < 128)
            c = AAscii(c);
        else if (!EstSubstitut(c))
            c = Char(AConvertir(c));
    }
    return resultat;
}

template <class Vue>
bool EgauxSansCasse(Vue AGauche, Vue ADroite) {
    return AGauche.size() == ADroite.size() &&
           std::equal(AGauche.begin(), AGauche.end(), ADroite.begin(),
                      [](auto a, auto b) { return MinusculeAscii(Char(a)) == MinusculeAscii(Char(b)); });
}

template <class Vue>
Vue Rogner(Vue ATexte) {
    // Control characters count as blanks too. Without the unsigned type, a UTF-8 byte from 0x80 up
    // would be negative where char is signed, and would be trimmed.
    auto blanc = [](auto c) { return std::make_unsigned_t<decltype(c)>(c) <= ' '; };
    while (!ATexte.empty() && blanc(ATexte.front()))
        ATexte.remove_prefix(1);
    while (!ATexte.empty() && blanc(ATexte.back()))
        ATexte.remove_suffix(1);
    return ATexte;
}

// Most texts are ASCII for the greater part, which goes a block at a time: the compiler makes a few vector instructions of
// each of these loops. False when the block holds anything else; what was written then means nothing.
constexpr std::size_t TailleBlocAscii = 16;

template <class Source, class Cible>
bool CopierBlocAscii(const Source* __restrict ASource, Cible* __restrict ACible) {
    // The bits that are 0 in ASCII: the top one of each byte, or the top nine of each 16-bit unit.
    constexpr UInt64 horsAscii = sizeof(Source) == 1 ? 0x8080'8080'8080'8080 : 0xFF80'FF80'FF80'FF80;
    UInt64 bits = 0;
    for (std::size_t i = 0; i < TailleBlocAscii; i += sizeof bits / sizeof(Source)) {
        UInt64 mot;
        std::memcpy(&mot, ASource + i, sizeof mot);
        bits |= mot;
    }
    // The whole block is written before the answer is known, so the target needs room for it even
    // when it is refused.
    for (std::size_t i = 0; i < TailleBlocAscii; ++i)
        ACible[i] = Cible(ASource[i]);
    return !(bits & horsAscii);
}

// Copies the ASCII at the start, as far as it goes, and answers its length. The target has room for as many as the source.
template <class Source, class Cible>
std::size_t CopierAscii(std::span<const Source> ASource, Cible* ACible) {
    std::size_t i = 0;
    while (ASource.size() - i >= TailleBlocAscii && CopierBlocAscii(ASource.data() + i, ACible + i))
        i += TailleBlocAscii;
    // Goes through a refused block again, one element at a time, up to the first that isn't ASCII.
    // An answer below the size of the source therefore points at such an element.
    for (; i < ASource.size() && ASource[i] < 0x80; ++i)
        ACible[i] = Cible(ASource[i]);
    return i;
}

// Into bytes or characters. There is always room for the rest of the text, were it ASCII.
template <class Sortie>
Sortie EncoderUtf8(VueChaine ATexte) {
    Sortie resultat(ATexte.size(), 0);
    auto debut = [&] { return reinterpret_cast<Byte*>(resultat.data()); };
    Byte* p = debut();
    for (std::size_t i = 0;; ++i) {
        std::size_t ascii = CopierAscii(std::span(ATexte).subspan(i), p);
        p += ascii;
        i += ascii;
        if (i == ATexte.size())
            break;
        // A character takes at most two bytes more than its units: three for one unit, four for a
        // pair. Two spare bytes thus leave room for the rest behind it, which CopierAscii needs;
        // the extra eighth makes growth rarer. resize may move the buffer, so p is set anew.
        if (std::size_t ecrits = std::size_t(p - debut()), reste = ATexte.size() - i;
            resultat.size() < ecrits + reste + 2) {
            resultat.resize(ecrits + reste + 2 + reste / 8);
            p = debut() + ecrits;
        }
        char32_t c = ATexte[i];
        if (EstSubstitut(Char(c))) {
            bool paire = EstSubstitutHaut(Char(c)) && i + 1 < ATexte.size() && EstSubstitutBas(ATexte[i + 1]);
            // D83D DE00 gives 0x10000 + 0xF400 + 0x200 = 0x1F600, and ++i takes the second half. A
            // half without its partner becomes U+FFFD.
            c = paire ? 0x10000 + ((c - 0xD800) << 10) + (ATexte[++i] - 0xDC00) : CaractereDeRemplacement;
        }
        if (c < 0x800) {
            *p++ = Byte(0xC0 | c >> 6);
        } else if (c < 0x10000) {
            *p++ = Byte(0xE0 | c >> 12);
            *p++ = Byte(0x80 | (c >> 6 & 0x3F));
        } else {
            *p++ = Byte(0xF0 | c >> 18);
            *p++ = Byte(0x80 | (c >> 12 & 0x3F));
            *p++ = Byte(0x80 | (c >> 6 & 0x3F));
        }
        *p++ = Byte(0x80 | (c & 0x3F));
    }
    resultat.resize(std::size_t(p - debut()));
    return resultat;
}

// AInvalide writes what stands for a sequence that isn't UTF-8, given its place, and may take back some of its bytes.
template <class Invalide>
Chaine DecoderUtf8(std::string_view AOctets, Invalide AInvalide) {
    Chaine resultat;
    resultat.reserve(AOctets.size());
    // Stands between reserve and resize: the buffer has its place by then, but resize hasn't yet
    // written to it.
    DemanderDeGrandesPages(resultat.data(), resultat.capacity() * sizeof(Char));
    // One character for each byte is enough: up to three bytes give one, four give two, and a
    // refused sequence gives one for at least one byte. So p has room for the bytes still to be
    // read.
    resultat.resize(AOctets.size());
    Char* p = resultat.data();
    for (std::size_t i = 0;;) {
        std::size_t ascii = CopierAscii(OctetsDe(AOctets.substr(i)), p);
        p += ascii;
        i += ascii;
        if (i == AOctets.size())
            break;
        std::size_t debut = i;
        Byte premier = Byte(AOctets[i++]);
        int suite = premier >= 0xF0 ? 3 : premier >= 0xE0 ? 2 : 1;
        char32_t c = premier & (0x3F >> suite);
        // The second byte's bounds exclude overlong forms, surrogates and codes above U+10FFFF.
        Byte bas = premier == 0xE0 ? 0xA0 : premier == 0xF0 ? 0x90 : 0x80;
        Byte haut = premier == 0xED ? 0x9F : premier == 0xF4 ? 0x8F : 0xBF;
        bool valide = premier >= 0xC2 && premier <= 0xF4;
        // The special bounds hold for the second byte, then the ordinary ones return. A byte that
        // doesn't fit isn't taken and is read again as a first one: with DeUtf8, C3 41 gives
        // U+FFFD and "A".
        for (; valide && suite > 0; --suite, bas = 0x80, haut = 0xBF) {
            valide = i < AOctets.size() && Byte(AOctets[i]) >= bas && Byte(AOctets[i]) <= haut;
            if (valide)
                c = c << 6 | (AOctets[i++] & 0x3F);
        }
        // 0xD7C0 is 0xD800 less 0x10000 >> 10, which removes the offset of the pair in the same
        // sum: 0x1F600 gives D83D and DE00.
        if (!valide) {
            *p++ = AInvalide(debut, i);
        } else if (c < 0x10000) {
            *p++ = Char(c);
        } else {
            *p++ = Char(0xD7C0 + (c >> 10));
            *p++ = Char(0xDC00 | (c & 0x3FF));
        }
    }
    resultat.resize(std::size_t(p - resultat.data()));
    return resultat;
}

Char CharAnsi(Byte AOctet) {
    return AOctet >= 0x80 && AOctet < 0xA0 ? HautAnsi[AOctet - 0x80] : Char(AOctet);
}

}  // namespace

std::string EnUtf8(VueChaine ATexte) {
    return EncoderUtf8<std::string>(ATexte);
}
Octets EnOctetsUtf8(VueChaine ATexte) {
    return EncoderUtf8<Octets>(ATexte);
}

Chaine DeUtf8(std::string_view AOctets) {
    return DecoderUtf8(AOctets, [](std::size_t, std::size_t&) { return CaractereDeRemplacement; });
}
Chaine DeUtf8OuAnsi(std::string_view AOctets) {
    return DecoderUtf8(AOctets, [&](std::size_t ADebut, std::size_t& ASuite) {
        // Takes back all but the first byte, so valid UTF-8 right behind it is still recognised:
        // E9 74 gives "ét".
        ASuite = ADebut + 1;
        return CharAnsi(Byte(AOctets[ADebut]));
    });
}

std::string EnAnsi(VueChaine ATexte) {
    // The "?" stays where neither branch below writes. A surrogate pair leaves two, so the length
    // is that of the text. "œ" is entry 28 of the table and becomes 0x9C.
    std::string resultat(ATexte.size(), '?');
    for (std::size_t i = 0; i < ATexte.size(); ++i) {
        Char c = ATexte[i];
        if (c < 0x80 || (c >= 0xA0 && c < 0x100))
            resultat[i] = char(c);
        else if (const Char* p = std::find(HautAnsi, HautAnsi + 32, c); p != HautAnsi + 32)
            resultat[i] = char(0x80 + (p - HautAnsi));
    }
    return resultat;
}

Chaine DeAnsi(std::string_view AOctets) {
    Chaine resultat(AOctets.size(), u'\0');
    std::transform(AOctets.begin(), AOctets.end(), resultat.begin(), [](char c) { return CharAnsi(Byte(c)); });
    return resultat;
}

Chaine DeAscii(std::string_view ATexte) {
    Chaine resultat(ATexte.size(), u'\0');
    // Bytes from 0x80 up become the character of the same code; without the cast to Byte, a signed
    // char would widen to 0xFF80 or more.
    std::transform(ATexte.begin(), ATexte.end(), resultat.begin(), [](char c) { return Char(Byte(c)); });
    return resultat;
}

void DefinirLocale(const std::string& ANom) {
    // The new Collation is complete before the old one is destroyed, so ANom may be the very
    // reference that NomLocale answered. Afterwards that reference is dead, and no other thread
    // may be comparing meanwhile.
    CollationCourante() = std::make_unique<Collation>(ANom);
}
const std::string& NomLocale() {
    return CollationCourante()->Nom();
}

int ComparerOrdinal(VueChaine AGauche, VueChaine ADroite) {
    int ordre = AGauche.compare(ADroite);
    return (ordre > 0) - (ordre < 0);
}

int ComparerSansCasse(VueChaine AGauche, VueChaine ADroite) {
    return CollationCourante()->Comparer<false>(AGauche, ADroite);
}

int ComparerAvecCasse(VueChaine AGauche, VueChaine ADroite) {
    return CollationCourante()->Comparer<true>(AGauche, ADroite);
}

int ComparerCles(VueChaine AGauche, VueChaine ADroite) {
    // Gives 0 only for texts that are the same in capitals. The collator may find different texts
    // equal, as it ignores some characters: "a" with and without U+0001 behind it. Then the codes
    // of the capitals decide; the tests before spare that conversion in the usual cases.
    if (AGauche == ADroite)
        return 0;
    int ordre = ComparerSansCasse(AGauche, ADroite);
    if (ordre || EgauxSansCasseAscii(AGauche, ADroite))
        return ordre;
    return ComparerOrdinal(EnMajuscules(AGauche), EnMajuscules(ADroite));
}
UInt64 CleDeTri(VueChaine ATexte) {
    return CollationCourante()->Cle(ATexte);
}

Chaine EnMajuscules(VueChaine ATexte) {
    return ChangerCasse(ATexte, MajusculeAscii, u_toupper);
}
Chaine EnMinuscules(VueChaine ATexte) {
    return ChangerCasse(ATexte, MinusculeAscii, u_tolower);
}

bool EgauxSansCasseAscii(VueChaine AGauche, VueChaine ADroite) {
    return EgauxSansCasse(AGauche, ADroite);
}
bool EgauxSansCasseAscii(std::string_view AGauche, std::string_view ADroite) {
    return EgauxSansCasse(AGauche, ADroite);
}

VueChaine SansBlancs(VueChaine ATexte) {
    return Rogner(ATexte);
}
std::string_view SansBlancs(std::string_view ATexte) {
    return Rogner(ATexte);
}

Chaine Remplacer(VueChaine ATexte, VueChaine AAncien, VueChaine ANouveau) {
    Chaine resultat;
    while (true) {
        // An empty AAncien would be found at 0 without end; it leaves the text unchanged. What was
        // put in isn't searched again: "aaaa" with "aa" replaced by "a" gives "aa".
        std::size_t place = AAncien.empty() ? VueChaine::npos : ATexte.find(AAncien);
        resultat += ATexte.substr(0, place);
        if (place == VueChaine::npos)
            return resultat;
        resultat += ANouveau;
        ATexte.remove_prefix(place + AAncien.size());
    }
}

// The two names make up the key, here "MessageSysteme_RS_Interdit"; renaming either changes it for
// the translators.
TEXTE_TRADUISIBLE(MessageSysteme, Interdit, u"Opération non permise");
TEXTE_TRADUISIBLE(MessageSysteme, Absent, u"Aucun fichier ni dossier de ce nom");
TEXTE_TRADUISIBLE(MessageSysteme, Droits, u"Permission refusée");
TEXTE_TRADUISIBLE(MessageSysteme, Existe, u"Ce fichier existe déjà");
TEXTE_TRADUISIBLE(MessageSysteme, PasUnDossier, u"Ce n'est pas un dossier");
TEXTE_TRADUISIBLE(MessageSysteme, UnDossier, u"C'est un dossier");
TEXTE_TRADUISIBLE(MessageSysteme, DisquePlein, u"Il n'y a plus de place sur le disque");
TEXTE_TRADUISIBLE(MessageSysteme, Quota, u"Le quota de disque est atteint");
TEXTE_TRADUISIBLE(MessageSysteme, LectureSeule, u"Ce disque est en lecture seule");
TEXTE_TRADUISIBLE(MessageSysteme, Disque, u"Le disque ne se laisse ni lire ni écrire");
TEXTE_TRADUISIBLE(MessageSysteme, Abime, u"Le contenu est abîmé");
TEXTE_TRADUISIBLE(MessageSysteme, TropDeFichiers, u"Trop de fichiers sont ouverts");
TEXTE_TRADUISIBLE(MessageSysteme, Memoire, u"Il n'y a plus de mémoire");
TEXTE_TRADUISIBLE(MessageSysteme, PortPris, u"Un autre programme utilise déjà ce port");
TEXTE_TRADUISIBLE(MessageSysteme, AdresseAbsente, u"Cette machine n'a pas cette adresse");
TEXTE_TRADUISIBLE(MessageSysteme, Refusee, u"Aucun programme n'y écoute");
TEXTE_TRADUISIBLE(MessageSysteme, Coupee, u"L'autre partie a coupé la connexion");
TEXTE_TRADUISIBLE(MessageSysteme, SansReponse, u"Aucune réponse");
TEXTE_TRADUISIBLE(MessageSysteme, SansRoute, u"Cette adresse ne peut pas être jointe d'ici");

// Those that people meet, and can do something about.
Chaine MessageSysteme(int ACode) {
    static constexpr std::pair<int, TexteTraduisible> Courants[] = {
        {EPERM, RS_Interdit},         {ENOENT, RS_Absent},
        {EACCES, RS_Droits},          {EEXIST, RS_Existe},
        {ENOTDIR, RS_PasUnDossier},   {EISDIR, RS_UnDossier},
        {ENOSPC, RS_DisquePlein},     {EDQUOT, RS_Quota},
        {EROFS, RS_LectureSeule},     {EIO, RS_Disque},
        {EUCLEAN, RS_Abime},          {EMFILE, RS_TropDeFichiers},
        {ENFILE, RS_TropDeFichiers},  {ENOMEM, RS_Memoire},
        {EADDRINUSE, RS_PortPris},    {EADDRNOTAVAIL, RS_AdresseAbsente},
        {ECONNREFUSED, RS_Refusee},   {ECONNRESET, RS_Coupee},
        {EPIPE, RS_Coupee},           {ETIMEDOUT, RS_SansReponse},
        {EHOSTUNREACH, RS_SansRoute}, {ENETUNREACH, RS_SansRoute}};
    // The text found becomes a Chaine on return, by way of Texte(), so it follows the translator
    // in force at each call.
    for (const auto& [code, texte] : Courants) {
        if (code == ACode)
            return texte;
    }
    char tampon[256];
    // The GNU form of strerror_r answers a pointer that need not be tampon, so its result is read
    // and not the buffer.
    return DeUtf8(strerror_r(ACode, tampon, sizeof tampon));
}
