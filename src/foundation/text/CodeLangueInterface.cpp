#include "foundation/text/CodeLangueInterface.h"

#include "platform/text/CodesLocale.h"
#include "platform/text/Format.h"
#include "platform/text/Nombres.h"

// Not a text to show: each language module gives the number of its own locale here.
TEXTE_TRADUISIBLE(ChangementDeLangue, LocaleModuleDeRessources, u"1036");

Cardinal LocaleInterface() {
    return Cardinal(LireInteger(RS_LocaleModuleDeRessources.Texte()).value_or(0));
}

Chaine CodeLangueInterface() {
    // The first that fits holds. Belgium and Switzerland have wordings of their own.
    constexpr struct {
        VueChaine Langue, Pays, Code;
    } Codes[] = {{u"fr", u"BE", u"be"}, {u"fr", u"CH", u"ch"}, {u"fr", u"", u"fr"}, {u"it", u"", u"it"},
                 {u"nl", u"", u"ne"},   {u"de", u"", u"al"},   {u"en", u"", u"en"}, {u"ar", u"", u"ar"}};
    CodesLocale locale = CodesDeLocale(LocaleInterface());
    for (auto& code : Codes) {
        if (code.Langue == locale.Langue && (code.Pays.empty() || code.Pays == locale.Pays))
            return Chaine(code.Code);
    }
    return {};
}
