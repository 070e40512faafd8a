#pragma once
// Markup characters and entities ("&amp;", "&#233;") in texts.
#include "platform/text/Encodage.h"

// The names that a markup language gives to characters. The base knows what every such language needs.
class TEntitesSgml {
public:
    TEntitesSgml();

    // A name and a code given anew replace what they meant.
    void SetVal(Cardinal ACaractere, Chaine AEntite);

    // By name where there is one, else by number.
    Chaine EntiteDuCaractere(Char ACaractere) const;

    // Both keep what is right already and raise EConvertError on an entity that isn't one.
    Chaine RemplacerNomsEntitesParCodes(VueChaine ATexte) const;
    Chaine RemplacerCodesEntitesParNoms(VueChaine ATexte) const;

private:
    struct Entite {
        Cardinal Code;
        Chaine Texte;
    };
    const Chaine* Nom(Cardinal ACode) const;  // null when it has none

    std::vector<Entite> FEntites;  // the last one that fits holds
};

class TEntitesXml : public TEntitesSgml {
public:
    TEntitesXml();
};

// "&", "<" and ">", and the double quote when asked.
Chaine EchapperHtml(VueChaine ATexte, bool AAvecGuillemets = false);

// For a script's string, between quotes of either kind, in a page: nothing in the text can end the string or the
// script. Line ends of every kind become "\n".
Chaine EchapperScript(VueChaine ATexte);

// Each entity becomes its character, once. When asked, characters below 128 stay entities. Raises EConvertError on an "&"
// that begins none.
Chaine DecoderEntites(VueChaine ATexte, const TEntitesSgml& ATable, bool AGarderAscii = false);

// What the encoding can't hold becomes entities.
Chaine RemplacerCaracteresNonEncodables(VueChaine ATexte, Encodage AEncodage, const TEntitesSgml& ATable);
