#include "web/pages/MethodesConversionGraphique.h"

#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"

namespace {

constexpr std::pair<TFontStyle, VueChaine> NomsStyles[] = {
    {fsBold, u"fsBold"}, {fsItalic, u"fsItalic"}, {fsUnderline, u"fsUnderline"}, {fsStrikeOut, u"fsStrikeOut"}};

constexpr TColor EchangerRougeEtBleu(TColor ACouleur) {
    return (ACouleur & 0xFF) << 16 | (ACouleur & 0xFF00) | (ACouleur >> 16 & 0xFF);
}

}  // namespace

TColor TMethodesConversionGraphique::StringToTColor(VueChaine ATexte) {
    return LireInteger(ATexte).value_or(0);
}

Chaine TMethodesConversionGraphique::TColorToString(TColor ACouleur) {
    return EntierEnTexte(ACouleur);
}

TColor TMethodesConversionGraphique::StringHtmlToTColor(VueChaine ATexte) {
    return EchangerRougeEtBleu(StringToTColor(u'$' + Remplacer(ATexte, u"#", u"")));
}

Chaine TMethodesConversionGraphique::TColorToStringHtml(TColor ACouleur) {
    return u'#' + EnHexa(UInt64(EchangerRougeEtBleu(ACouleur)), 6);
}

TFontStyles TMethodesConversionGraphique::StringToTFontStyles(VueChaine ATexte) {
    TFontStyles styles;
    for (auto [style, nom] : NomsStyles) {
        if (ATexte.find(nom) != ATexte.npos)
            styles += style;
    }
    return styles;
}

Chaine TMethodesConversionGraphique::TFontStylesToString(TFontStyles AStyles) {
    Chaine texte;
    for (auto [style, nom] : NomsStyles) {
        if (AStyles.Contient(style))
            texte += nom;
    }
    return texte;
}
