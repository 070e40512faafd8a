#pragma once
// Text: conversions at the edges, the three comparisons and letter case.
#include "platform/Types.h"

// Conversions never fail: what the other form can't hold becomes U+FFFD in UTF-8 and "?" in Windows-1252, the code page
// meant wherever the system says ANSI.
std::string EnUtf8(VueChaine ATexte);
Octets EnOctetsUtf8(VueChaine ATexte);
Chaine DeUtf8(std::string_view AOctets);
// For bytes that come from anywhere: what isn't UTF-8 is read as Windows-1252.
Chaine DeUtf8OuAnsi(std::string_view AOctets);
std::string EnAnsi(VueChaine ATexte);
Chaine DeAnsi(std::string_view AOctets);

// A text known to be ASCII, such as a name of the program's own; other bytes are taken as Latin-1.
Chaine DeAscii(std::string_view ATexte);

// The same bytes seen as text, and back.
inline std::string_view TexteDe(VueOctets AOctets) {
    return {reinterpret_cast<const char*>(AOctets.data()), AOctets.size()};
}
inline VueOctets OctetsDe(std::string_view ATexte) {
    return {reinterpret_cast<const Byte*>(ATexte.data()), ATexte.size()};
}

// The language tag whose rules order and write texts. French unless the registry's "Locale" says otherwise; set at
// start-up, before anything is ordered and before other threads run.
void DefinirLocale(const std::string& ANom);
const std::string& NomLocale();

// What a unit takes from the locale, made from its name when first asked for. Kept for ever, because the library takes a
// thousand times longer to answer, and because texts are still written while the program ends.
template <class T>
const T& SelonLocale() {
    struct Fiche {
        std::string Locale;
        T Valeur;
        const Fiche* Suivante;
    };
    static std::atomic<const Fiche*> fiches = nullptr;
    for (const Fiche* fiche = fiches; fiche; fiche = fiche->Suivante) {
        if (fiche->Locale == NomLocale())
            return fiche->Valeur;
    }
    // Two threads that come first at once make one each, which does no harm.
    Fiche* fiche = new Fiche{NomLocale(), T(NomLocale()), fiches};
    while (!fiches.compare_exchange_weak(fiche->Suivante, fiche)) {
    }
    return fiche->Valeur;
}

// All three answer -1, 0 or 1. The first orders by code units; the others as a reader of the locale expects, the second
// taking letters that differ by case only as equal.
int ComparerOrdinal(VueChaine AGauche, VueChaine ADroite);
int ComparerSansCasse(VueChaine AGauche, VueChaine ADroite);
int ComparerAvecCasse(VueChaine AGauche, VueChaine ADroite);

// The order of indexes: that of ComparerSansCasse, but only texts that differ by case alone are equal. A unique index
// then refuses no text for being close to another one in the locale.
int ComparerCles(VueChaine AGauche, VueChaine ADroite);
// What this order looks at first, in one number: a lower one means a lower text, equal ones tell nothing.
UInt64 CleDeTri(VueChaine ATexte);

// One unit gives one unit: the length never changes.
Chaine EnMajuscules(VueChaine ATexte);
Chaine EnMinuscules(VueChaine ATexte);
constexpr Char MajusculeAscii(Char AChar) {
    return AChar >= u'a' && AChar <= u'z' ? Char(AChar - 32) : AChar;
}
constexpr Char MinusculeAscii(Char AChar) {
    return AChar >= u'A' && AChar <= u'Z' ? Char(AChar + 32) : AChar;
}
// For names of the program and of protocols, which are ASCII: no locale is asked.
bool EgauxSansCasseAscii(VueChaine AGauche, VueChaine ADroite);
bool EgauxSansCasseAscii(std::string_view AGauche, std::string_view ADroite);

// Without the blanks and control characters at both ends.
VueChaine SansBlancs(VueChaine ATexte);
std::string_view SansBlancs(std::string_view ATexte);

// Every occurrence, from the left; what has been put in isn't looked at again.
Chaine Remplacer(VueChaine ATexte, VueChaine AAncien, VueChaine ANouveau);

// The system's own text for an errno value.
Chaine MessageSysteme(int ACode);
