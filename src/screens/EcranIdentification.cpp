#include "screens/EcranIdentification.h"

#include <QCloseEvent>

#include "application/connection/IdentiteServeur.h"
#include "gui/ApplicationFenetres.h"
#include "gui/MessagesFenetres.h"

TEXTE_TRADUISIBLE(EcranIdentification, Titre, u"Identification");
TEXTE_TRADUISIBLE(EcranIdentification, Login, u"&Identifiant de connexion :");
TEXTE_TRADUISIBLE(EcranIdentification, MotDePasse, u"&Mot de passe :");
TEXTE_TRADUISIBLE(EcranIdentification, Annuler, u"Annuler");
TEXTE_TRADUISIBLE(EcranIdentification, Valider, u"Valider");

namespace {

constexpr int LongueurLogin = 32;
constexpr VueChaine LoginPropose = u"SPR";

void MettreEnMajuscules(QLineEdit& AEdit) {
    AEdit.setText(AEdit.text().toUpper());
}

}  // namespace

TEcranIdentification::TEcranIdentification(VueChaine ANomClasse, QWidget* AProprietaire)
    : TFiche(ANomClasse, RS_Titre, AProprietaire) {
    NOMMER(EditLogin);
    NOMMER(EditMotDePasse);
    NOMMER(BtnAnnuler);
    NOMMER(BtnValider);
    EditLogin.setMaxLength(LongueurLogin);
    EditMotDePasse.setEchoMode(QLineEdit::Password);
    BtnAnnuler.setText(EnQt(RS_Annuler));
    BtnValider.setText(EnQt(RS_Valider));
    BtnValider.setDefault(true);
    EntreeAppuie = false;  // it leads to the next control

    Ligne(RS_Login, EditLogin);
    Ligne(RS_MotDePasse, EditMotDePasse);
    Ligne({&BtnAnnuler, &BtnValider});

    for (QLineEdit* edit : {&EditLogin, &EditMotDePasse})
        connect(edit, &QLineEdit::editingFinished, this, [edit] { MettreEnMajuscules(*edit); });
    connect(&EditLogin, &QLineEdit::returnPressed, &EditMotDePasse, qOverload<>(&QWidget::setFocus));
    connect(&EditMotDePasse, &QLineEdit::returnPressed, &BtnValider, qOverload<>(&QWidget::setFocus));
    connect(&BtnAnnuler, &QPushButton::clicked, this, &QDialog::reject);
    SurClic(BtnValider, [this] {
        FLoginEssaye = EditLogin.text();
        Valider(IdentiteDuCompte(DeQt(EditLogin.text()), DeQt(EditMotDePasse.text())));
    });
}

// Whoever is asked again types his password next, which mustn't be read in the field of the login.
void TEcranIdentification::Demander() {
    const QString essaye = std::exchange(FLoginEssaye, QString());
    setEnabled(true);
    show();
    if (!essaye.isEmpty()) {
        EditLogin.setText(essaye);
        EditMotDePasse.clear();
        EditMotDePasse.setFocus();
    }
    // The message that says why comes first, unless this window keeps it from being closed.
    if (isModal() || !TMessagesFenetres::RappelerMessage())
        activateWindow();
}

void TEcranIdentification::reject() {
    TApplicationFenetres::Courante()->Commander(*this, [this] { Annuler(); });
}

void TEcranIdentification::showEvent(QShowEvent* AEvenement) {
    TFiche::showEvent(AEvenement);
    if (AEvenement->spontaneous())
        return;
    EditLogin.setText(EnQt(LoginPropose));
    EditMotDePasse.clear();
    EditLogin.setFocus();
}

void TEcranIdentification::closeEvent(QCloseEvent* AEvenement) {
    AEvenement->ignore();
    if (AEvenement->spontaneous())
        reject();
}
