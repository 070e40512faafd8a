#pragma once
// Colours and font styles as texts.
#include "foundation/values/TypesGraphiques.h"

class TMethodesConversionGraphique {
public:
    // In decimal. What is no colour reads as 0.
    static TColor StringToTColor(VueChaine ATexte);
    static Chaine TColorToString(TColor ACouleur);
    // "#RRGGBB".
    static TColor StringHtmlToTColor(VueChaine ATexte);
    static Chaine TColorToStringHtml(TColor ACouleur);
    // "fsBoldfsItalic".
    static TFontStyles StringToTFontStyles(VueChaine ATexte);
    static Chaine TFontStylesToString(TFontStyles AStyles);
};
