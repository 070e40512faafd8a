#pragma once
// A question to the support service, as whoever asks it writes it. "Ctrl+Impr. écran" takes a picture of the screen for it.
#include <QCheckBox>
#include <QImage>
#include <QLineEdit>
#include <QPlainTextEdit>
#include <QPushButton>
#include <QRadioButton>

#include "gui/Fiche.h"
#include "messaging/support/CourrierAssistance.h"

class TFicheEnvoiCourrierAssistance : public TFiche {
public:
    // The question changes when the form is accepted. The published planning can't be exchanged for another one.
    TFicheEnvoiCourrierAssistance(QWidget* AProprietaire, TCourrierAssistance& ACourrier, bool AAvecChoixFichier);

    void accept() override;

private:
    void Afficher();
    void AfficherBase();
    void AfficherCapture();
    void Lire();
    void ChangerBase(const Chaine& ANomBase);

    TCourrierAssistance& FCourrier;
    QLineEdit EditNomEtablissement, EditNomExpediteur, EditTelephone;
    QRadioButton RBDirect, RBStandard;
    QLineEdit EditContact, EditEmailDest;
    QLineEdit EditNomFichier;
    QPushButton BtnParcourir;
    QCheckBox CBAvecBase;
    QPlainTextEdit MemoDescription;
    QCheckBox CBAvecCaptureEcran;
    QImage FCapture;  // the last one: a text that is copied meanwhile leaves it
    QPushButton BtnValider, BtnAnnuler;
};

// Makes sure that mail can leave, asks for the question, and sends it, with the published planning if there is one. A command runs
// it.
void LancerCourrierAssistance(QWidget& AProprietaire);
