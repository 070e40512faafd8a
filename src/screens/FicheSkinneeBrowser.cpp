#include "screens/FicheSkinneeBrowser.h"

#include <QCloseEvent>

#include "foundation/messages/I_OuvreurDocument.h"

TEXTE_TRADUISIBLE(FicheSkinneeBrowser, Titre, u"Messages");
TEXTE_TRADUISIBLE(FicheSkinneeBrowser, MessagesLus, u"&Marquer les messages comme lus");
TEXTE_TRADUISIBLE(FicheSkinneeBrowser, Fermer, u"Fermer");

TFicheSkinneeBrowser::TFicheSkinneeBrowser(const Chaine& APageHTML, bool AvecCaseMessagesLus, QWidget* AProprietaire)
    : TFiche(u"TFicheSkinneeBrowser", RS_Titre, AProprietaire) {
    NOMMER(WebBrowser);
    NOMMER(CBMessageLus);
    NOMMER(BtnFermer);
    WebBrowser.setOpenLinks(false);
    WebBrowser.setMinimumSize(600, 400);
    WebBrowser.setHtml(EnQt(APageHTML));
    CBMessageLus.setText(EnQt(RS_MessagesLus));
    CBMessageLus.setVisible(AvecCaseMessagesLus);
    BtnFermer.setText(EnQt(RS_Fermer));
    Ligne({&WebBrowser});
    Ligne({&CBMessageLus, &BtnFermer});
    connect(&WebBrowser, &QTextBrowser::anchorClicked, this,
            [](const QUrl& AAdresse) { OuvrirAdresseWeb(DeQt(AAdresse.toString(QUrl::FullyEncoded))); });
    connect(&BtnFermer, &QPushButton::clicked, this, &QDialog::accept);
}

// Without an answer Qt would open the file itself, and some never end. What the page holds itself is no file.
QVariant TFicheSkinneeBrowser::TNavigateur::loadResource(int AType, const QUrl& AAdresse) {
    if (AAdresse.scheme() == "data")
        return {};
    if (AType != QTextDocument::ImageResource)
        return QByteArray("");
    QImage vide(1, 1, QImage::Format_ARGB32);
    vide.fill(Qt::transparent);
    return vide;
}

void TFicheSkinneeBrowser::done(int AResultat) {
    FVue = !FFermeeParAutrui;
    TFiche::done(AResultat);
}

void TFicheSkinneeBrowser::closeEvent(QCloseEvent* AEvenement) {
    FFermeeParAutrui = !AEvenement->spontaneous();
    TFiche::closeEvent(AEvenement);
}
