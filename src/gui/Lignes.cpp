#include "gui/Lignes.h"

#include <QHBoxLayout>
#include <QLabel>

namespace {

QHBoxLayout* CoteACote(std::initializer_list<QWidget*> AControles) {
    auto* ligne = new QHBoxLayout;
    for (QWidget* controle : AControles)
        ligne->addWidget(controle);
    return ligne;
}

}  // namespace

void TLignes::Ligne(const Chaine& ALibelle, QWidget& AControle) {
    FLignes.addRow(EnQt(ALibelle), &AControle);
}

void TLignes::Ligne(const Chaine& ALibelle, std::initializer_list<QWidget*> AControles) {
    auto* libelle = new QLabel(EnQt(ALibelle));
    libelle->setBuddy(*AControles.begin());
    FLignes.addRow(libelle, CoteACote(AControles));
}

void TLignes::Ligne(std::initializer_list<QWidget*> AControles) {
    FLignes.addRow(CoteACote(AControles));
}
