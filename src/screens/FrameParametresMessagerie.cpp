#include "screens/FrameParametresMessagerie.h"

#include <QSignalBlocker>

#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(FrameParametresMessagerie, Serveur, u"&Courrier sortant (SMTP) :");
TEXTE_TRADUISIBLE(FrameParametresMessagerie, Port, u"Numéro de &port du courrier sortant (SMTP) :");
TEXTE_TRADUISIBLE(FrameParametresMessagerie, Timeout, u"&Délai d'attente du serveur :");
TEXTE_TRADUISIBLE(FrameParametresMessagerie, Secondes, u"%d secondes");
TEXTE_TRADUISIBLE(FrameParametresMessagerie, SansLimite, u"sans limite");
TEXTE_TRADUISIBLE(FrameParametresMessagerie, Authentification, u"Mon serveur requiert une a&uthentification");
TEXTE_TRADUISIBLE(FrameParametresMessagerie, Compte, u"Nom de c&ompte :");
TEXTE_TRADUISIBLE(FrameParametresMessagerie, MotDePasse, u"&Mot de passe :");
TEXTE_TRADUISIBLE(FrameParametresMessagerie, TLS, u"Chiffrement de la communication avec TLS (SSL)");
TEXTE_TRADUISIBLE(FrameParametresMessagerie, Implicite, u"Communication chiffrée dès la connexion");
TEXTE_TRADUISIBLE(FrameParametresMessagerie, Explicite,
                  u"Communication chiffrée sur demande du serveur (commande STARTTLS)");
TEXTE_TRADUISIBLE(FrameParametresMessagerie, EnClair, u"Communication non chiffrée");

TFrameParametresMessagerie::TFrameParametresMessagerie() : TLignes(static_cast<QWidget&>(*this)) {
    NOMMER(EditSmtp);
    NOMMER(EditPortSmtp);
    NOMMER(RegletteTimeout);
    NOMMER(CheckBoxRequiertAuthentification);
    NOMMER(EditNomCompteSMTP);
    NOMMER(EditMotDePasseSMTP);
    NOMMER(rbTLSImplicite);
    NOMMER(rbTLSExplicite);
    NOMMER(rbIgnorerStartTls);
    FLignes.setContentsMargins(0, 0, 0, 0);
    RegletteTimeout.setOrientation(Qt::Horizontal);
    RegletteTimeout.setRange(10, 60);
    CheckBoxRequiertAuthentification.setText(EnQt(RS_Authentification));
    EditMotDePasseSMTP.setEchoMode(QLineEdit::Password);
    GroupBoxTLS.setTitle(EnQt(RS_TLS));
    rbTLSImplicite.setText(EnQt(RS_Implicite));
    rbTLSExplicite.setText(EnQt(RS_Explicite));
    rbIgnorerStartTls.setText(EnQt(RS_EnClair));
    for (QRadioButton* bouton : {&rbTLSImplicite, &rbTLSExplicite, &rbIgnorerStartTls})
        GroupBoxTLS.Ligne({bouton});

    Ligne(RS_Serveur, EditSmtp);
    Ligne(RS_Port, EditPortSmtp);
    Ligne(RS_Timeout, {&RegletteTimeout, &LabelValeurTimeout});
    Ligne({&CheckBoxRequiertAuthentification});
    Ligne(RS_Compte, EditNomCompteSMTP);
    Ligne(RS_MotDePasse, EditMotDePasseSMTP);
    Ligne({&GroupBoxTLS});

    connect(&RegletteTimeout, &QSlider::valueChanged, this, [this](int ASecondes) {
        FTimeOut = Cardinal(ASecondes) * 1000;
        MettreAJourLabelValeurTimeout();
    });
    for (QLineEdit* edit : {&EditNomCompteSMTP, &EditMotDePasseSMTP})
        connect(&CheckBoxRequiertAuthentification, &QCheckBox::toggled, edit, &QWidget::setEnabled);
    AfficherParametres(TypeParametresSmtp());
}

template <class Parametres>
void TFrameParametresMessagerie::Afficher(const Parametres& AParametres) {
    EditSmtp.setText(EnQt(AParametres.NomServeur));
    EditPortSmtp.setText(EnQt(CardinalEnTexte(AParametres.PortIpServeur)));
    EditNomCompteSMTP.setText(EnQt(AParametres.Identifiant));
    EditMotDePasseSMTP.setText(EnQt(AParametres.MotDePasse));
    CheckBoxRequiertAuthentification.setChecked(AParametres.AvecAuthentification);
    for (QLineEdit* edit : {&EditNomCompteSMTP, &EditMotDePasseSMTP})
        edit->setEnabled(AParametres.AvecAuthentification);
    // With both flags the mail goes under TLS.
    (AParametres.TLSImplicite      ? rbTLSImplicite
     : AParametres.IgnorerStartTls ? rbIgnorerStartTls
                                   : rbTLSExplicite)
        .setChecked(true);
    {
        QSignalBlocker sansSuite(RegletteTimeout);
        RegletteTimeout.setValue(int(std::min(AParametres.TimeOut / 1000, Cardinal(RegletteTimeout.maximum()))));
    }
    FTimeOut = AParametres.TimeOut;
    MettreAJourLabelValeurTimeout();
}

void TFrameParametresMessagerie::AfficherParametres(const TypeParametresSmtp& AParametres) {
    Afficher(AParametres);
}
void TFrameParametresMessagerie::AfficherParametres(const TypeParametresSmtpPartages& AProfil) {
    Afficher(AProfil);
}

void TFrameParametresMessagerie::LireParametres(TypeParametresSmtp& AParametres) const {
    AParametres.NomServeur = DeQt(EditSmtp.text().trimmed());
    AParametres.PortIpServeur = LirePortSmtp(DeQt(EditPortSmtp.text()));
    AParametres.TimeOut = FTimeOut;
    AParametres.AvecAuthentification = CheckBoxRequiertAuthentification.isChecked();
    AParametres.Identifiant = DeQt(EditNomCompteSMTP.text());
    AParametres.MotDePasse = DeQt(EditMotDePasseSMTP.text());
    AParametres.TLSImplicite = rbTLSImplicite.isChecked();
    AParametres.IgnorerStartTls = rbIgnorerStartTls.isChecked();
}

void TFrameParametresMessagerie::MettreAJourLabelValeurTimeout() {
    LabelValeurTimeout.setText(EnQt(FTimeOut ? RS_Secondes.Formater(FTimeOut / 1000) : RS_SansLimite.Texte()));
}
