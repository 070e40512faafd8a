#pragma once
// How the mail server is reached: a part of the form of the mail settings.
#include <QCheckBox>
#include <QLabel>
#include <QLineEdit>
#include <QRadioButton>
#include <QSlider>

#include "gui/Groupe.h"
#include "messaging/mail/ParametresInternet.h"
#include "messaging/mail/ServiceProfilsMessagerie.h"

class TFrameParametresMessagerie : public QWidget, protected TLignes {
public:
    TFrameParametresMessagerie();

    void AfficherParametres(const TypeParametresSmtp& AParametres);
    void AfficherParametres(const TypeParametresSmtpPartages& AProfil);
    // A port that is no number from 1 to 65535 becomes 0.
    void LireParametres(TypeParametresSmtp& AParametres) const;

    QLineEdit EditSmtp, EditPortSmtp, EditNomCompteSMTP;

private:
    template <class Parametres>
    void Afficher(const Parametres& AParametres);
    void MettreAJourLabelValeurTimeout();

    QSlider RegletteTimeout;
    QLabel LabelValeurTimeout;
    Cardinal FTimeOut = 0;  // what the slider can't show stays until it is moved
    QCheckBox CheckBoxRequiertAuthentification;
    QLineEdit EditMotDePasseSMTP;
    TGroupe GroupBoxTLS;
    QRadioButton rbTLSImplicite, rbTLSExplicite, rbIgnorerStartTls;
};
