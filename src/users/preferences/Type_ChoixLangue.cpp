/*
 * Converts a language to and from its name and its locale number. Both searches go through one
 * table, whose rows must follow the order of TypeChoixLangue, because a row's index is cast to
 * that enumeration.
 */
#include "users/preferences/Type_ChoixLangue.h"

#include "platform/text/Format.h"
#include "platform/text/Nombres.h"

namespace {

TEXTE_TRADUISIBLE(Type_ChoixLangue, Francais, u"Français");
TEXTE_TRADUISIBLE(Type_ChoixLangue, Italien, u"Italien");
TEXTE_TRADUISIBLE(Type_ChoixLangue, Anglais, u"Anglais");
// Each language module translates it by its own locale.
TEXTE_TRADUISIBLE(Type_ChoixLangue, LocaleEnCours, u"1036");

struct Langue {
    const TexteTraduisible& Nom;
    Cardinal Locale;
};
constexpr Langue Langues[Decrit<TypeChoixLangue>::Nombre] = {
    {RS_Francais, 1036}, {RS_Italien, 1040}, {RS_Anglais, 2057}};

TypeChoixLangue ChercherLangue(auto AEstLaBonne) {
    auto langue = std::ranges::find_if(Langues, AEstLaBonne);
    // Locale 1040, for instance, is found at index 1, which is CL_LangueItalien.
    return langue == std::end(Langues) ? CL_LangueFrancais : TypeChoixLangue(langue - Langues);
}

}  // namespace

Chaine TChoixLangue::TypeChoixLangueToStr(TypeChoixLangue ALangue) {
    return ALangue < std::size(Langues) ? Langues[ALangue].Nom.Texte() : u"???";
}

TypeChoixLangue TChoixLangue::StrToTypeChoixLangue(VueChaine ATexte) {
    return ChercherLangue([&](const Langue& ALangue) { return ALangue.Nom.Texte() == ATexte; });
}

Cardinal TChoixLangue::TypeChoixLangueToLCID(TypeChoixLangue ALangue) {
    return Langues[ALangue < std::size(Langues) ? ALangue : CL_LangueFrancais].Locale;
}

TypeChoixLangue TChoixLangue::TypeChoixLangueEnCours() {
    // Text that isn't a number becomes 0, which is no row's locale, so the search falls back on
    // French.
    Int64 locale = LireEntier(RS_LocaleEnCours.Texte()).value_or(0);
    return ChercherLangue([&](const Langue& ALangue) { return ALangue.Locale == locale; });
}
