/*
 * Checks the news and menus that a server sends to the program: how they are filtered by user,
 * kept in an XML file, asked for over SOAP and shown. The first tests drive TInfosDynamiques
 * directly, rebuilding it on the same file to see what was saved. Those of the fixture go through
 * TGestionInfosDynamiques, which needs the application's description and two registry values
 * before it is created. One shared answer, Reponse, feeds both groups, so its items and their
 * targets decide most of the expected texts.
 */
#include <gmock/gmock.h>

#include "Dossier.h"
#include "ServeurDEssai.h"
#include "foundation/messages/I_MessageSimple.h"
#include "foundation/product/InformationApplicationSy.h"
#include "foundation/settings/OvRegistre.h"
#include "messaging/vendor/GestionInfosDynamiques.h"
#include "platform/text/Xml.h"
#include "serialisation/options/OptionsCommunProduits.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;

constexpr VueChaine Dossier = u"\\AppData\\";
// Must be the file that the manager uses inside Dossier: one test fills it directly and then
// expects the manager to show its content.
constexpr VueChaine Fichier = u"\\AppData\\CacheInfosDyn.xml";

// Each item and menu covers a case. Items: for everyone, a target list with a space after the
// comma, one without, a missing priority, a missing target. Menus: a target, a submenu with its
// own target, no target, and neither link nor submenu.
constexpr VueChaine Reponse =
    u"<InfosDynamiques><LastBuiltDate>D1</LastBuiltDate><channel><style version='7'>p {}</style>"
    u"<item><guid>a</guid><description>&lt;p&gt;A&lt;/p&gt;</description><target>Tous</target><priority>1</priority></"
    u"item>"
    u"<item><guid>b</guid><description>B</description><target>prof, admin</target><priority>2</priority></item>"
    u"<item><guid>c</guid><description>C</description><target>prof,admin</target><priority>2</priority></item>"
    u"<item><guid>d</guid><description>D</description><target>admin</target></item>"
    u"<item><guid>e</guid><description>E</description></item></channel>"
    u"<menus><menu><title>Aide</title><link>http://a/</link><target>admin</target></menu>"
    u"<menu><title>Plus</title><menus><menu><title>Profs</title><link>x</link><target>prof</target></menu></menus></"
    u"menu>"
    u"<menu><title>Site</title><link>https://b/</link></menu><menu><title>Vide</title></menu></menus></"
    u"InfosDynamiques>";

std::string Guids(const std::vector<TypeMessageRSS>& AMessages) {
    std::string guids;
    for (const TypeMessageRSS& message : AMessages)
        guids += EnUtf8(message.Guid);
    return guids;
}

// Each menu is followed by a space, inner ones included, hence "Plus(Profs ) Site ".
std::string Texte(const std::vector<TypeMenuRSS>& AMenus) {
    std::string texte;
    for (const TypeMenuRSS& menu : AMenus)
        texte += EnUtf8(menu.Caption) + (menu.Menus.empty() ? "" : "(" + Texte(menu.Menus) + ")") + " ";
    return texte;
}

TEST(InfosDynamiques, MessagesEtMenusSelonLUtilisateur) {
    DossierDEssai dossier;
    TInfosDynamiques infos{Chaine(Fichier)};
    // With no file yet there is simply nothing to show.
    EXPECT_TRUE(infos.Messages({CID_Tous}).empty());
    infos.Recevoir(Reponse);
    EXPECT_EQ(Guids(infos.Messages({CID_Tous})), "a");
    EXPECT_EQ(Guids(infos.Messages({CID_Professeur})), "abc");
    // b is missing because the space in "prof, admin" belongs to the second name, which then
    // doesn't match. e is shown to nobody, as a message without a target has no audience.
    EXPECT_EQ(Guids(infos.Messages({CID_Administrateur})), "acd");
    // Unlike a message, a menu without a target is for everyone, as Site shows. Plus goes away
    // when none of its submenus is left, and Vide never appears.
    EXPECT_EQ(Texte(infos.Menus({CID_Administrateur})), "Aide Site ");
    EXPECT_EQ(Texte(infos.Menus({CID_Professeur})), "Plus(Profs ) Site ");
}

