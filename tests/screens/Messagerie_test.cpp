// The forms of the mail settings and of questions to the support service.
#include <QClipboard>
#include <QMenu>
#include <QSlider>
#include <QTest>

#include "Dossier.h"
#include "Fenetres.h"
#include "foundation/product/InformationApplicationSy.h"
#include "gui/AttenteEchange.h"
#include "gui/OvClipboard.h"
#include "platform/text/Texte.h"
#include "screens/FicheCourrierAssistance.h"
#include "screens/FicheParametresInternet.h"

namespace {

// Finds a control by type and object name and hands it back by reference, so the tests can chain a
// call on it.
template <class T>
T& Controle(QWidget& AFenetre, const char* ANom) {
    auto* controle = AFenetre.findChild<T*>(ANom);
    // A renamed control, or one of another class, ends the test with its name as the message
    // instead of a null dereference.
    if (!controle)
        throw std::runtime_error(ANom);
    return *controle;
}

// No port is given here, and both TLS flags are set on purpose, to see which one the form gives
// back.
const TypeParametresSmtp Complets = {.NomServeur = u"smtp.fac.test",
                                     .NomExpediteur = u"Fac",
                                     .AdresseExpediteur = u"edt@fac.test",
                                     .TLSImplicite = true,
                                     .IgnorerStartTls = true,
                                     .TimeOut = 90'000,
                                     .MarqueursInternes = u"@fac.test"};

}  // namespace

