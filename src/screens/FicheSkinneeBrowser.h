#pragma once
// A page of the maker's. It runs no script and reads no file; its links open in the desktop's browser.
#include <QCheckBox>
#include <QPushButton>
#include <QTextBrowser>

#include "gui/Fiche.h"

class TFicheSkinneeBrowser : public TFiche {
public:
    TFicheSkinneeBrowser(const Chaine& APageHTML, bool AvecCaseMessagesLus, QWidget* AProprietaire);

    bool GetMessagesMarquesLus() const { return CBMessageLus.isChecked(); }

private:
    class TNavigateur : public QTextBrowser {
    public:
        QVariant loadResource(int, const QUrl&) override { return {}; }
    };

    TNavigateur WebBrowser;
    QCheckBox CBMessageLus;
    QPushButton BtnFermer;
};
