#pragma once
// Templates with placeholders, and the texts shown to people, which a language module may replace.
#include "platform/Types.h"

// What a placeholder can take. The size of an integer decides how a negative one reads in hexadecimal.
class ArgumentFormat {
public:
    enum class Sorte : Byte { Entier, Naturel, Reel, Texte };

    template <class T>
        requires std::is_integral_v<T>
    ArgumentFormat(T AValeur)
        : FSorte(std::is_signed_v<T> ? Sorte::Entier : Sorte::Naturel), FTaille(sizeof(T)), FEntier(Int64(AValeur)) {}
    ArgumentFormat(Char AValeur) : FSorte(Sorte::Texte), FChar(AValeur), FTexte(&FChar, 1) {}
    ArgumentFormat(double AValeur) : FSorte(Sorte::Reel), FReel(AValeur) {}
    ArgumentFormat(Extended AValeur) : FSorte(Sorte::Reel), FReel(AValeur) {}
    ArgumentFormat(VueChaine AValeur) : FSorte(Sorte::Texte), FTexte(AValeur) {}
    ArgumentFormat(const Chaine& AValeur) : FSorte(Sorte::Texte), FTexte(AValeur) {}
    ArgumentFormat(const Char* AValeur) : FSorte(Sorte::Texte), FTexte(AValeur) {}
    ArgumentFormat(const ArgumentFormat& AAutre) { *this = AAutre; }
    ArgumentFormat& operator=(const ArgumentFormat& AAutre);

private:
    friend class Modele;
    bool EstEntier() const { return FSorte == Sorte::Entier || FSorte == Sorte::Naturel; }

    Sorte FSorte;
    Byte FTaille = 8;
    Char FChar = 0;
    Int64 FEntier = 0;
    Extended FReel = 0;
    VueChaine FTexte;
};

// Fills the template: "%s", "%d", "%u", "%x", "%f", "%n" (thousands apart) and "%g", with index, "-", width and
// precision as in "%1:-8.3d"; "%%" is a percent sign. Raises EConvertError when a placeholder lacks its argument or
// can't take it.
Chaine FormaterArguments(VueChaine AModele, std::span<const ArgumentFormat> AArguments);

template <class... A>
Chaine Formater(VueChaine AModele, const A&... AArguments) {
    if constexpr (sizeof...(A) == 0) {
        return FormaterArguments(AModele, {});
    } else {
        const ArgumentFormat arguments[] = {ArgumentFormat(AArguments)...};
        return FormaterArguments(AModele, arguments);
    }
}

// A text for people, in French, under a name by which a language module gives another one. Only the macro below declares one.
struct TexteTraduisible {
    const char* Cle;
    VueChaine Francais;

    constexpr TexteTraduisible(const char* ACle, VueChaine AFrancais) : Cle(ACle), Francais(AFrancais) {}

    Chaine Texte() const;
    operator Chaine() const { return Texte(); }
    template <class... A>
    Chaine Formater(const A&... AArguments) const {
        return ::Formater(Texte(), AArguments...);
    }
};

// At file level, TEXTE_TRADUISIBLE(Registre, Ouverture, u"…") declares RS_Ouverture, known to translators as
// "Registre_RS_Ouverture". The first argument is the unit that owns the text; the last one is a plain literal.
#define TEXTE_TRADUISIBLE(Unite, Nom, Francais)                        \
    constexpr TexteTraduisible RS_##Nom(#Unite "_RS_" #Nom, Francais); \
    [[gnu::used, gnu::section("textes_traduisibles")]] constexpr const TexteTraduisible* Adresse_RS_##Nom = &RS_##Nom

// All those of the program. The linker makes the list, from the section named above.
std::span<const TexteTraduisible* const> TextesTraduisibles();

// Answers the text of the current language. Called from any thread; null while the French texts serve.
using TypeTraducteur = Chaine (*)(const TexteTraduisible& ATexte);
void DefinirTraducteur(TypeTraducteur ATraducteur);