TEST(InfosDynamiques, LeFichierGardeFeuilleDeStyleEtMarques) {
    DossierDEssai dossier;
    const TypeLoginCrypte anne = ChaineVersLoginCrypte(u"anne"), luc = ChaineVersLoginCrypte(u"luc");
    {
        // The inner block ends this object before the next one is built, so what follows can only
        // come from the file.
        TInfosDynamiques infos{Chaine(Fichier)};
        infos.Recevoir(Reponse);
        infos.MarquerLus(anne, {u"a", u"c"});
        infos.MarquerLus(luc, {u"a"});
    }
    TInfosDynamiques infos{Chaine(Fichier)};
    EXPECT_EQ(infos.VersionFeuilleDeStyle() + infos.LastBuiltDate(), u"7D1");
    // A login has many scrambled forms.
    EXPECT_THAT(infos.MessagesLusDe(ChaineVersLoginCrypte(u"Anne")), ElementsAre(u"a", u"c"));

    // Another root, a web page, plain text and nothing at all are refused by an exception, and the
    // file keeps the last good answer, as the next check shows.
    for (VueChaine refusee : {u"<erreur/>", u"<html><body>503</body></html>", u"panne", u""})
        EXPECT_THROW(infos.Recevoir(refusee), Exception);
    EXPECT_EQ(Guids(TInfosDynamiques{Chaine(Fichier)}.Messages({CID_Professeur})), "abc");

    // This answer has no style sheet, so the former one and its version 7 are kept. Only c is
    // still published, so the marks on a are dropped: anne keeps c, luc has none left.
    infos.Recevoir(
        u"<InfosDynamiques><LastBuiltDate>D2</LastBuiltDate><channel><item><guid>c</guid></item></channel>"
        u"</InfosDynamiques>");
    TInfosDynamiques relues{Chaine(Fichier)};
    EXPECT_EQ(relues.FeuilleDeStyle() + relues.VersionFeuilleDeStyle() + relues.LastBuiltDate(), u"p {}7D2");
    EXPECT_THAT(relues.MessagesLusDe(anne), ElementsAre(u"c"));
    EXPECT_TRUE(relues.MessagesLusDe(luc).empty());
    // A user with no marks left disappears from the file. The search uses the very scrambled form
    // given to MarquerLus, as another form of the same login wouldn't match.
    EXPECT_EQ(TexteDe(*LireFichier(Fichier)).find(EnUtf8(LoginCrypteVersHexa(luc))), std::string::npos);

    // A wrong root and an unclosed one: reading starts again from nothing and deletes the file, so
    // the damage isn't met again.
    for (std::string_view abime : {"<autre/>", "<cache_infosdyn>"}) {
        RemplacerFichier(Fichier, OctetsDe(abime));
        EXPECT_TRUE(TInfosDynamiques{Chaine(Fichier)}.LastBuiltDate().empty());
        EXPECT_FALSE(FichierExiste(Fichier));
    }
}

// Sets up what the manager reads from its surroundings: the application's description, the
// registry values and the proxy variable. The description and the options are global to the
// program, so the destructor takes them back before the next test.
class GestionInfosDynamiques : public testing::Test {
protected:
    GestionInfosDynamiques() {
        setenv("no_proxy", "*", 1);
        TSingletonDictionnaireExtensions::Objet().AjouterExtension(
            IdDe<IInformationApplication>(), Ref<IInformationApplication>(Creer<TInformationApplicationSy>()));
        TRegistre registre(u"Software\\Orvane\\Services");
        registre.EcrireMachineClef(u"EspaceDeNoms", Chaine(u"urn:essai"));
        // Comes back as MagicKey in the demand that the server receives.
        registre.EcrireMachineClef(u"JetonInfos", Chaine(u"JETON"));
    }
    ~GestionInfosDynamiques() override {
        TSingletonDictionnaireExtensions::Objet().SupprimerExtension(IdDe<IInformationApplication>());
        OptionsCommunProduits = {};
    }

    DossierDEssai FDossier;
};

std::string EnSoap(std::string_view ACorps, std::string_view AStatut = "200 OK") {
    std::string xml = "<e:Envelope xmlns:e='http://schemas.xmlsoap.org/soap/envelope/'><e:Body>" + std::string(ACorps) +
                      "</e:Body></e:Envelope>";
    return "HTTP/1.1 " + std::string(AStatut) + "\r\nContent-Length: " + std::to_string(xml.size()) + "\r\n\r\n" + xml;
}

