/*
 * Drives the print window as a user would, by clicking its controls, typing in its spin boxes and
 * answering the preview and the file dialog. Each test gets its own window from the fixture, with
 * the PDF output already chosen. Controle finds widgets by object name, Saisir types a number and
 * reads back what was kept, and Apercevoir opens the preview and hands it to the test's action.
 * The tests then check bounds, kept values and which windows are closed.
 */
#include "printing/windows/FicheImpAPropos.h"

#include <QDir>
#include <QFileDialog>
#include <QTest>

#include "Dossier.h"
#include "Fenetres.h"
#include "foundation/product/InformationApplicationSy.h"
#include "gui/TexteQt.h"
#include "platform/text/Texte.h"

namespace {

struct FicheImpAPropos : testing::Test {
    FicheImpAPropos() {
        Ref<IInformationApplication> application =
            Creer<TInformationApplicationSy>(u"DIREVIRI", GenreApplication::PublicationWeb);
        TSingletonDictionnaireExtensions::Objet().AjouterExtension(IdDe<IInformationApplication>(), application);
        Fiche.emplace(nullptr);
        Fiche->show();
        // Saisir moves the focus in and out of a spin box, and Qt sends those focus events only in
        // an active window.
        EXPECT_TRUE(QTest::qWaitForWindowActive(&*Fiche));
        Controle<QRadioButton>("RBCiblePDF").click();
    }
    ~FicheImpAPropos() override {
        // The window goes first, so that the extension is still registered while it is destroyed.
        Fiche.reset();
        TSingletonDictionnaireExtensions::Objet().SupprimerExtension(IdDe<IInformationApplication>());
    }

    template <class T>
    T& Controle(const char* ANom) {
        return *Fiche->findChild<T*>(ANom);
    }
    // Until the preview has gone again.
    void Apercevoir(const std::function<void(QWidget&)>& AAction) {
        bool fait = false;
        Pendant([&](QWidget& AApercu) {
            AAction(AApercu);
            fait = true;
        });
        Controle<QPushButton>("ButtonApercu").click();
        // Both halves are needed: before the preview opens there is no modal widget either, and
        // once the action has run the preview may still be closing.
        Tourner([&] { return fait && !QApplication::activeModalWidget(); });
    }
    int Saisir(const char* AEdit, const char* ATexte) {
        auto& edit = Controle<QSpinBox>(AEdit);
        edit.setFocus();
        edit.selectAll();
        QTest::keyClicks(&edit, ATexte);
        edit.clearFocus();
        return edit.value();
    }

    DossierDEssai Dossier;
    std::optional<TFicheImpAPropos> Fiche;
};

}  // namespace

TEST_F(FicheImpAPropos, ASizeOfOnesOwnStaysInItsBounds) {
    EXPECT_TRUE(Controle<QRadioButton>("RB_A4").isChecked());
    EXPECT_FALSE(Controle<QWidget>("EditTailleImageX").isEnabled());
    Controle<QRadioButton>("RB_Personnalise").click();
    auto choisirUnite = [&](int ARang) {
        auto& unites = Controle<QComboBox>("ComboTailleImageY");
        unites.setCurrentIndex(ARang);
        // Qt emits activated only for a choice made by the user, not for setCurrentIndex, so it is
        // sent by hand.
        Q_EMIT unites.activated(ARang);
    };
    choisirUnite(imgPixel);
    EXPECT_EQ(Controle<QComboBox>("ComboTailleImageX").currentText(), "px");
    EXPECT_EQ(Saisir("EditTailleImageX", "2000"), 1600);
    EXPECT_EQ(Saisir("EditTailleImageY", "100"), 300);
    choisirUnite(imgMillimetre);
    EXPECT_EQ(Controle<QSpinBox>("EditTailleImageX").value(), 423);
    // At 96 pixels to the inch, 1600 px is 423.3 mm and 300 px is 79.4 mm, so 80 is the first
    // whole millimetre within the bounds. Each value must come back as typed, with nothing lost to
    // rounding.
    for (int millimetres = 80; millimetres < 423; millimetres += 7)
        EXPECT_EQ(Saisir("EditTailleImageY", std::to_string(millimetres).c_str()), millimetres);
}

TEST_F(FicheImpAPropos, ALookAtAnotherOutputChangesNothing) {
    Controle<QRadioButton>("RBCibleImprimante").click();
    EXPECT_EQ(Saisir("EditNbCopies", "3"), 3);
    Controle<QRadioButton>("RBCiblePDF").click();
    Controle<QRadioButton>("RBCibleImprimante").click();
    EXPECT_EQ(Controle<QSpinBox>("EditNbCopies").value(), 3);
}

// From the dialog itself, and from the preview, which closes both.
TEST_F(FicheImpAPropos, WhatIsPrintedClosesTheWindow) {
    QString fichier = QDir(EnQt(DeUtf8(DossierProgramme()))).filePath("Qui suis-je.pdf");
    Apercevoir([](QWidget& AApercu) { AApercu.close(); });
    EXPECT_TRUE(Fiche->isVisible());

    Apercevoir([&](QWidget& AApercu) {
        AApercu.findChild<QPushButton*>("BoutonImprimer")->click();
        Pendant<QFileDialog>([&](QFileDialog& ADialogue) {
            ADialogue.selectFile(fichier);
            // QFileDialog makes accept protected, while it is public in QDialog.
            static_cast<QDialog&>(ADialogue).accept();
        });
    });
    EXPECT_FALSE(Fiche->isVisible());
    EXPECT_TRUE(QFile::exists(fichier));
}

// As when the window locks, or the planning goes: whatever is open closes, and nothing is written.
TEST_F(FicheImpAPropos, AllItsWindowsCanBeClosedAtOnce) {
    Apercevoir([](QWidget& AApercu) {
        AApercu.findChild<QPushButton*>("BoutonImprimer")->click();
        Pendant<QFileDialog>([](QFileDialog&) { TFiche::FermerFenetresSecondaires(); });
    });
    EXPECT_FALSE(Fiche->isVisible());
    EXPECT_EQ(Fiche->result(), QDialog::Rejected);
}
