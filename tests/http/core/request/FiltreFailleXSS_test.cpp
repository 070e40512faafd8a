#include "http/core/request/FiltreFailleXSS.h"

#include <gtest/gtest.h>

#include <regex>

#include "platform/text/Texte.h"

namespace {

using Filtre = TFiltreFailleXSS;

TEST(FiltreFailleXSS, ChaqueFiltreRemplaceUneClasseDeCaracteres) {
    struct {
        Chaine (*Filtrer)(VueChaine, VueChaine);
        const char* Refuses;
    } cas[] = {
        {Filtre::AutoriserNumerique, R"([^0-9])"},
        {Filtre::AutoriserAlphabetique, R"([^a-zA-Z])"},
        {Filtre::AutoriserAlphaNumerique, R"([^a-zA-Z0-9])"},
        {Filtre::FiltrerURL, R"([^a-zA-Z0-9\:\-\._\?\,\'/\\\+&%\$#\=~])"},
        {Filtre::FiltrerURIPourLog, R"([^0-9a-zA-Z.\\])"},
        {Filtre::FiltrerAdresseIP, R"([^0-9_a-zA-Z\;\-\.])"},
        {Filtre::FiltrerSuiviConnexionPourLog, R"([^0-9a-zA-Z,_"\s])"},
        {Filtre::FiltrerXForwardedForPourLog, R"([^0-9a-fA-F:.\s\[\]])"},
        {Filtre::FiltrePourParametreSecuriteClientServeur, R"([^0-9a-zA-Z.;:])"},
    };
    std::string texte;
    for (char c = 1; c < 127; ++c) {
        if (c != '/' && c != '\v')
            texte += c;
    }
    for (auto& c : cas)
        EXPECT_EQ(EnUtf8(c.Filtrer(DeUtf8(texte), u"<>")), std::regex_replace(texte, std::regex(c.Refuses), "<>"))
            << c.Refuses;
}

TEST(FiltreFailleXSS, LesBarresSontDoubleesEtLesAccentsRefuses) {
    EXPECT_EQ(Filtre::FiltrerURIPourLog(u"/enseignant/a b", u"?"), u"\\\\enseignant\\\\a?b");
    EXPECT_EQ(Filtre::AutoriserAlphabetique(u"été", u"?"), u"?t?");
    EXPECT_EQ(Filtre::HTMLEncode(u"<a b=\"c\">&'é"), u"&lt;a b=&quot;c&quot;&gt;&amp;'é");
}

}  // namespace
