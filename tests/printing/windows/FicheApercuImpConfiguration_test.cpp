#include "printing/windows/FicheApercuImpConfiguration.h"

#include <QAbstractButton>
#include <QTest>

#include "Fenetres.h"

namespace {

// As a person would, by the keyboard alone. "Alt" and a letter lead to a control.
void Saisir(TFiche& AFiche, std::string_view ATouches) {
    AFiche.show();
    ASSERT_TRUE(QTest::qWaitForWindowActive(&AFiche));
    for (std::size_t i = 0; i < ATouches.size(); ++i) {
        QWidget* controle = QApplication::focusWidget();
        if (ATouches[i] == '&') {
            QTest::keyClick(&AFiche, ATouches[++i], Qt::AltModifier);
            // A letter presses its button, and lets it go a little later.
            EXPECT_TRUE(QTest::qWaitFor([&] {
                return std::ranges::none_of(AFiche.findChildren<QAbstractButton*>(), &QAbstractButton::isDown);
            }));
        } else {
            QTest::keyClick(controle, ATouches[i] == '\t' ? Qt::Key_Tab : Qt::Key(ATouches[i]));
        }
    }
}

}  // namespace

TEST(FicheApercuImpConfiguration, WhatIsTypedIsPrinted) {
    const struct {
        Integer Pages;
        const char* Touches;
        Integer Premiere, Derniere, Copies;
    } Cas[] = {
        {5, "&F", 1, 5, 1},
        {1, "&F", 1, 1, 1},
        {0, "&F", 0, 0, 1},
        {5, "&N12&F", 1, 5, 12},
        {5, "&N0\t&F", 1, 5, 1},
        {5, "&E&F", 3, 3, 1},
        {5, "&P\t2\t4&F", 2, 4, 1},   // the last number still has the focus
        {5, "&P\t2\t12&F", 2, 5, 1},  // beyond the last page
        {5, "&P\t\t3\t&P\t\t5\t&F", 1, 5, 1},
        {5, "&P\t2\t4&T&F", 1, 5, 1},
    };
    for (const auto& cas : Cas) {
        TDocumentImprime document = {.NombrePage = cas.Pages, .PageCourante = std::min(3, cas.Pages), .NombreCopie = 1};
        TFicheApercuImpConfiguration fiche(document, nullptr);
        Saisir(fiche, cas.Touches);
        EXPECT_FALSE(fiche.isVisible()) << cas.Touches;
        EXPECT_EQ(document.PremierePage, cas.Premiere) << cas.Touches;
        EXPECT_EQ(document.DernierePage, cas.Derniere) << cas.Touches;
        EXPECT_EQ(document.NombreCopie, cas.Copies) << cas.Touches;
    }
}

// Nobody types a page and has all of them printed.
TEST(FicheApercuImpConfiguration, ATypedPageChoosesItsRange) {
    TDocumentImprime document = {.NombrePage = 5, .PageCourante = 1, .NombreCopie = 1};
    TFicheApercuImpConfiguration fiche(document, nullptr);
    fiche.findChild<QSpinBox*>("EditPremierePageImp")->setValue(4);
    EXPECT_TRUE(fiche.findChild<QRadioButton*>("RadioBoutonPagesChoisies")->isChecked());
    EXPECT_EQ(document.PremierePage, 4);
}
