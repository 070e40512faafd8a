/*
 * Drives the choice, download and loading of language modules through files written by the tests,
 * then checks what the translatable texts read. Config.lng leads from a locale to a module, the
 * module replaces texts by key, and registered listeners are asked before the change and told
 * after it. The texts and the configuration already read are shared by the whole process. The
 * fixture therefore resets both after each test, and a test that rewrites Config.lng between two
 * questions must drop the configuration first.
 */
#include "serialisation/translation/ChangementDeLangue.h"

#include <gmock/gmock.h>

#include <thread>

#include "Dossier.h"
#include "ServeurDEssai.h"
#include "foundation/objects/ClasseFinalisable.h"
#include "foundation/text/CodeLangueInterface.h"
#include "platform/codecs/Cryptographie.h"
#include "platform/text/Texte.h"
#include "serialisation/translation/Traduction.h"

// A module finds this text under the key EssaiLangue_RS_Salle: the group, then _RS_, then the
// name.
TEXTE_TRADUISIBLE(EssaiLangue, Salle, u"Choisir une salle");
TEXTE_TRADUISIBLE(EssaiLangue, Deux, u"Deux\r\nlignes");

namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

// Windows locale identifiers keep the language in their low ten bits: 1036 and 2060 both give 12,
// French, while 2057 gives 9, English.
constexpr Cardinal Francais = 1036, Belge = 2060, Anglais = 2057;
// The second key differs from the declared one by case and still matches. It also comes before a
// duplicate, and the first entry wins, so Another is not used. Entities are decoded and the lone
// line feed becomes CR LF.
constexpr VueChaine ModuleAnglais =
    u"<chaines><chaine cle=\"ChangementDeLangue_RS_LocaleModuleDeRessources\">2057</chaine>\n"
    u"<chaine cle=\"essailangue_RS_SALLE\">Choose a room &amp; a &#233;tage\nnow</chaine>"
    u"<chaine cle=\"EssaiLangue_RS_Salle\">Another</chaine></chaines>";

void Ecrire(VueChaine AFichier, VueChaine AContenu) {
    RemplacerFichier(AFichier, OctetsDe(EnUtf8(AContenu)));
}
std::string Lire(VueChaine AFichier) {
    return std::string(TexteDe(LireFichier(AFichier).value_or(Octets())));
}

class ChangementDeLangue : public testing::Test {
protected:
    // Loading the empty name brings the built-in texts back, so that a module loaded by one test
    // does not show in the next. FDossier is destroyed only after this body has run.
    ~ChangementDeLangue() override {
        TChangementDeLangue::ChargerModuleDeRessources(Chaine());
        OublierConfiguration();
    }
    static void OublierConfiguration() { TClasseFinalisable::FinaliserClassesFinalisables(); }

    DossierDEssai FDossier;
};

