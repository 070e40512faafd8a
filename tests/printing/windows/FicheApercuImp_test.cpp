/*
 * Drives the preview window by clicks, keys and wheel turns, and reads the page and the zoom back
 * from its labels. The fixture builds a report of five pages, previews it and then opens the
 * window on it. Its target produces nothing: it notes the range of pages it was asked for and
 * gives the answer the test chose, so the tests see what would be printed.
 */
#include "printing/windows/FicheApercuImp.h"

#include <QTest>
#include <QWheelEvent>

#include "Fenetres.h"
#include "printing/ImprimableNoms.h"

namespace {

struct TCibleDEssai : TCibleRapportEcran {
    using TCibleRapportEcran::TCibleRapportEcran;
    bool Lancer() override {
        Lancees.push_back({ListeDocuments.NumeroPremierePage(), ListeDocuments.NumeroDernierePage()});
        return Reponse;
    }

    std::vector<std::pair<Integer, Integer>> Lancees;
    bool Reponse = true;
};

// The window is built on the report, so it is declared last and destroyed first. It is an optional
// because the report must have its pages before the window is made.
struct FicheApercuImp : testing::Test {
    FicheApercuImp() {
        Rapport.AjouterImprimable(std::make_unique<TImprimableNoms>(TableauChaine{u"A", u"B", u"C", u"D", u"E"}));
        Rapport.Options.Orientation = poPortrait;
        Cible.OptionsImage().RenduImage.FormatDocument = impA4;
        Rapport.SetCibleRapport(&Cible, impCiblePDF);
        Rapport.LancerApercu();
        Fiche.emplace(Rapport, impCiblePDF, nullptr);
        Fiche->show();
        EXPECT_TRUE(QTest::qWaitForWindowActive(&*Fiche));
    }

    template <class T>
    T& Controle(const char* ANom) {
        // ANom has to be the name of a control of that type, as findChild gives null otherwise.
        return *Fiche->findChild<T*>(ANom);
    }
    void Cliquer(const char* ANom) { QTest::mouseClick(&Controle<QWidget>(ANom), Qt::LeftButton); }
    void Taper(const char* AEdit, const char* ATexte) {
        auto& edit = Controle<QSpinBox>(AEdit);
        edit.selectAll();
        QTest::keyClicks(&edit, ATexte);
        QTest::keyClick(&edit, Qt::Key_Return);
        EXPECT_TRUE(Fiche->isVisible());
    }
    void Tourner(const char* AListe, int AAngle) {
        // Wheel events go to the viewport of a scroll area, not to the area itself. An angle of
        // 120 is one notch.
        QWidget& vue = *Controle<QAbstractScrollArea>(AListe).viewport();
        QWheelEvent evenement({5, 5}, vue.mapToGlobal(QPointF(5, 5)), {}, {0, AAngle}, Qt::NoButton, Qt::NoModifier,
                              Qt::NoScrollPhase, false);
        QApplication::sendEvent(&vue, &evenement);
    }
    std::string Page() { return Controle<QLabel>("PanelPage").text().toStdString(); }
    std::string Zoom() { return Controle<QLabel>("PanelZoom").text().toStdString(); }
    bool Actif(const char* ANom) { return Controle<QWidget>(ANom).isEnabled(); }

    TRapport Rapport;
    TCibleDEssai Cible{Rapport};
    std::optional<TFicheApercuImp> Fiche;
};

}  // namespace

TEST_F(FicheApercuImp, EachWayLeadsToAPage) {
    EXPECT_EQ(Page(), "Page 1 sur 5");
    EXPECT_FALSE(Actif("BoutonPremierePage") || Actif("BoutonPagePrec"));
    // Each step starts from the page the one before left, so their order matters. A turn of -120
    // goes forward one page, and two halves of 60 add up to one back. Page numbers typed beyond
    // the ends stop there: 0 gives 1 and 7 gives 5.
    const std::pair<std::function<void()>, const char*> Pas[] = {
        {[&] { Cliquer("BoutonDernierePage"); }, "Page 5 sur 5"},
        {[&] { Cliquer("BoutonPagePrec"); }, "Page 4 sur 5"},
        {[&] { QTest::keyClick(&*Fiche, Qt::Key_PageUp); }, "Page 3 sur 5"},
        {[&] { QTest::keyClick(&Controle<QWidget>("ScrollBox1"), Qt::Key_Right); }, "Page 4 sur 5"},
        {[&] { QTest::keyClick(&Controle<QWidget>("ListeMiniatures"), Qt::Key_Up); }, "Page 3 sur 5"},
        {[&] { Controle<QListWidget>("ListeMiniatures").setCurrentRow(1); }, "Page 2 sur 5"},
        {[&] { Tourner("ListeMiniatures", -120); }, "Page 3 sur 5"},
        {[&] { Tourner("ListeMiniatures", 60); }, "Page 3 sur 5"},  // half a notch
        {[&] { Tourner("ListeMiniatures", 60); }, "Page 2 sur 5"},
        {[&] { Taper("EditPage", "0"); }, "Page 1 sur 5"},
        {[&] { Taper("EditPage", "Page 7"); }, "Page 5 sur 5"},
    };
    for (const auto& [aller, page] : Pas) {
        aller();
        EXPECT_EQ(Page(), page);
        // The selected thumbnail has to follow, whichever way the page was changed.
        EXPECT_EQ(Page(),
                  "Page " + std::to_string(Controle<QListWidget>("ListeMiniatures").currentRow() + 1) + " sur 5");
    }
    EXPECT_FALSE(Actif("BoutonDernierePage") || Actif("BoutonPageSuiv"));
}

