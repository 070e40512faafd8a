#pragma once
// The editor of the options that stand beside the program, a set at a time. What is changed holds at once, and is kept for the
// next start by "Enregistrer".
#include <QComboBox>
#include <QPushButton>
#include <QTableWidget>

#include "gui/Fiche.h"
#include "serialisation/options/OptionsWrapper.h"

class TFicheOptions : public TFiche {
public:
    explicit TFicheOptions(QWidget* AProprietaire);

private:
    void ChoisirJeu(int ARang);
    void Montrer();
    void ActualiserBoutons();
    void Editer();
    void RetablirDefaut();

    std::unique_ptr<TOptionsWrapper> FOptions;
    QComboBox ComboJeu;
    QTableWidget ListeOptions;
    QPushButton BoutonModifier, BoutonDefaut, BoutonEnregistrer, BoutonSupprimer;
};
