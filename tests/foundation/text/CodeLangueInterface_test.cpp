#include "foundation/text/CodeLangueInterface.h"

#include <gtest/gtest.h>

#include "platform/text/Format.h"
#include "platform/text/Texte.h"

namespace {

VueChaine LocaleDuModule;

TEST(CodeLangueInterface, SelonLaLocaleDuModule) {
    DefinirTraducteur([](const TexteTraduisible&) { return Chaine(LocaleDuModule); });
    constexpr std::pair<VueChaine, VueChaine> cas[] = {
        {u"1036", u"fr"}, {u"3084", u"fr"}, {u"1040", u"it"}, {u"2060", u"be"}, {u"4108", u"ch"}, {u"1043", u"ne"},
        {u"1031", u"al"}, {u"2057", u"en"}, {u"1025", u"ar"}, {u"3082", u""},   {u"", u""},       {u"fr", u""}};
    for (auto [locale, code] : cas) {
        LocaleDuModule = locale;
        EXPECT_EQ(CodeLangueInterface(), code) << EnUtf8(locale);
    }
    DefinirTraducteur(nullptr);
}

}  // namespace
