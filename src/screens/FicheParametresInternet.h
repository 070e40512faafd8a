#pragma once
// The mail settings, with trials of the mail server and of the SMS gateway from this machine.
#include <QPushButton>

#include "foundation/objects/ObjetInterfacable.h"
#include "foundation/tracing/Trace.h"
#include "gui/Fiche.h"
#include "messaging/mail/I_DemandeParametresInternet.h"
#include "screens/FrameParametresMessagerie.h"

class TFicheParametresInternet : public TFiche {
public:
    TFicheParametresInternet(QWidget* AProprietaire, const TypeParametresSmtp& AParametres,
                             std::shared_ptr<TCustomTraceur> ATraceur = nullptr);

    // Those that the user may copy the server's settings from.
    void SetProfils(TArrayProfilMessagerie AProfils);
    // As they stand in the form.
    TypeParametresSmtp LireParametres() const;

    void accept() override;

private:
    bool ParametresValides();
    void TesterSmtp();
    void TesterSMS();
    void ChoisirProfil();

    const TypeParametresSmtp FParametres;  // with what the form doesn't show
    const std::shared_ptr<TCustomTraceur> FTraceur;
    TArrayProfilMessagerie FProfils;
    bool FDansUnFichier = false;  // the trace of the trial that was just asked for

    TGroupe GroupBoxSmtp, GroupBoxSMS;
    QLineEdit EditName, EditEmail, EditReplyTo;
    QCheckBox CBConserverUneCopie;
    QLineEdit EditAdresseDesCopies;
    QCheckBox CBEnCopieCachee;
    QPushButton BtnRecuperationProfils;
    TFrameParametresMessagerie Frame;
    QPushButton BtnTesterSmtp, BtnTesterSMS, BtnInfosSMS, BtnValider, BtnAnnuler;
};

class TDemandeParametresInternet : public Implemente<TObjetInterfacable, IDemandeParametresInternet> {
public:
    bool EditerParametres(TypeParametresSmtp& AParametres, std::shared_ptr<TCustomTraceur> ATraceur) override;
};
