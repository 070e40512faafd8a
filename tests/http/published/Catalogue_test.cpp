#include <gmock/gmock.h>

#include "Dossier.h"
#include "foundation/values/Mathematique.h"
#include "http/published/catalogue/OptionsFichiersInternet.h"
#include "http/published/catalogue/ProtectionCRCFichierRessource.h"
#include "http/published/texts/GestionnaireTraductionHttp.h"
#include "platform/system/RessourcesProgramme.h"
#include "platform/text/Texte.h"
#include "serialisation/options/OptionsLibrairies.h"

namespace {

using testing::HasSubstr;
using testing::StartsWith;

const std::string Marque = "\xEF\xBB\xBF";

std::string Empreinte(std::string_view AContenu) {
    return EnUtf8(
        TProtectionCRCFichierRessource::CalculerCRC32Protege(TMethodesMathematique::Crc32(OctetsDe(AContenu))));
}

std::string Declarer(const std::string& ANom, std::string_view AContenu, const std::string& AAttributs,
                     const std::string& ASuite = "<espace>A</espace><espace>B</espace>") {
    return "<fichier CRC='" + Empreinte(AContenu) + "' " + AAttributs + "><nom>" + ANom + "</nom>" + ASuite +
           "</fichier>";
}

class Catalogue : public testing::Test {
protected:
    Catalogue() { DefinirRessourcesProgramme(Ressources); }
    ~Catalogue() override {
        DefinirRessourcesProgramme({});
        OptionsFichiersInternet = {};
        OptionsLibrairies = {};
    }
    static std::string Lire(TDeclarationFichiersHttp& ACatalogue, VueChaine ANom, Byte AEspace) {
        CorpsPartage corps = ACatalogue.GetStreamFichier(ANom, AEspace);
        return corps ? std::string(TexteDe(corps->Contenu())) : "rien";
    }

