#pragma once
// A page of the maker's. It runs no script and reads no file; its links open in the desktop's browser.
#include <QCheckBox>
#include <QPushButton>
#include <QTextBrowser>

#include "gui/Fiche.h"

class TFicheSkinneeBrowser : public TFiche {
public:
    TFicheSkinneeBrowser(const Chaine& APageHTML, bool AvecCaseMessagesLus, QWidget* AProprietaire);

    // Its user has closed it himself.
    bool EstVue() const { return FVue; }
    bool GetMessagesMarquesLus() const { return CBMessageLus.isChecked(); }

    void done(int AResultat) override;

protected:
    void closeEvent(QCloseEvent* AEvenement) override;

private:
    class TNavigateur : public QTextBrowser {
    public:
        QVariant loadResource(int AType, const QUrl& AAdresse) override;
    };

    bool FVue = false, FFermeeParAutrui = false;
    TNavigateur WebBrowser;
    QCheckBox CBMessageLus;
    QPushButton BtnFermer;
};
