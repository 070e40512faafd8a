#include "gui/DialogueFichiers.h"

#include <QDesktopServices>
#include <QDir>
#include <QFileDialog>
#include <QUrl>

#include "foundation/messages/I_MessageSimple.h"
#include "gui/ApplicationFenetres.h"
#include "gui/Fiche.h"
#include "gui/TexteQt.h"
#include "platform/files/Fichiers.h"
#include "platform/system/Boucle.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(DialogueFichiers, HorsDossier, u"Ce fichier doit rester dans le dossier du programme : %s");
TEXTE_TRADUISIBLE(DialogueFichiers, Ouverture, u"Aucun programme n'ouvre ce document : %s");
TEXTE_TRADUISIBLE(DialogueFichiers, Enregistrer, u"Enregistrer sous");
TEXTE_TRADUISIBLE(DialogueFichiers, TypeFichier, u"Fichiers %0:s (*.%0:s)");
TEXTE_TRADUISIBLE(DialogueFichiers, Ecraser, u"Le fichier %s existe déjà. Voulez-vous le remplacer ?");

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

void OuvrirAdresse(const QUrl& AAdresse, VueChaine ANom) {
    if (!QDesktopServices::openUrl(AAdresse))
        AfficherMessageSimple({.Texte = RS_Ouverture.Formater(ANom), .Genre = GenreMessage::Erreur});
}

// Never inside a wait, nor over a locked window, whatever was under way.
bool Demander(QFileDialog& ADialogue) {
    bool permis = !TBoucle::Principale().EstImbriquee() && !TApplicationFenetres::Courante()->Verrouillee;
    return permis && ADialogue.exec() == QDialog::Accepted;
}

// The choice is asked for until it lies in the program's folder.
std::optional<Chaine> ChoisirDansLeProgramme(QFileDialog& ADialogue) {
    while (Demander(ADialogue)) {
        if (std::optional<Chaine> chemin = CheminDuProgramme(ADialogue.selectedFiles().value(0)))
            return chemin;
        AfficherMessageSimple(
            {.Texte = RS_HorsDossier.Formater(DeUtf8(DossierProgramme())), .Genre = GenreMessage::Erreur});
    }
    return std::nullopt;
}

}  // namespace

std::optional<Chaine> TDialogueFichiers::ChoisirFichierPourSauvegarde(VueChaine ATitre, VueChaine ADossierInitial,
                                                                      VueChaine ANomPropose, VueChaine AFiltre) {
    QFileDialog dialogue(TFiche::Courante(), EnQt(ATitre), EnQt(DeUtf8(CheminNatif(ADossierInitial))),
                         EnQt(AFiltre.substr(0, AFiltre.find(u'|'))));
    dialogue.setAcceptMode(QFileDialog::AcceptSave);
    dialogue.setOptions(QFileDialog::DontUseNativeDialog | QFileDialog::DontConfirmOverwrite);  // the caller asks
    dialogue.selectFile(EnQt(ANomPropose));
    return ChoisirDansLeProgramme(dialogue);
}

std::optional<Chaine> ChoisirFichierExistant(const Chaine& ATitre, VueChaine ADossierInitial, const Chaine& AFiltre) {
    QFileDialog dialogue(TFiche::Courante(), EnQt(ATitre), EnQt(DeUtf8(CheminNatif(ADossierInitial))), EnQt(AFiltre));
    dialogue.setFileMode(QFileDialog::ExistingFile);
    dialogue.setOptions(QFileDialog::DontUseNativeDialog);
    return ChoisirDansLeProgramme(dialogue);
}

void TOuvreurDocument::Ouvrir(VueChaine ADocument) {
    OuvrirAdresse(Adresse(ADocument), ADocument);
}

std::optional<Chaine> EnregistrerLeFichierSous(const Chaine& ACheminPropose, VueChaine AExtension,
                                               bool ADemanderAvantEcraser) {
    QFileInfo propose(EnQt(ACheminPropose));
    QFileDialog dialogue(TFiche::Courante(), EnQt(RS_Enregistrer), propose.path(),
                         EnQt(RS_TypeFichier.Formater(AExtension)));
    dialogue.setAcceptMode(QFileDialog::AcceptSave);
    dialogue.setOptions(QFileDialog::DontUseNativeDialog | QFileDialog::DontConfirmOverwrite);
    dialogue.selectFile(propose.fileName());
    QString suffixe = '.' + EnQt(AExtension);
    while (Demander(dialogue)) {
        QString chemin = dialogue.selectedFiles().value(0);
        if (chemin.endsWith(suffixe, Qt::CaseInsensitive))
            chemin.chop(suffixe.size());
        if (!ADemanderAvantEcraser || !QFileInfo::exists(chemin + suffixe) ||
            AfficherMessageSimple({.Texte = RS_Ecraser.Formater(DeQt(chemin + suffixe)),
                                   .Boutons = BoutonsMessage::OuiNon}) == ReponseMessage::Oui)
            return DeQt(chemin);
    }
    return std::nullopt;
}

void OuvertureExplorateur(const Chaine& ADossier) {
    OuvrirAdresse(QUrl::fromLocalFile(EnQt(ADossier)), ADossier);
}
