#include "gui/Raccourci.h"

#include <QDir>
#include <QFile>
#include <QStandardPaths>

#include "gui/TexteQt.h"

namespace {

// One line of a desktop entry: no line break in a text can begin another one.
QByteArray Valeur(QString ATexte) {
    for (QChar& c : ATexte) {
        if (c < u' ')
            c = u' ';
    }
    return ATexte.replace('\\', "\\\\").toUtf8();
}

// One word of its command, where "%" begins a code of the desktop.
QString Mot(const QString& ATexte) {
    QString mot;
    for (QChar c : ATexte) {
        if (QStringView(u"\"`$\\").contains(c))
            mot += '\\';
        mot += c;
        if (c == '%')
            mot += c;
    }
    return '"' + mot + '"';
}

QString NomDeFichier(const Chaine& ANom) {
    QString nom = EnQt(ANom);
    for (QChar& c : nom) {
        if (c < u' ' || c == '/')
            c = '_';
    }
    return nom + ".desktop";
}

QByteArray Contenu(const TypeRaccourci& ARaccourci) {
    QString commande = Mot(QString::fromStdString(ARaccourci.Cible));
    for (const Chaine& argument : ARaccourci.Arguments)
        commande += ' ' + Mot(EnQt(argument));
    QByteArray texte = "[Desktop Entry]\nType=Application\nTerminal=false\nName=" + Valeur(EnQt(ARaccourci.Nom)) +
                       "\nComment=" + Valeur(EnQt(ARaccourci.Description)) + "\nExec=" + Valeur(commande) + '\n';
    if (!ARaccourci.Icone.empty())
        texte += "Icon=" + Valeur(QString::fromStdString(ARaccourci.Icone)) + '\n';
    if (!ARaccourci.DossierTravail.empty())
        texte += "Path=" + Valeur(QString::fromStdString(ARaccourci.DossierTravail)) + '\n';
    return texte;
}

}  // namespace

ResultatRaccourci CreerRaccourciDansDossier(const TypeRaccourci& ARaccourci, DossierRaccourci ADossier) {
    QDir dossier(QStandardPaths::writableLocation(
        ADossier == DossierRaccourci::Bureau ? QStandardPaths::DesktopLocation : QStandardPaths::ApplicationsLocation));
    if (!dossier.exists() || (!ARaccourci.SousDossier.empty() && !dossier.cd(EnQt(ARaccourci.SousDossier))))
        return ResultatRaccourci::SansDossier;
    QFile fichier(dossier.filePath(NomDeFichier(ARaccourci.Nom)));
    if (fichier.exists())
        return ResultatRaccourci::ExisteDeja;
    // Desktops start only what may be executed.
    QFile::Permissions droits =
        QFile::ReadOwner | QFile::WriteOwner | QFile::ExeOwner | QFile::ReadGroup | QFile::ReadOther;
    if (!fichier.open(QIODevice::WriteOnly | QIODevice::NewOnly, droits))
        return ResultatRaccourci::Erreur;
    if (fichier.write(Contenu(ARaccourci)) < 0 || !fichier.flush()) {
        fichier.remove();
        return ResultatRaccourci::Erreur;
    }
    return ResultatRaccourci::Cree;
}