TEST(FicheParametresInternet, RendCeQuElleNeMontrePas) {
    TFicheParametresInternet fiche(nullptr, Complets);
    fiche.show();
    TypeParametresSmtp lus = fiche.LireParametres();
    EXPECT_TRUE(lus.TLSImplicite && !lus.IgnorerStartTls) << "which is how mail leaves with both";
    EXPECT_EQ(lus.TimeOut, 90'000u);
    EXPECT_EQ(lus.MarqueursInternes, u"@fac.test");
    // The slider counts seconds and the settings milliseconds, so 25 comes back as 25'000. Until
    // it is moved, the 90'000 received is returned as it was.
    Controle<QSlider>(fiche, "RegletteTimeout").setValue(25);
    EXPECT_EQ(fiche.LireParametres().TimeOut, 25'000u);
}

TEST(FicheParametresInternet, RefuseAvantDeSeFermerCeQuiSeraitFaux) {
    MessagesEnFenetres messages;
    TFicheParametresInternet fiche(nullptr, Complets);
    fiche.show();
    auto& port = Controle<QLineEdit>(fiche, "EditPortSmtp");
    // One value above 65535, one that is no number, zero and a negative one. A refused accept()
    // leaves the form open, and that is what the test looks at.
    for (const char* faux : {"70000", "abc", "0", "-1"}) {
        port.setText(faux);
        fiche.accept();
        EXPECT_TRUE(fiche.isVisible()) << faux;
    }
    // An empty port is no mistake, unlike the four above: it is read back as 25. Clearing it
    // leaves the missing copy address as the only reason for the next refusal.
    port.clear();
    Controle<QCheckBox>(fiche, "CBConserverUneCopie").setChecked(true);
    fiche.accept();
    EXPECT_TRUE(fiche.isVisible()) << "no address for the copies";
    Controle<QCheckBox>(fiche, "CBConserverUneCopie").setChecked(false);
    // The space at the end is deliberate; the address must come back without it.
    Controle<QLineEdit>(fiche, "EditEmail").setText("scol@fac.test ");
    fiche.accept();
    EXPECT_FALSE(fiche.isVisible());
    EXPECT_EQ(fiche.LireParametres().PortIpServeur, 25);
    EXPECT_EQ(fiche.LireParametres().AdresseExpediteur, u"scol@fac.test");
}

TEST(FicheParametresInternet, CopieLeServeurDUnProfilEtGardeLExpediteur) {
    TFicheParametresInternet fiche(nullptr, Complets);
    fiche.SetProfils(
        {{u"1", u"Autre", {}}, {u"2", u"Scolarité", {.NomServeur = u"smtp.scol.test", .PortIpServeur = 587}}});
    fiche.show();
    // Set before the click, because a menu that runs its own loop keeps click() from returning
    // until somebody chooses an entry.
    QTimer::singleShot(50, [] {
        auto* menu = static_cast<QMenu*>(QApplication::activePopupWidget());
        // Entry 1 is the second profile, Scolarité, in the order given to SetProfils.
        menu->setActiveAction(menu->actions().at(1));
        QTest::keyClick(menu, Qt::Key_Return);
    });
    Controle<QPushButton>(fiche, "BtnRecuperationProfils").click();
    Tourner([&] { return fiche.LireParametres().NomServeur == u"smtp.scol.test"; });
    EXPECT_EQ(fiche.LireParametres().PortIpServeur, 587);
    // The profile carries no sender, and its empty name must not wipe out the one already in the
    // form.
    EXPECT_EQ(fiche.LireParametres().NomExpediteur, u"Fac");
}

// The loop goes on, and giving up doesn't wait for whoever keeps silent.
TEST(AttendreEchange, RendLeResultatOuRien) {
    EXPECT_EQ(AttendreEchange(nullptr, u"Essai", [](std::stop_token) { return 3; }), 3);
    // An exception thrown in the work comes out of AttendreEchange, in the caller.
    EXPECT_THROW(AttendreEchange(nullptr, u"Essai", [](std::stop_token) -> int { throw Exception(u"raté"); }),
                 Exception);
    // Arranged beforehand, since the call below returns only once the button has been pressed.
    Pendant([](QWidget& AFenetre) { Controle<QPushButton>(AFenetre, "BoutonAnnuler").click(); });
    EXPECT_EQ(AttendreEchange(nullptr, u"Essai",
                              [](std::stop_token AArret) {
                                  // The work ends only on a stop request, so the button has to
                                  // reach the token. The 3 returned afterwards is dropped and the
                                  // caller gets nullopt.
                                  while (!AArret.stop_requested())
                                      std::this_thread::yield();
                                  return 3;
                              }),
              std::nullopt);
}

TEST(FicheCourrierAssistance, GardeLaQuestionJusquACeQuElleSoitComplete) {
    DossierDEssai dossier;
    MessagesEnFenetres messages;
    // An image left in the clipboard could enable the screen capture box, which is expected to be
    // disabled at first.
    QApplication::clipboard()->clear();
    TCourrierAssistance courrier(*Creer<TInformationApplicationSy>(u"DIREVIRI", GenreApplication::PublicationWeb),
                                 {.AdresseAssistance = u"aide@x.test"});
    TFicheEnvoiCourrierAssistance fiche(nullptr, courrier, true);
    fiche.show();
    EXPECT_FALSE(Controle<QCheckBox>(fiche, "CBAvecCaptureEcran").isEnabled());
    fiche.accept();
    EXPECT_TRUE(fiche.isVisible());

    Controle<QPlainTextEdit>(fiche, "MemoDescription").setPlainText("Rien ne va\nplus");
    Controle<QLineEdit>(fiche, "EditNomExpediteur").setText("Jean");
    auto& telephone = Controle<QLineEdit>(fiche, "EditTelephone");
    // The letter is dropped and Return groups the digits in pairs: "06 01a020304" shows as "06 01
    // 02 03 04", while the message receives 0601020304.
    QTest::keyClicks(&telephone, "06 01a020304");
    QTest::keyClick(&telephone, Qt::Key_Return);
    EXPECT_EQ(telephone.text(), "06 01 02 03 04");
    EXPECT_TRUE(TOvClipboard::CaptureEcranForm(fiche));
    // click() does nothing on a disabled box, so InclureCaptureEcran at the end also proves that
    // the capture enabled it.
    Controle<QCheckBox>(fiche, "CBAvecCaptureEcran").click();
    // The picture has to be taken when the box is ticked: the clipboard holds only text by the
    // time the form is accepted.
    QApplication::clipboard()->setText("copied meanwhile");
    RemplacerFichier(u"\\Bases\\a.syv", {});
    auto& fichier = Controle<QLineEdit>(fiche, "EditNomFichier");
    // Only the first file exists. The second, entered after it, must not replace it in NomBase.
    for (const char* nom : {"\\Bases\\a.syv", "\\Bases\\absent.syv"}) {
        fichier.setText(nom);
        QTest::keyClick(&fichier, Qt::Key_Return);
    }
    Controle<QCheckBox>(fiche, "CBAvecBase").setChecked(true);
    fiche.accept();
    EXPECT_FALSE(fiche.isVisible());
    EXPECT_EQ(courrier.GetTelephone(), u"0601020304");
    EXPECT_EQ(courrier.Description, u"Rien ne va\nplus");
    EXPECT_EQ(courrier.NomBase, u"\\Bases\\a.syv");
    EXPECT_TRUE(courrier.AvecBase && courrier.InclureCaptureEcran);
    // The capture is stored as a PNG file, recognised by the first four bytes of its signature.
    EXPECT_TRUE(TexteDe(courrier.CaptureEcran).starts_with("\x89PNG"));
}
