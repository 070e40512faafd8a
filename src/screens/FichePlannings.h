#pragma once
// The plannings that the controller knows, or the data server that publishes this one: which one to publish, and under whose
// account the controller is asked.
#include <QPushButton>
#include <QTableWidget>

#include "gui/Affichage.h"

class TFichePlannings : public TAffichage {
public:
    TFichePlannings();
    void Actualiser() override;

private:
    void AjusterColonnes();
    Chaine PlanningChoisi() const;
    void ActualiserBoutons();
    void CreerRaccourci();
    void Commande(QPushButton& ABouton, std::function<void()> ACommande);

    QTableWidget ListePlannings;
    QPushButton BtnPublier, BtnLoginControleur, BtnRaccourci;
};
