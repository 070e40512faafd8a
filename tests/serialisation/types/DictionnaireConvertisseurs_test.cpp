/*
 * Translates old numbers into new ones through converters found by name, and runs the work that
 * some of them keep for the end of reading. Names are matched with their case, and a repeated name
 * or number raises EListError.
 */
#include "serialisation/types/DictionnaireConvertisseurs.h"

#include <gtest/gtest.h>

namespace {

Chaine Executes;

class TPostLecture : public Implemente<TObjetInterfacable, IConvertisseurPostLecture> {
public:
    explicit TPostLecture(Char ANom) : FNom(ANom) {}
    void ExecuterPostLecture() override {
        Executes += FNom;
        if (FNom == u'B')
            throw Exception(u"échec");
    }

private:
    Char FNom;
};

TEST(DictionnaireConvertisseurs, TraduitLesAnciensNumeros) {
    TDictionnaireConvertisseurs convertisseurs;
    convertisseurs.AjouterTranslateurCardinal(u"Sites");
    convertisseurs.AjouterTranslation(u"Sites", 3, 30);
    // Zero stays zero even with a translation recorded for it; it is also the answer for an
    // unknown number such as 4.
    convertisseurs.AjouterTranslation(u"Sites", 0, 99);
    EXPECT_EQ(convertisseurs.Translater(u"Sites", 3), 30u);
    EXPECT_EQ(convertisseurs.Translater(u"Sites", 0), 0u);
    EXPECT_EQ(convertisseurs.Translater(u"Sites", 4), 0u);
    EXPECT_THROW(convertisseurs.AjouterTranslation(u"Sites", 3, 31), EListError);
    EXPECT_THROW(convertisseurs.AjouterTranslateurCardinal(u"Sites"), EListError);
    EXPECT_THROW(convertisseurs.Translater(u"sites", 3), EListError);
    EXPECT_FALSE(convertisseurs.Get(u"sites"));
}

TEST(DictionnaireConvertisseurs, FinitLaLectureDansLOrdre) {
    TDictionnaireConvertisseurs convertisseurs;
    // B is added before A although its name sorts after, so "BA" proves that the order of adding
    // counts. B throws after logging itself, and A still runs.
    convertisseurs.AjouterTranslateur(u"2", Creer<TPostLecture>(u'B'));
    convertisseurs.AjouterTranslateur(u"1", Creer<TPostLecture>(u'A'));
    // This converter holds no numbers: the translation is ignored without an error, and looking it
    // up gives 0.
    convertisseurs.AjouterTranslation(u"1", 3, 30);
    EXPECT_EQ(convertisseurs.Translater(u"1", 3), 0u);
    convertisseurs.TraiterPostLecture();
    EXPECT_EQ(Executes, u"BA");
}

}  // namespace
