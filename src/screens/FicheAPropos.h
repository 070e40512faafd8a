#pragma once
#include <QLabel>

#include "gui/Fiche.h"

// Which program this is.
class TFicheAPropos : public TFiche {
public:
    explicit TFicheAPropos(QWidget* AProprietaire);

private:
    QLabel LabelLogo, LabelTexte;
};