TEST_F(GestionInfosDynamiques, LaDemandeDitCeQueLeServeurADeja) {
    std::vector<std::string> demandes;
    TDocumentXml texte;
    // Adding the answer as text makes the XML writer escape it: it travels as a string inside the
    // SOAP body, not as elements.
    texte.Noeud().AjouterElement(u"Reponse").AjouterTexte(Reponse);
    std::string reponse = EnSoap("<m:R xmlns:m='x'><return>" + texte.Racine().EnXml() + "</return></m:R>");
    ServeurDEssai serveur([&](const std::string& ARequete) {
        demandes.push_back(ARequete);
        // The request is already counted here, so the first gets the news and the second an HTTP
        // 500 with a SOAP fault.
        return demandes.size() == 1 ? reponse
                                    : EnSoap("<e:Fault><faultstring>non</faultstring></e:Fault>", "500 Erreur");
    });
    OptionsCommunProduits.infosdynserviceweb = {true, Formater(u"http://127.0.0.1:%d/soapInfos.php", serveur.Port)};

    auto gestion = Creer<TGestionInfosDynamiques>(Chaine(Dossier));
    auto demander = [&] {
        gestion->EnvoyerDemande();
        // Between the demand and its outcome the manager gives no information, so that old news
        // isn't shown just before new.
        EXPECT_FALSE(gestion->InfosUtilisateur());  // not while the answer is awaited
        // The answer is handled by the main loop, which has to run here; the result tells whether
        // it came before the time limit.
        return TBoucle::Principale().AttendreQue([&] { return gestion->InfosUtilisateur().has_value(); }, 10'000);
    };
    EXPECT_TRUE(demander());
    // The server refuses this time, but the information comes back all the same, from what was
    // kept.
    EXPECT_TRUE(demander());
    ASSERT_EQ(demandes.size(), 2u);
    EXPECT_THAT(demandes[0],
                HasSubstr("SOAPAction: \"urn:InfosDynamiques-InfosDynamiquesPort#DemanderInfosDynamiques\""));
    EXPECT_THAT(demandes[0],
                HasSubstr("&lt;Demande&gt;&lt;Produit&gt;SYLVARO&lt;/Produit&gt;&lt;Version&gt;10.0.5.3&lt;/Version&gt;"
                          "&lt;Composant&gt;DIREVIRI&lt;/Composant&gt;&lt;VS&gt;0&lt;/VS&gt;&lt;ID_Langue&gt;FR"));
    // The version of the style sheet and the date come from the first answer, which lets the
    // server know what it need not send again.
    EXPECT_THAT(demandes[1], HasSubstr("&lt;StyleSheetVersion&gt;7&lt;/StyleSheetVersion&gt;"
                                       "&lt;MagicKey&gt;JETON&lt;/MagicKey&gt;&lt;LastBuiltDate&gt;D1&lt;/"));
}

TEST_F(GestionInfosDynamiques, ChaqueMessageSeMontreUneFois) {
    TInfosDynamiques{Chaine(Fichier)}.Recevoir(Reponse);
    auto gestion = Creer<TGestionInfosDynamiques>(Chaine(Dossier));
    std::string vues;
    // What the window returns: empty when it was interrupted, false when the messages were seen
    // but not marked as read, true when they were marked.
    std::optional<bool> lus;  // the window locks
    TypeAffichageHTML afficher = [&](const Chaine& APage, bool AAvecCase) {
        vues += EnUtf8(APage.substr(APage.find(u"<BODY>") + 6)) + (AAvecCase ? "+" : "-");
        return lus;
    };
    // Asks for priorities 1 and 3. The window gives no result, so the message doesn't count as
    // shown and comes again at the next call.
    gestion->AfficherNews({1, 3}, afficher);
    EXPECT_EQ(std::exchange(vues, {}), "<p>A</p></BODY></HTML>+");
    lus = false;
    gestion->AfficherNews({1, 3}, afficher);
    // Adds nothing to vues: false is enough for the message not to come again in this session.
    gestion->AfficherNews({1, 3}, afficher);
    EXPECT_EQ(std::exchange(vues, {}), "<p>A</p></BODY></HTML>+");

    gestion->ChangerUtilisateur({CID_Professeur}, ChaineVersLoginCrypte(u"anne"));
    lus = true;
    gestion->AfficherNews({1, 2, 3}, afficher);
    gestion->AfficherNews({1, 2, 3}, afficher);
    // A is missing, though its priority is asked for and the user has changed: it was shown
    // earlier in this session. The second call adds nothing.
    EXPECT_EQ(std::exchange(vues, {}), "B<BR><BR><HR>C</BODY></HTML>+");

    // After a restart those marked as read stay away, unless they are asked for.
    gestion = Creer<TGestionInfosDynamiques>(Chaine(Dossier));
    gestion->ChangerUtilisateur({CID_Professeur}, ChaineVersLoginCrypte(u"anne"));
    gestion->AfficherNews({2}, afficher);
    EXPECT_EQ(vues, "");
    // An empty set of priorities asks for all the messages, read or not, and the page then has no
    // check box, hence the "-".
    gestion->AfficherNews({}, afficher);
    EXPECT_EQ(vues, "<p>A</p><BR><BR><HR>B<BR><BR><HR>C</BODY></HTML>-");
}

}  // namespace
