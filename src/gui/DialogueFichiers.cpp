#include "gui/DialogueFichiers.h"

#include <QDesktopServices>
#include <QDir>
#include <QFileDialog>
#include <QUrl>

#include "foundation/messages/I_MessageSimple.h"
#include "gui/TexteQt.h"
#include "platform/files/Fichiers.h"
#include "platform/system/Boucle.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(DialogueFichiers, HorsDossier, u"Ce fichier doit rester dans le dossier du programme : %s");
TEXTE_TRADUISIBLE(DialogueFichiers, Ouverture, u"Aucun programme n'ouvre ce document : %s");

namespace {

// Nothing for one outside the program's folder.
std::optional<Chaine> CheminDuProgramme(const QString& ANatif) {
    QString relatif = QDir(EnQt(DeUtf8(DossierProgramme()))).relativeFilePath(QDir::cleanPath(ANatif));
    if (relatif.startsWith("..") || QDir::isAbsolutePath(relatif))
        return std::nullopt;
    return u'\\' + Remplacer(DeQt(relatif), u"/", u"\\");
}

QUrl Adresse(VueChaine ADocument) {
    QUrl adresse(EnQt(ADocument), QUrl::StrictMode);
    bool surLeWeb = adresse.scheme() == "http" || adresse.scheme() == "https";
    return surLeWeb ? adresse : QUrl::fromLocalFile(EnQt(DeUtf8(CheminNatif(ADocument))));
}

}  // namespace

std::optional<Chaine> TDialogueFichiers::ChoisirFichierPourSauvegarde(VueChaine ATitre, VueChaine ADossierInitial,
                                                                      VueChaine ANomPropose, VueChaine AFiltre) {
    if (TBoucle::Principale().EstImbriquee())
        return std::nullopt;
    QFileDialog dialogue(QApplication::activeWindow(), EnQt(ATitre), EnQt(DeUtf8(CheminNatif(ADossierInitial))),
                         EnQt(AFiltre.substr(0, AFiltre.find(u'|'))));
    dialogue.setAcceptMode(QFileDialog::AcceptSave);
    dialogue.setOptions(QFileDialog::DontUseNativeDialog | QFileDialog::DontConfirmOverwrite);  // the caller asks
    dialogue.selectFile(EnQt(ANomPropose));
    while (dialogue.exec() == QDialog::Accepted) {
        QString choisi = dialogue.selectedFiles().value(0);
        if (std::optional<Chaine> chemin = CheminDuProgramme(choisi))
            return chemin;
        AfficherMessageSimple(
            {.Texte = RS_HorsDossier.Formater(DeUtf8(DossierProgramme())), .Genre = GenreMessage::Erreur});
    }
    return std::nullopt;
}

void TOuvreurDocument::Ouvrir(VueChaine ADocument) {
    if (!QDesktopServices::openUrl(Adresse(ADocument)))
        AfficherMessageSimple({.Texte = RS_Ouverture.Formater(ADocument), .Genre = GenreMessage::Erreur});
}
