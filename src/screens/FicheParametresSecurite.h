#pragma once
// Whom the server refuses, and whom never.
#include <QListWidget>
#include <QPushButton>

#include "gui/Affichage.h"

class TFicheParametresSecurite : public TAffichage {
public:
    TFicheParametresSecurite();
    void Actualiser() override;

private:
    void ActualiserBoutons();

    QCheckBox CBQuarantaine, CBSaisies;
    QComboBox ComboDuree;
    QListWidget ListeIP;
    QLineEdit EditIP;
    QPushButton BoutonAjouter, BoutonModifier, BoutonSupprimer, BoutonDebloquer;
};