TEST_F(ChangementDeLangue, LaPremiereLigneQuiConvientDesigneLeModule) {
    constexpr VueChaine Erreur = u"Fichier Config.lng incorrect";
    // Lines are tried from the top: with "Defaut=b\nfr=a", locale 1036 gets b because Defaut
    // already fits. Keys are matched with their case, and the name is all that follows the first
    // equals sign, as in b=c. With AvecVerif, an absent module gives way to the next line, unless
    // CheminMiseAJour is there: the name is then kept although the file is absent.
    struct {
        VueChaine Configuration;
        Cardinal Locale;
        bool AvecVerif;
        VueChaine Attendu;
    } cas[] = {
        {u"", Francais, false, u""},
        {u"fr=a\r\nDefaut=b", Francais, false, u"\\a"},
        {u"Defaut=b\nfr=a", Francais, false, u"\\b"},
        {u"fr-BE=a\r\nfr=b=c", Belge, false, u"\\a"},
        {u"fr-BE=a\r\nfr=b=c", Francais, false, u"\\b=c"},
        {u"fr=a\r\n=c\r\nDefaut=b", 0, false, u"\\c"},
        {u"FR=a\r\ndefaut=b\r\nfr", Francais, false, Erreur},
        {u"fr=absent\r\nDefaut=Config.lng", Francais, true, u"\\Config.lng"},
        {u"fr=absent\r\nCheminMiseAJour=http://h/", Francais, true, u"\\absent"},
        {u"fr=absent\r\nDefaut=../x", Francais, true, Erreur},
        {u"CheminMiseAJour=http://h/", 0, true, Erreur},
    };
    for (auto& c : cas) {
        Ecrire(u"\\Config.lng", c.Configuration);
        OublierConfiguration();
        Chaine module;
        // An error message takes the place of the name, so one column of the table covers both
        // outcomes.
        try {
            module = TChangementDeLangue::NomModulePourLaLocale(c.Locale, c.AvecVerif);
        } catch (const Exception& e) {
            module = e.Message();
        }
        EXPECT_EQ(module, c.Attendu) << EnUtf8(c.Configuration);
    }
    // The setting is found between two line breaks. The same text alone in the file leaves the
    // menu off.
    for (auto [configuration, attendu] :
         {std::pair(u"x\nMenuChangementDeLangue=Visible\n", true), std::pair(u"MenuChangementDeLangue=Visible", false),
          std::pair(u"x\nMenuChangementDeLangue=visible", false)}) {
        Ecrire(u"\\Config.lng", configuration);
        OublierConfiguration();
        EXPECT_EQ(TChangementDeLangue::MenuChangementDeLangueAutorise(), attendu) << EnUtf8(configuration);
    }
}

TEST_F(ChangementDeLangue, SansModuleLeProgrammeParleFrancais) {
    EXPECT_NO_THROW(TChangementDeLangue::ChargerModuleDeDemarrage());
    EXPECT_EQ(CodeLangueInterface(), u"fr");
    // The built-in texts are French, so a Belgian locale succeeds without a module, while English
    // cannot.
    EXPECT_TRUE(TChangementDeLangue::ChargerModuleDeRessources(Belge));
    EXPECT_FALSE(TChangementDeLangue::ChargerModuleDeRessources(Anglais));
}

TEST_F(ChangementDeLangue, UnModuleRemplaceLesTextes) {
    Ecrire(u"\\Config.lng", u"en=Anglais.xml\nDefaut=Vide.xml");
    Ecrire(u"\\Anglais.xml", ModuleAnglais);
    Ecrire(u"\\Vide.xml", u"<chaines><chaine cle=\"EssaiLangue_RS_Salle\">Coupé");
    Ecrire(u"\\Faux.xml", u"<chaine cle=\"EssaiLangue_RS_Salle\">R&D</chaine>");
    ASSERT_TRUE(TChangementDeLangue::ChargerModuleDeRessources(Anglais));
    // A module that is cut short, holds a bare ampersand or cannot be found is refused as a whole,
    // and the English texts already loaded stay in place.
    for (VueChaine inutilisable : {u"\\Vide.xml", u"\\Faux.xml", u"\\Absent.xml", u"\\..\\x"})
        EXPECT_FALSE(TChangementDeLangue::ChargerModuleDeRessources(Chaine(inutilisable)));
    EXPECT_EQ(RS_Salle.Texte(), u"Choose a room & a étage\r\nnow");
    // The module has no entry for this text, which keeps its built-in value.
    EXPECT_EQ(RS_Deux.Texte(), u"Deux\r\nlignes");
    EXPECT_EQ(CodeLangueInterface(), u"en");
    try {
        // Startup does not return false as an explicit load does: a configured module that cannot
        // be loaded raises an exception.
        TChangementDeLangue::ChargerModuleDeDemarrage();
        ADD_FAILURE();
    } catch (const Exception& e) {
        EXPECT_EQ(e.Message(), u"Installation incorrecte : impossible de charger le module de ressources.");
    }
}