TEST_F(FicheApercuImp, AZoomStaysInItsBounds) {
    // A positive turn makes the page smaller, 30% to 20%, and a negative one larger. 250% typed is
    // brought back to 240%.
    const std::pair<std::function<void()>, const char*> Pas[] = {
        {[&] { Taper("EditZoom", "30"); }, "30%"},    {[&] { Tourner("ScrollBox1", 120); }, "20%"},
        {[&] { Taper("EditZoom", "230%"); }, "230%"}, {[&] { Tourner("ScrollBox1", -120); }, "240%"},
        {[&] { Taper("EditZoom", "100"); }, "100%"},  {[&] { Cliquer("BoutonZoomMoins"); }, "80%"},
        {[&] { Taper("EditZoom", "250%"); }, "240%"}, {[&] { Cliquer("BoutonZoom100"); }, "100%"},
    };
    for (const auto& [zoomer, zoom] : Pas) {
        zoomer();
        EXPECT_EQ(Zoom(), zoom);
    }
    // The whole page, then its width, whatever the window's size.
    for (const char* bouton : {"BoutonZoomAjuste", "BoutonZoomLargeur"}) {
        // The choice has to outlast the click and hold after each resize. Fitting the whole page
        // leaves no scroll bar, fitting the width just the vertical one.
        Cliquer(bouton);
        for (QSize taille : {QSize(1100, 600), QSize(1200, 800)}) {
            Fiche->resize(taille);
            // The layout has to run before the scroll bars are looked at.
            QApplication::processEvents();
            auto& vue = Controle<QScrollArea>("ScrollBox1");
            EXPECT_FALSE(vue.horizontalScrollBar()->isVisible()) << bouton;
            EXPECT_EQ(vue.verticalScrollBar()->isVisible(), std::string(bouton) == "BoutonZoomLargeur");
        }
    }
}

// A page drawn by hand moves with the mouse, and its text is there.
TEST_F(FicheApercuImp, APageIsDraggedAndOnlyItsPaperIsWhite) {
    Cliquer("BoutonZoom100");
    QApplication::processEvents();
    auto& vue = Controle<QScrollArea>("ScrollBox1");
    QWidget* image = vue.widget();
    // Pulling the page up by 50, from 200 to 150, scrolls down by 50.
    QTest::mousePress(image, Qt::LeftButton, {}, {100, 200});
    QTest::mouseMove(image, {100, 150});
    QTest::mouseRelease(image, Qt::LeftButton, {}, {100, 150});
    EXPECT_EQ(vue.verticalScrollBar()->value(), 50);

    QImage page = image->grab().toImage();
    // The sheet begins a little inside the widget: (20, 20) is paper, (2, 2) still the surround.
    EXPECT_EQ(page.pixelColor(20, 20), Qt::white);
    EXPECT_NE(page.pixelColor(2, 2), Qt::white);
    bool ecrite = false;
    // The name stands in the upper half, so one dark pixel there is enough to show that text was
    // drawn.
    for (int x = 0; x < page.width(); ++x)
        for (int y = 0; y < page.height() / 2; ++y)
            ecrite |= page.pixelColor(x, y).lightness() < 100;
    EXPECT_TRUE(ecrite);
}

// It stays open when nothing was produced.
TEST_F(FicheApercuImp, WhatIsShownIsProduced) {
    Cible.Reponse = false;
    // The loop is turned until the target has been called. The :: is needed, as the fixture has a
    // Tourner of its own, for the wheel.
    Cliquer("BoutonImprimer");
    ::Tourner([&] { return Cible.Lancees.size() == 1; });
    EXPECT_TRUE(Fiche->isVisible());
    Cible.Reponse = true;
    Cliquer("BoutonImprimer");
    ::Tourner([&] { return !Fiche->isVisible(); });
    EXPECT_EQ(Fiche->result(), QDialog::Accepted);
    EXPECT_EQ(Cible.Lancees, (std::vector<std::pair<Integer, Integer>>{{1, 5}, {1, 5}}));
}
