#include "gui/MessagesFenetres.h"

#include <QAbstractButton>
#include <QApplication>
#include <QMessageBox>
#include <QPointer>
#include <QTimer>

#include "foundation/product/I_InformationApplication.h"
#include "gui/ApplicationFenetres.h"
#include "gui/Fiche.h"
#include "platform/system/Boucle.h"

namespace {

constexpr Cardinal DelaiReponseMs = 5 * 60'000;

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

void PlacerBoutons(QMessageBox& ABoite, const TypeMessageSimple& AMessage) {
    bool ouiNon = AMessage.Boutons != BoutonsMessage::OkAnnuler;
    bool annuler = AMessage.Boutons != BoutonsMessage::OuiNon;
    QMessageBox::StandardButtons boutons = ouiNon ? QMessageBox::Yes | QMessageBox::No : QMessageBox::Ok;
    ABoite.setStandardButtons(annuler ? boutons | QMessageBox::Cancel : boutons);
    ABoite.setEscapeButton(ouiNon ? QMessageBox::No : QMessageBox::Cancel);
    QMessageBox::StandardButton genre[] = {QMessageBox::Yes, QMessageBox::No, QMessageBox::Cancel};
    for (std::size_t i = 0; i < std::min(AMessage.NomsBoutons.size(), std::size(genre)); ++i)
        ABoite.button(genre[i])->setText(EnQt(AMessage.NomsBoutons[i]));
}

// The message with that text, or any.
QMessageBox* MessageMontre(const std::optional<Chaine>& ATexte = {}) {
    for (QWidget* fenetre : QApplication::topLevelWidgets()) {
        auto* boite = dynamic_cast<QMessageBox*>(fenetre);
        if (boite && boite->isVisible() && (!ATexte || boite->text() == EnQt(*ATexte)))
            return boite;
    }
    return nullptr;
}

bool EstVerrouillee() {
    return TApplicationFenetres::Courante()->Verrouillee;
}

// Since the program was locked.
std::vector<TypeMessageSimple>& EnAttente() {
    static std::vector<TypeMessageSimple> messages;
    return messages;
}

// Over the main window, since the one that shows it may close. Over a modal one it is modal too, or nobody could close it.
void Montrer(const TypeMessageSimple& AMessage, Cardinal ADureeMs = 0) {
    auto memeTexte = [&](const TypeMessageSimple& AAutre) { return AAutre.Texte == AMessage.Texte; };
    if (MessageMontre(AMessage.Texte) || std::ranges::any_of(EnAttente(), memeTexte))
        return;
    if (EstVerrouillee()) {
        if (ADureeMs == 0)
            EnAttente().push_back(AMessage);
        return;
    }
    auto* boite = new QMessageBox(TFiche::Principale());
    boite->setAttribute(Qt::WA_DeleteOnClose);
    Remplir(*boite, AMessage);
    boite->setWindowModality(QApplication::activeModalWidget() ? Qt::ApplicationModal : Qt::NonModal);
    boite->show();
    if (ADureeMs > 0)
        QTimer::singleShot(int(ADureeMs), boite, &QWidget::close);
}

}  // namespace

TMessagesFenetres::~TMessagesFenetres() {
    const QWidgetList fenetres = QApplication::topLevelWidgets();
    for (const QPointer<QWidget>& fenetre : QList<QPointer<QWidget>>(fenetres.begin(), fenetres.end())) {
        if (fenetre && fenetre->testAttribute(Qt::WA_DeleteOnClose))
            delete fenetre;
    }
}

ReponseMessage TMessagesFenetres::AfficherMessage(const TypeMessageSimple& AMessage) {
    TBoucle& boucle = TBoucle::Principale();
    if (AMessage.Boutons == BoutonsMessage::Ok) {
        Montrer(AMessage);
        return TGestionMessageSimpleSansEcran::AfficherMessage(AMessage);
    }
    if (boucle.EstImbriquee() || boucle.EstTerminee() || EstVerrouillee())
        return TGestionMessageSimpleSansEcran::AfficherMessage(AMessage);

    QMessageBox boite(TFiche::Courante());
    Remplir(boite, AMessage);
    PlacerBoutons(boite, AMessage);
    if (!AMessage.EnPleinTravail) {
        boite.exec();
    } else {
        boite.setWindowModality(Qt::ApplicationModal);
        boite.show();
        bool arret = boucle.EstArretDemande();  // also true where no stop is orderly
        boucle.AttendreQue([&] { return !boite.isVisible() || boucle.EstArretDemande() != arret; }, DelaiReponseMs);
        if (boite.isVisible())
            return TGestionMessageSimpleSansEcran::AfficherMessage(AMessage);
    }
    switch (boite.standardButton(boite.clickedButton())) {
        case QMessageBox::Yes:
            return ReponseMessage::Oui;
        case QMessageBox::No:
            return ReponseMessage::Non;
        case QMessageBox::Ok:
            return ReponseMessage::Ok;
        default:  // also when the window was closed by others
            return AMessage.Boutons == BoutonsMessage::OuiNon ? ReponseMessage::Non : ReponseMessage::Annuler;
    }
}

// Without a time to stay, it is a line of the log.
void TMessagesFenetres::AfficherMessageNonBloquant(const Chaine& ATexte, const Chaine& ATitre, Cardinal ADureeMs) {
    TGestionMessageSimpleSansEcran::AfficherMessageNonBloquant(ATexte, ATitre, ADureeMs);
    if (ADureeMs > 0)
        Montrer({.Texte = ATexte, .Titre = ATitre}, ADureeMs);
}

bool TMessagesFenetres::RappelerMessage() {
    QMessageBox* message = MessageMontre();
    if (!message)
        return false;
    message->raise();
    message->activateWindow();
    return true;
}

void TMessagesFenetres::MontrerCeuxQuiAttendent() {
    for (const TypeMessageSimple& message : std::exchange(EnAttente(), {}))
        Montrer(message);
}

void TMessagesFenetres::AttendreLecture(const TypeMessageSimple& AMessage) {
    Consigner(AMessage.Texte);
    if (EstVerrouillee())
        return;
    QMessageBox boite(TFiche::Principale());
    Remplir(boite, AMessage);
    boite.exec();
}
