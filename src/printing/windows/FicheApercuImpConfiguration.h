#pragma once
// Which pages to print, and how many copies.
#include <QLabel>
#include <QPushButton>
#include <QRadioButton>

#include "gui/EditNombre.h"
#include "gui/Fiche.h"

struct TDocumentImprime {
    Integer NombrePage = 0;
    Integer PremierePage = 0, DernierePage = 0;
    Integer PageCourante = 0;
    Integer NombreCopie = 0;
};

class TFicheApercuImpConfiguration : public TFiche {
public:
    // What is chosen is in ADocument at once: the window only closes.
    TFicheApercuImpConfiguration(TDocumentImprime& ADocument, QWidget* AProprietaire);

private:
    void Choisir(Integer APremiere, Integer ADerniere);
    void ChoisirPlage();

    TDocumentImprime& FDocument;
    TEditNombre EditNombreCopies, EditPremierePageImp, EditDernierePageImp;
    QRadioButton RadioBoutonToutesLesPages, RadioBoutonPageEnCours, RadioBoutonPagesChoisies;
    QLabel LabelA;
    QPushButton BoutonFermer;
};
