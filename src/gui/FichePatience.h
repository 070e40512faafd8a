#pragma once
// The account of a piece of work, a text that grows and scrolls. It is made by new, shows itself, and goes when it is closed, which
// is possible once the work has ended. Nobody waits for that.
#include <QPlainTextEdit>
#include <QPushButton>

#include "gui/Fiche.h"

class TFichePatience : public TFiche {
public:
    explicit TFichePatience(const Chaine& ATitre);

    void Ajouter(const Chaine& ATexte);
    void Terminer();

    void reject() override;

private:
    QPlainTextEdit Texte;
    QPushButton BoutonFermer;
};
