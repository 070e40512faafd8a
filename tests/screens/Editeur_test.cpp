// What the maker's services show in the window.
#include <QPushButton>

#include "Fenetres.h"
#include "InstallateurDEssai.h"
#include "foundation/messages/I_OuvreurDocument.h"
#include "foundation/product/InformationApplicationSy.h"
#include "foundation/settings/OvRegistre.h"
#include "screens/FicheSkinMAJAuto.h"
#include "screens/FicheSkinneeBrowser.h"
#include "serialisation/options/OptionsCommunProduits.h"

namespace {

template <class I, class T>
struct Publication {
    Publication() { TSingletonDictionnaireExtensions::Objet().AjouterExtension(IdDe<I>(), Ref<I>(Objet)); }
    ~Publication() { TSingletonDictionnaireExtensions::Objet().SupprimerExtension(IdDe<I>()); }

    Ref<T> Objet = Creer<T>();
};

bool Attendre(const std::function<bool()>& ACondition) {
    return TBoucle::Principale().AttendreQue(ACondition, 10'000);
}

struct TOuvreurDEssai : Implemente<TObjetInterfacable, IOuvreurDocument> {
    TableauChaine Ouverts;
    void Ouvrir(VueChaine ADocument) override { Ouverts.emplace_back(ADocument); }
};

TEST(Editeur, UnePageNOuvreQueLeWebEtNeLitAucunFichier) {
    DossierDEssai dossier;
    Publication<IOuvreurDocument, TOuvreurDEssai> ouvreur;
    TFicheSkinneeBrowser fiche(u"<p>Bonjour</p>", false, nullptr);
    auto* page = fiche.findChild<QTextBrowser*>("WebBrowser");
    for (const char* adresse : {"file:///etc/passwd", "httpx://a/", "passwd", "HTTP://a/b?c=d%26e", "https://f/"})
        page->anchorClicked(QUrl(adresse));
    EXPECT_EQ(ouvreur.Objet->Ouverts, (TableauChaine{u"http://a/b?c=d%26e", u"https://f/"}));

    RemplacerFichier(u"\\a.html", OctetsDe("secret"));
    QUrl fichier = QUrl::fromLocalFile((DossierProgramme() + "a.html").c_str());
    for (auto genre : {QTextDocument::ImageResource, QTextDocument::StyleSheetResource}) {
        EXPECT_EQ(QTextBrowser().document()->resource(genre, fichier).toByteArray(), "secret");
        EXPECT_NE(page->document()->resource(genre, fichier).toByteArray(), "secret");
    }
    // Without a picture Qt would look for one by itself.
    EXPECT_FALSE(page->document()->resource(QTextDocument::ImageResource, fichier).value<QImage>().isNull());
}

// Closed by the lock, say, it shows again.
TEST(Editeur, UnePageEstVueQuandSonUtilisateurLaFerme) {
    for (bool parLui : {true, false}) {
        TFicheSkinneeBrowser fiche(u"<p>Bonjour</p>", true, nullptr);
        fiche.show();
        if (parLui)
            fiche.findChild<QPushButton*>("BtnFermer")->click();
        else
            TFiche::FermerFenetresSecondaires();
        EXPECT_FALSE(fiche.isVisible());
        EXPECT_EQ(fiche.EstVue(), parLui);
    }
}

TEST(Editeur, UneMiseAJourDeSaRechercheASonInstallation) {
    DossierDEssai dossier;
    Publication<IInformationApplication, TInformationApplicationSy> identite;
    InstallateurDEssai editeur;
    editeur.DonnerCertificat();
    TRegistre registre(u"Software\\Orvane\\Services");
    registre.EcrireMachineClef(u"EspaceDeNoms", Chaine(u"urn:essai"));
    registre.EcrireMachineClef(u"JetonMaj", Chaine(u"JETON"));
    OptionsCommunProduits.majautoserviceweb.urltestactive = true;
    OptionsCommunProduits.majautoserviceweb.urltest = Formater(u"http://127.0.0.1:%d/", editeur.Serveur.Port);

    TFicheSkinMAJAuto fiche(nullptr);
    auto& bouton = *fiche.findChild<QPushButton*>("BtnFermer");
    auto texte = [&](const char* ANom) { return fiche.findChild<QLabel*>(ANom)->text().toStdString(); };

    // At the start it only shows when there is something to offer.
    fiche.Rechercher({{10, 0, 6, 0}}, true);
    EXPECT_TRUE(Attendre([&] { return texte("LabelVersionDisponible").starts_with("Aucune mise à jour vers"); }));
    EXPECT_FALSE(fiche.isVisible());

    // A failed download leaves everything as it was.
    editeur.Propose = "autre";
    fiche.Rechercher({{10, 0, 5, 9}}, true);
    EXPECT_TRUE(Attendre([&] { return bouton.isVisible(); }));
    bouton.click();
    EXPECT_FALSE(bouton.isEnabled());
    EXPECT_TRUE(Attendre([&] { return bouton.isEnabled(); }));
    EXPECT_NE(texte("lbProgression").find("pas signé par l'éditeur"), std::string::npos) << texte("lbProgression");
    EXPECT_TRUE(fiche.isVisible());
    fiche.reject();

    // Put away with all windows, it goes on.
    editeur.Propose = "bon";
    fiche.Rechercher({{10, 0, 5, 9}});
    EXPECT_TRUE(Attendre([&] { return bouton.isVisible(); }));
    bouton.click();
    fiche.close();
    EXPECT_TRUE(Attendre([&] { return bouton.isEnabled(); }));
    fiche.Rechercher({{10, 0, 5, 9}});
    EXPECT_EQ(bouton.text(), "&Installer la mise à jour");

    bool arret = false;
    TBoucle::Principale().DefinirArretOrdonne([&] { arret = true; });
    bouton.click();
    EXPECT_TRUE(Attendre([&] { return arret; }));
    TBoucle::Principale().DefinirArretOrdonne(nullptr);
    EXPECT_TRUE(editeur.Argument().starts_with("1silencieux;"));
    OptionsCommunProduits = {};
}

}  // namespace
