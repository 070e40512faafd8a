#pragma once
// Shows the pages of a report before they are printed or written: one at a time beside all of them in small.
//
// The report keeps its pages as long as the window is open. Accepted when the output was produced.
#include <QButtonGroup>
#include <QLabel>
#include <QListWidget>
#include <QPushButton>
#include <QScrollArea>
#include <QToolButton>

#include "gui/EditNombre.h"
#include "gui/Fiche.h"
#include "printing/Rapport.h"

// A page with its margins, on the paper it will have. Only what can be seen is drawn.
class TImagePage : public QWidget {
public:
    explicit TImagePage(const TRapport& ARapport) : FRapport(ARapport) {}
    void Montrer(Integer ANumero, Integer AZoom);

protected:
    void paintEvent(QPaintEvent* AEvenement) override;

private:
    const TRapport& FRapport;
    Integer FNumero = 0;
};

class TFicheApercuImp : public TFiche {
public:
    TFicheApercuImp(TRapport& ARapport, TypeCibleRapport ATypeCible, QWidget* AProprietaire);
    ~TFicheApercuImp() override;

    bool eventFilter(QObject* AObjet, QEvent* AEvenement) override;

protected:
    std::vector<VueChaine> SousClesPosition() const override;

private:
    std::array<QObject*, 3> Ecoutes() { return {&ScrollBox1, ScrollBox1.viewport(), ListeMiniatures.viewport()}; }

    void Disposer();
    void Reagir();
    void Dimensionner();

    void AllerA(Integer APage);
    void Zoomer(Integer AZoom);
    void ZoomMoins() { Zoomer(FZoom < 40 ? ZoomMin : FZoom - PasZoom); }
    void ZoomPlus() { Zoomer(FZoom > 220 ? ZoomMax : FZoom + PasZoom); }
    void Ajuster();
    void Afficher();

    void TournerMolette(const QObject* AObjet, Integer AAngle);
    void Glisser(const QPoint& APoint);

    void ChoisirPages();
    void Imprimer();

    static constexpr Integer ZoomMin = 20, ZoomMax = 240, PasZoom = 20;

    TRapport& FRapport;
    const TypeCibleRapport FTypeCible;
    const TPrinterOrientation FOrientation;
    Integer FPageCourante = 1, FZoom = 100;
    Integer FPremierePageImp = 1, FDernierePageImp;
    Integer FMolette = 0;
    QPoint FPointGlissement;

    QToolButton BoutonZoomAjuste, BoutonZoom100, BoutonZoomLargeur, BoutonZoomMoins, BoutonZoomPlus;
    QButtonGroup FAjustements;
    QToolButton BoutonPremierePage, BoutonPagePrec, BoutonPageSuiv, BoutonDernierePage;
    TEditNombre EditZoom{true}, EditPage{true};
    QWidget FReste;  // of the tool bar
    QListWidget ListeMiniatures;
    QScrollArea ScrollBox1;
    TImagePage Image1;
    QLabel PanelZoom, PanelPage;
    QPushButton BoutonImprimer, BoutonFermer;
    QToolButton BoutonOutilImpression;
};