// Logs both steps of a language change. The second entry reads RS_Salle during the call itself,
// which shows whether the new texts are already in place. The journal is held by reference and
// must outlive the object.
class TNotifiable : public Implemente<TObjetInterfacable, INotifiableChangementDeLangue> {
public:
    TNotifiable(std::vector<std::string>& AJournal, std::string ANom) : FJournal(AJournal), FNom(std::move(ANom)) {}

    bool AutoriserChangementDeLangue(const Chaine&) override {
        FJournal.push_back(FNom + (Accepte ? " accepte" : " refuse"));
        return Accepte;
    }
    void ChangementDeLangueEffectue(const Chaine&) override {
        FJournal.push_back(FNom + " lit " + EnUtf8(RS_Salle.Texte().substr(0, 6)));
    }

    bool Accepte = true;

private:
    std::vector<std::string>& FJournal;
    std::string FNom;
};

TEST_F(ChangementDeLangue, ChacunPeutRefuser) {
    Ecrire(u"\\Anglais.xml", ModuleAnglais);
    std::vector<std::string> journal;
    Ref<TNotifiable> a = Creer<TNotifiable>(journal, "a"), b = Creer<TNotifiable>(journal, "b");
    TChangementDeLangue::EnregistrerNotifiable(a);
    TChangementDeLangue::EnregistrerNotifiable(b);
    a->Accepte = false;
    EXPECT_FALSE(TChangementDeLangue::ChargerModuleDeRessources(u"\\Anglais.xml"));
    // The first refusal ends the round: b is not asked, and nobody is told of a change.
    EXPECT_THAT(std::exchange(journal, {}), ElementsAre("a refuse"));
    EXPECT_EQ(RS_Salle.Texte(), u"Choisir une salle");

    a->Accepte = true;
    EXPECT_TRUE(TChangementDeLangue::ChargerModuleDeRessources(u"\\Anglais.xml"));
    // Everyone is asked before anyone is told, in the order of registration, and the texts change
    // between the two rounds.
    EXPECT_THAT(std::exchange(journal, {}), ElementsAre("a accepte", "b accepte", "a lit Choose", "b lit Choose"));

    EXPECT_TRUE(TChangementDeLangue::DesenregistrerNotifiable(a));
    EXPECT_FALSE(TChangementDeLangue::DesenregistrerNotifiable(a));
    EXPECT_TRUE(TChangementDeLangue::ChargerModuleDeRessources(Chaine()));
    EXPECT_THAT(journal, ElementsAre("b accepte", "b lit Choisi"));
    // The fixture's destructor loads once more; b, if still registered, could then write to a
    // journal that no longer exists.
    TChangementDeLangue::DesenregistrerNotifiable(b);
}

