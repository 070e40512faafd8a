/*
 * Rewrites line ends and breaks long lines, each function building a new text. CouperLignes splits
 * at the given line end and passes each line to CouperLigne, which cuts it down to the width.
 * Widths count UTF-16 units, not visible characters.
 */
#include "foundation/text/SautsDeLigne.h"

#include <unicode/uchar.h>

#include "platform/text/Texte.h"

namespace {

constexpr VueChaine SautDuStyle(StyleSautDeLigne AStyle) {
    return AStyle == StyleSautDeLigne::Lf ? u"\n" : u"\r\n";
}

// Appends a line that holds no line end.
void CouperLigne(Chaine& AResultat, VueChaine ALigne, VueChaine ASaut, std::size_t ALargeur) {
    while (ALigne.size() > ALargeur) {
        // The search starts at the last unit that fits, and the blank stays at the end of its
        // piece: "ab cd ef" at width 5 gives "ab " and "cd ef".
        std::size_t blanc = ALigne.rfind(u' ', ALargeur - 1);
        std::size_t coupe = blanc == VueChaine::npos ? ALargeur : blanc + 1;
        // The unit behind the cut is the second half of a surrogate pair. The cut moves back by
        // one to keep the pair whole, or forward when going back would leave an empty piece.
        bool dansUnePaire = (ALigne[coupe] & 0xFC00) == 0xDC00;
        if (dansUnePaire)
            coupe += coupe > 1 ? -1 : 1;
        AResultat += ALigne.substr(0, coupe);
        ALigne.remove_prefix(coupe);
        // A cut moved forward can use up the line, which then needs no further break.
        if (!ALigne.empty())
            AResultat += ASaut;
    }
    AResultat += ALigne;
}

}  // namespace

Chaine AjusterSautsDeLigne(VueChaine ATexte, StyleSautDeLigne AStyle) {
    VueChaine saut = SautDuStyle(AStyle);
    Chaine resultat;
    resultat.reserve(ATexte.size());
    for (std::size_t i = 0; i < ATexte.size(); ++i) {
        std::size_t fin = std::min(ATexte.find_first_of(u"\r\n", i), ATexte.size());
        resultat += ATexte.substr(i, fin - i);
        if (fin < ATexte.size())
            resultat += saut;
        // CR LF is one line end: crLf skips its first unit and the loop's increment the second.
        bool crLf = ATexte.substr(fin, 2) == u"\r\n";
        i = fin + crLf;
    }
    return resultat;
}

Chaine EnUneLigne(VueChaine ATexte) {
    Chaine ligne;
    for (Char c : ATexte) {
        const bool estUnBlanc = u_isUWhiteSpace(c) || u_iscntrl(c);
        if (!estUnBlanc)
            ligne += c;
        else if (!ligne.ends_with(u' '))
            ligne += u' ';
    }
    return ligne;
}

Chaine SautsDeLigneEnHtml(VueChaine ATexte) {
    return Remplacer(ATexte, u"\r\n", u"<br>\r\n");
}

Chaine CouperLignes(VueChaine ATexte, VueChaine ASaut, std::size_t ALargeur) {
    // At width 0 a line without blanks would never get shorter and the loop wouldn't end.
    ALargeur = std::max<std::size_t>(ALargeur, 1);
    Chaine resultat;
    while (true) {
        // An empty separator would be found at 0 each time, so the whole text counts as one line.
        std::size_t fin = ASaut.empty() ? VueChaine::npos : ATexte.find(ASaut);
        CouperLigne(resultat, ATexte.substr(0, fin), ASaut, ALargeur);
        if (fin == VueChaine::npos)
            return resultat;
        resultat += ASaut;
        ATexte.remove_prefix(fin + ASaut.size());
    }
}

Chaine CouperLignes(VueChaine ATexte, std::size_t ALargeur, StyleSautDeLigne AStyle) {
    return CouperLignes(ATexte, SautDuStyle(AStyle), ALargeur);
}
