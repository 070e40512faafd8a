#pragma once
// The rows of a window or of a tab: labelled controls, one below the other.
#include <QFormLayout>

#include "gui/TexteQt.h"

// Controls are members, and bear the names of the variables: tests find them by these.
#define NOMMER(Controle) Controle.setObjectName(#Controle)

class TLignes {
protected:
    explicit TLignes(QWidget& AFenetre) : FLignes(&AFenetre) {}

    // "&" stands before the letter that leads to the control.
    void Ligne(const Chaine& ALibelle, QWidget& AControle);
    void Ligne(const Chaine& ALibelle, std::initializer_list<QWidget*> AControles);
    void Ligne(std::initializer_list<QWidget*> AControles);

    QFormLayout FLignes;
};
