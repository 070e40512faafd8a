#pragma once
// Prints who the program is, at a printer or into a PDF file: where to, on what paper, and a look at it before.
//
// What is chosen is in the options of the targets at once.
#include <QCheckBox>
#include <QComboBox>
#include <QLabel>
#include <QPushButton>
#include <QRadioButton>
#include <QToolButton>

#include "gui/EditNombre.h"
#include "gui/Fiche.h"
#include "printing/CibleRapportImprimante.h"
#include "printing/CibleRapportPDF.h"
#include "printing/Rapport.h"

class TFicheImpAPropos : public TFiche {
public:
    explicit TFicheImpAPropos(QWidget* AProprietaire);

private:
    void PreparerRapport();
    void Disposer();
    void DisposerImprimante();
    void DisposerPDF();
    void Reagir();

    void AfficherCible();
    void AfficherImprimante();
    void AfficherTailles();
    void ConfigurerImprimante();
    void ChoisirFormat();
    void ChoisirTaille(const TEditNombre& AEdit);

    bool Apercevoir();
    // The window closes once something was produced. A report may end by an exception, of which the user hears.
    void Produire(const std::function<bool()>& AProduire);

    TCibleRapportImprimante& CibleImprimante() const;
    TCibleRapportPDF& CiblePDF() const;
    TRenduImage& Rendu() const { return CiblePDF().OptionsPDF().RenduImage; }

    TRapport FRapport;
    TListeCibleRapport FListeCibles;
    TypeCibleRapport FTypeCible = impCibleImprimante;

    QRadioButton RBCibleImprimante, RBCiblePDF;
    QButtonGroup FSorties, FFormats;
    Integer FLignePDF = 0, FLigneBoutons = 0;

    QLabel LabelNomImprimante;
    QToolButton BtnConfigurerImprimante;
    TEditNombre EditNbCopies;
    QCheckBox CheckBoxCopiesTriees;
    QComboBox ComboBoxFormatPapier;

    QRadioButton RB_A5, RB_A4, RB_A3, RB_Personnalise;
    TEditNombre EditTailleImageX{true}, EditTailleImageY{true};
    QComboBox ComboTailleImageX, ComboTailleImageY;
    QCheckBox CBOuvertureDossier;

    QPushButton ButtonApercu, ButtonImprimer, ButtonFermer;
};
