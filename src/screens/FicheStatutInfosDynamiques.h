#pragma once
// Whether the maker is asked for news, and whether new ones show by themselves.
#include <QCheckBox>

#include "gui/Fiche.h"
#include "messaging/vendor/InfosDynamiques.h"

class TFicheStatutInfosDynamiques : public TFiche {
public:
    TFicheStatutInfosDynamiques(StatutInfosDynamiques AStatut, QWidget* AProprietaire);

    StatutInfosDynamiques GetStatut() const;

private:
    QCheckBox CBCommunication, CBAffichage;
};
