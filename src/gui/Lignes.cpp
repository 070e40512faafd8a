#include "gui/Lignes.h"

#include <QHBoxLayout>

void TLignes::Ligne(const Chaine& ALibelle, QWidget& AControle) {
    FLignes.addRow(EnQt(ALibelle), &AControle);
}

void TLignes::Ligne(std::initializer_list<QWidget*> AControles) {
    auto* ligne = new QHBoxLayout;
    for (QWidget* controle : AControles)
        ligne->addWidget(controle);
    FLignes.addRow(ligne);
}
