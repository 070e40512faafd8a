#pragma once
// The login and the password that the connection waits for. The window follows its states: it is shown when they are asked for,
// greyed while they are tried, and hidden when nobody waits for them any more.
#include <QLineEdit>
#include <QPushButton>

#include "gui/Fiche.h"
#include "transport/links/ChiffrementClientServeur.h"

class TEcranIdentification : public TFiche {
public:
    void Demander();
    void Bloquer() { setEnabled(false); }

    // By its button, Escape or the title bar. What closes all windows doesn't answer for the person who is asked.
    void reject() override;

protected:
    TEcranIdentification(VueChaine ANomClasse, QWidget* AProprietaire);

    virtual void Valider(const TypeIdentiteConnexion& AIdentite) = 0;
    virtual void Annuler() = 0;

    void showEvent(QShowEvent* AEvenement) override;
    void closeEvent(QCloseEvent* AEvenement) override;

    QLineEdit EditLogin, EditMotDePasse;
    QPushButton BtnAnnuler, BtnValider;

private:
    QString FLoginEssaye;  // until the next one is asked for
};