    const std::string Principale =
        "<main><chemin>wwwroot</chemin><espace valeur='1'>A</espace><espace valeur='4'>B</espace>"
        "<declaration>d.xml</declaration><declaration>absente.xml</declaration></main>";
    const std::string Declaration =
        "<fichiers>" + Declarer("a_MOINS_b.css", "a{}", "commande='numeroter' media='print'") +
        Declarer("tout.js", "", "commande='regrouper' regroupement='js'") +
        Declarer("js/ObjetListe.min.js", "un", "regroupement='js' progression='false'", "<espace>B</espace>") +
        Declarer("deux.js", Marque + "deux", "commande='ignorer' regroupement='js'") +
        Declarer("DEUX.js", "", "commande='numeroter'") + Declarer("abime.png", "sain", "commande='numeroter'") +
        Declarer("perdu.png", "", "commande='numeroter'") +
        Declarer("debug.js", "", "commande='DEBUG'", "<espace>A</espace><fichier><nom>outil.js</nom></fichier>") +
        "</fichiers>";
    const std::string Deux = Marque + "deux";
    const std::vector<RessourceProgramme> Ressources = {
        {u"X_MAIN_XML", Principale},       {u"X_D_XML", Declaration}, {u"X_A_MOINS_B_CSS", "a{}"},
        {u"X_JS_OBJETLISTE_MIN_JS", "un"}, {u"X_DEUX_JS", Deux},      {u"X_ABIME_PNG", "sein"},
    };
};

TEST_F(Catalogue, CeQuiManqueOuEstAltereEstDitEtNEstPasServi) {
    TDeclarationFichiersHttp catalogue(u"main.xml", u"", u"x");
    EXPECT_EQ(EnUtf8(catalogue.GetMessageFichiersIncorrects()),
              "x\r\nFichiers manquants :\r\nperdu.png\r\nabsente.xml\r\n\r\nFichiers altérés :\r\nabime.png\r\n\r\n");
    EXPECT_TRUE(catalogue.GetFichier(u"abime.png"));
    EXPECT_EQ(Lire(catalogue, u"abime.png", 1), "rien");
    EXPECT_EQ(catalogue.GetStringFichierEntier(u"A-B.CSS"), u"a{}");
    EXPECT_THROW(TProtectionCRCFichierRessource::ComparerCRC32Protege(EnMinuscules(DeUtf8(Empreinte(""))), 0),
                 EConvertError);
}

TEST_F(Catalogue, UnGroupeOuSesMembres) {
    TDeclarationFichiersHttp catalogue(u"main.xml", u"", u"x");
    EXPECT_EQ(Lire(catalogue, u"tout.js", 4), Marque + "un\r\ndeux\r\n");
    EXPECT_EQ(Lire(catalogue, u"tout.js", 1), Marque + "deux\r\n");
    EXPECT_EQ(Lire(catalogue, u"tout.js", 2), "");
    EXPECT_EQ(Lire(catalogue, u"deux.js", 1), "rien");
    EXPECT_EQ(catalogue.GetStreamFichier(u"tout.js", 4), catalogue.GetStreamFichier(u"TOUT.js", 4));

    Chaine membres = DeUtf8(Empreinte("un") + Empreinte(Deux));
    std::string groupe = Empreinte({reinterpret_cast<const char*>(membres.data()), 2 * membres.size()});
    std::string inclusions = EnUtf8(catalogue.ComposeCssEtScriptDEspace(4));
    EXPECT_THAT(inclusions, HasSubstr("var GNbFichiersSources = 3;\n"));
    EXPECT_THAT(inclusions,
                HasSubstr("Progresser (\"a-b.css\");</script><link rel=\"stylesheet\" type=\"text/css\" href=\"E_4_C_" +
                          Empreinte("a{}") + "/a-b.css\"  media=\"print\"/>\r\n"));
    EXPECT_THAT(inclusions, HasSubstr("src=\"E_4_C_" + groupe + "/tout.js\"></script>\r\n"));

    OptionsFichiersInternet.ActiverRegroupement = false;
    OptionsFichiersInternet.ActiverStrictMode = true;
    EXPECT_EQ(Lire(catalogue, u"tout.js", 4), "rien");
    EXPECT_EQ(Lire(catalogue, u"deux.js", 1), Marque + "\"use strict\";\r\ndeux");
    EXPECT_EQ(Lire(catalogue, u"a-b.css", 1), "a{}");
    EXPECT_THAT(EnUtf8(catalogue.ComposeCssEtScriptDEspace(4)), HasSubstr("/js/objetliste.min.js"));
}

TEST_F(Catalogue, EnModeDebugIlPasseAuDisque) {
    DossierDEssai dossier;
    RemplacerFichier(u"\\wwwroot\\main.xml", OctetsDe(Principale));
    RemplacerFichier(u"\\wwwroot\\d.xml", OctetsDe(Declaration));
    RemplacerFichier(u"\\wwwroot\\outil.js", OctetsDe("outil"));
    TDeclarationFichiersHttp catalogue(u"main.xml", u"", u"x");
    OptionsFichiersInternet = {.ActiverRegroupement = false, .InclureFichiersDebug = true};
    EXPECT_FALSE(catalogue.GetFichier(u"debug.js"));

    OptionsLibrairies.debug = true;
    OptionsFichiersInternet.ActiverLectureRessource = false;
    EXPECT_EQ(Lire(catalogue, u"outil.js", 1), "outil");
    EXPECT_THAT(EnUtf8(catalogue.ComposeCssEtScriptDEspace(1)), testing::ContainsRegex("deux.js.*outil.js.*debug.js"));
    EXPECT_EQ(catalogue.GetStringFichierEntier(u"d.xml"), DeUtf8(Declaration));
    EXPECT_EQ(catalogue.GetStringFichierEntier(u"..\\wwwroot\\..\\ailleurs"), u"");
}

TEST_F(Catalogue, LesTextesDUnComposantSuiventSonScript) {
    TDeclarationFichiersHttp catalogue(u"main.xml", u"", u"x");
    TGestionnaireTraductionHttpSy textes(catalogue);
    EXPECT_THAT(std::string(TexteDe(textes.GetPage(4)->Contenu())),
                StartsWith("GTraductions.add(\"liste.doublon\", \""));
    EXPECT_THAT(std::string(TexteDe(textes.GetPage(1)->Contenu())), StartsWith("GTraductions.add(\"Identification."));
}

TEST(GestionnaireTraductionHttp, AucunTexteNeCasseLeScript) {
    const std::pair<VueChaine, std::string> cas[] = {
        {u"a\r\nb\rc\nd", "a<br>b<br>c<br>d"},
        {uR"("a" \"b\")", R"(\"a\" \"b\")"},
        {uR"(a\b\)", R"(a\\b\\)"},
        {uR"(\\")", R"(\\\")"},
    };
    for (const auto& [texte, attendu] : cas) {
        Chaine page;
        TGestionnaireTraductionHttp::AjouterTraduction(page, u"c", texte);
        EXPECT_EQ(EnUtf8(page), "GTraductions.add(\"c\", \"" + attendu + "\");\r\n");
    }
}

}  // namespace
