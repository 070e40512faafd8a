#include "gui/MessagesFenetres.h"

#include <QApplication>
#include <QMessageBox>
#include <QTimer>

#include "foundation/product/I_InformationApplication.h"
#include "gui/TexteQt.h"
#include "platform/system/Boucle.h"

namespace {

// What a peer has put into a text is no markup.
void Remplir(QMessageBox& ABoite, const TypeMessageSimple& AMessage) {
    Ref<IInformationApplication> application = GetInformationApplication();
    bool sansTitre = AMessage.Titre.empty() && application;
    ABoite.setObjectName("TMessageSimple");
    ABoite.setWindowTitle(EnQt(sansTitre ? application->GetLibelleEdition() : AMessage.Titre));
    ABoite.setTextFormat(Qt::PlainText);
    ABoite.setText(EnQt(AMessage.Texte));
    bool question = AMessage.Boutons != BoutonsMessage::Ok;
    ABoite.setIcon(AMessage.Genre == GenreMessage::Erreur ? QMessageBox::Critical
                   : question                             ? QMessageBox::Question
                                                          : QMessageBox::Information);
}

bool EstMontre(const Chaine& ATexte) {
    return std::ranges::any_of(QApplication::topLevelWidgets(), [texte = EnQt(ATexte)](const QWidget* AFenetre) {
        auto* boite = dynamic_cast<const QMessageBox*>(AFenetre);
        return boite && boite->isVisible() && boite->text() == texte;
    });
}

// Without a parent, since the window that shows it may close. Over a modal one it is modal too, or nobody could close it.
void Montrer(const TypeMessageSimple& AMessage, Cardinal ADureeMs = 0) {
    if (EstMontre(AMessage.Texte))
        return;
    auto* boite = new QMessageBox;
    boite->setAttribute(Qt::WA_DeleteOnClose);
    Remplir(*boite, AMessage);
    boite->setWindowModality(QApplication::activeModalWidget() ? Qt::ApplicationModal : Qt::NonModal);
    boite->show();
    if (ADureeMs > 0)
        QTimer::singleShot(int(ADureeMs), boite, &QWidget::close);
}

}  // namespace

TMessagesFenetres::~TMessagesFenetres() {
    for (QWidget* fenetre : QApplication::topLevelWidgets()) {
        if (dynamic_cast<QMessageBox*>(fenetre) && fenetre->testAttribute(Qt::WA_DeleteOnClose))
            delete fenetre;
    }
}

ReponseMessage TMessagesFenetres::AfficherMessage(const TypeMessageSimple& AMessage) {
    TBoucle& boucle = TBoucle::Principale();
    if (AMessage.Boutons == BoutonsMessage::Ok) {
        Montrer(AMessage);
        return TGestionMessageSimpleSansEcran::AfficherMessage(AMessage);
    }
    if (boucle.EstImbriquee() || boucle.EstTerminee())
        return TGestionMessageSimpleSansEcran::AfficherMessage(AMessage);

    QMessageBox boite(QApplication::activeWindow());
    Remplir(boite, AMessage);
    bool ouiNon = AMessage.Boutons == BoutonsMessage::OuiNon;
    boite.setStandardButtons(ouiNon ? QMessageBox::Yes | QMessageBox::No : QMessageBox::Ok | QMessageBox::Cancel);
    boite.setEscapeButton(ouiNon ? QMessageBox::No : QMessageBox::Cancel);
    switch (boite.exec()) {
        case QMessageBox::Yes:
            return ReponseMessage::Oui;
        case QMessageBox::Ok:
            return ReponseMessage::Ok;
        default:
            return ouiNon ? ReponseMessage::Non : ReponseMessage::Annuler;
    }
}

// Without a time to stay, it is a line of the log.
void TMessagesFenetres::AfficherMessageNonBloquant(const Chaine& ATexte, const Chaine& ATitre, Cardinal ADureeMs) {
    TGestionMessageSimpleSansEcran::AfficherMessageNonBloquant(ATexte, ATitre, ADureeMs);
    if (ADureeMs > 0)
        Montrer({.Texte = ATexte, .Titre = ATitre}, ADureeMs);
}

void TMessagesFenetres::AttendreLecture(const TypeMessageSimple& AMessage) {
    Consigner(AMessage.Texte);
    QMessageBox boite;
    Remplir(boite, AMessage);
    boite.exec();
}