TEST_F(ChangementDeLangue, SeulUnModuleVerifieRemplaceLAncien) {
    // Keeps a proxy set in the environment from taking the requests meant for the local server.
    setenv("no_proxy", "*", 1);
    std::string neuf = EnUtf8(ModuleAnglais);
    std::string empreinte = EnUtf8(EnMinuscules(EmpreinteMD5EnHexa(CalculerMD5(OctetsDe(neuf)))));
    std::string md5, corps;
    std::vector<std::string> demandes;
    // The handler reads md5 and corps by reference, so each case changes what is served without a
    // new server. An empty text is answered with 404.
    ServeurDEssai serveur([&](const std::string& ARequete) {
        // Takes the path from a request line such as "GET /l/Anglais.xml HTTP/1.1": it starts at
        // index 4 and ends at the next space.
        demandes.push_back(ARequete.substr(4, ARequete.find(' ', 4) - 4));
        EXPECT_THAT(ARequete, HasSubstr("Authorization: Basic amVhbjpzZWNyZXQ="));
        const std::string& reponse = demandes.back() == "/l/Anglais.xml.md5" ? md5 : corps;
        return "HTTP/1.1 " + std::string(reponse.empty() ? "404 Absent" : "200 OK") +
               "\r\nContent-Length: " + std::to_string(reponse.size()) + "\r\n\r\n" + reponse;
    });
    std::string adresse = "127.0.0.1:" + std::to_string(serveur.Port) + "/l/";
    Ecrire(u"\\Config.lng", u"Defaut=Anglais.xml\nCheminMiseAJour=http://jean:secret@" + DeUtf8(adresse));

    // The checksum is asked for first. If the old file already matches it, one request is enough
    // and "autre" is never fetched. Otherwise the body is fetched and replaces the file only when
    // its MD5 matches: without its first character, it leaves "ancien" in place. With no checksum,
    // the body is not requested at all.
    struct {
        std::string Ancien, Md5, Corps, Apres;
        std::size_t Demandes;
    } cas[] = {
        {"", empreinte + "  Anglais.xml\n", neuf, neuf, 2},
        {neuf, empreinte, "autre", neuf, 1},
        {"ancien", empreinte, neuf, neuf, 2},
        {"ancien", empreinte, neuf.substr(1), "ancien", 2},
        {"ancien", empreinte, "", "ancien", 2},
        {"ancien", "", neuf, "ancien", 1},
    };
    for (auto& c : cas) {
        SupprimerFichier(u"\\Anglais.xml");
        if (!c.Ancien.empty())
            RemplacerFichier(u"\\Anglais.xml", OctetsDe(c.Ancien));
        md5 = c.Md5;
        corps = c.Corps;
        demandes.clear();
        TCustomTraceur traceur(u"\\traces");
        // "ancien" is not a module, so loading succeeds only in the cases where the file ends up
        // as the new one.
        EXPECT_EQ(TChangementDeLangue::ChargerModuleDeRessources(0, MiseAJourModule::Oui, traceur), c.Apres == neuf);
        EXPECT_EQ(Lire(u"\\Anglais.xml"), c.Apres);
        EXPECT_EQ(demandes.size(), c.Demandes);
    }
    std::string traces = Lire(u"\\traces");
    EXPECT_THAT(traces, HasSubstr("Mise à jour de \\Anglais.xml depuis http://" + adresse + "Anglais.xml"));
    EXPECT_THAT(traces, Not(HasSubstr("secret")));

    demandes.clear();
    TChangementDeLangue::ChargerModuleDeRessources(0, MiseAJourModule::Non);
    EXPECT_TRUE(demandes.empty());
}

class TEnMajuscules : public Implemente<TObjetInterfacable, IPersonnalisationTraductions> {
public:
    void PersonnaliserValeur(Chaine& AValeur) override {
        // RS_Salle is read while its own replacement is being prepared, and must still give the
        // old text for the comparison to hold.
        if (AValeur == RS_Salle.Texte())
            AValeur = EnMajuscules(AValeur);
    }
};

TEST_F(ChangementDeLangue, LesTextesPersonnalisesDurentJusquAuChargementSuivant) {
    std::atomic<bool> fini = false;
    // Reads without pause while the main thread switches the texts back and forth. Each copy must
    // be one of the two whole texts, never a mixture.
    std::thread lecteur([&] {
        while (!fini) {
            Chaine texte = RS_Salle;
            EXPECT_TRUE(texte == u"Choisir une salle" || texte == u"CHOISIR UNE SALLE") << EnUtf8(texte);
        }
    });
    Ref<TEnMajuscules> personnalisation = Creer<TEnMajuscules>();
    for (int i = 0; i < 200; ++i) {
        TDictionnaireTraductions::PersonnaliserTraductions(*personnalisation);
        EXPECT_EQ(RS_Salle.Texte(), u"CHOISIR UNE SALLE");
        EXPECT_EQ(RS_Deux.Texte(), u"Deux\r\nlignes");
        // No module is needed for French, yet the load still discards the personalised texts.
        EXPECT_TRUE(TChangementDeLangue::ChargerModuleDeRessources(Francais));
        EXPECT_EQ(RS_Salle.Texte(), u"Choisir une salle");
    }
    // The loop uses EXPECT, which does not leave the test early, so this point is reached after a
    // failed check too. Destroying a thread that was not joined would end the program.
    fini = true;
    lecteur.join();
}

}  // namespace
