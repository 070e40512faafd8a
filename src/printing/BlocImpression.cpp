/*
 * Computes the rectangles of rows and columns inside a block, and draws borders and backgrounds on
 * its painter. FPosLigneRef is the height already used, in pixels, and FNumLigneRef the number of
 * the row that starts there; cells are placed from these two and the row height. Reset comes
 * first, as it supplies the painter and the rectangle.
 */
#include "printing/BlocImpression.h"

#include "printing/ExceptionsImpression.h"

void TBlocImpression::Reset(QPainter& ACanvas, const QRect& ARect) {
    FCanvas = &ACanvas;
    FRect = ARect;
    FHauteurCellule = ARect.height();
    FColonnes = nullptr;
    InitPositions();
}

void TBlocImpression::InitPositions() {
    FNumLigneRef = FPosLigneRef = FReserve = 0;
}

void TBlocImpression::SetHauteurCellule(Integer AValeur) {
    FHauteurCellule = AValeur == -1 ? HauteurLibre() : AValeur;
}

void TBlocImpression::SetNbLignesLibres(Integer ANombre) {
    if (ANombre <= 0)
        ErreurArgument();
    FHauteurCellule = HauteurLibre() / ANombre;
}

Integer TBlocImpression::NbLignesLibres() const {
    if (FHauteurCellule <= 0)
        ErreurArgument();
    return HauteurLibre() / FHauteurCellule;
}

// The layout is pointed to, not owned, so it must live as long as the block uses it.
void TBlocImpression::SetColonnes(TColonnesImprimable* AColonnes) {
    FColonnes = AColonnes;
    if (AColonnes)
        AColonnes->SetLargeurVisible(FRect.width());
}

QRect TBlocImpression::GetCellulesParNombre(Integer ANumLigne, Integer ANumCol, Integer ANbLignes,
                                            Integer ANbCols) const {
    Integer gauche = 0, droite = FRect.width();
    if (FColonnes) {
        gauche = FColonnes->GetOffsetColonne(ANumCol);
        if (ANbCols >= 0)
            droite = FColonnes->GetOffsetColonne(ANumCol + ANbCols);
    } else if (ANumCol != 0 || ANbCols != -1) {
        ErreurArgument();
    }
    // With row 5 as reference at 100 and rows of 20, row 7 starts at 140 and row 4 at 80.
    return {FRect.x() + gauche, PremierPixelYLibre() + (ANumLigne - FNumLigneRef) * FHauteurCellule, droite - gauche,
            ANbLignes * FHauteurCellule};
}

QRect TBlocImpression::GetCellulesParRange(Integer ANumLigne1, Integer ANumCol1, Integer ANumLigne2,
                                           Integer ANumCol2) const {
    return GetCellulesParNombre(ANumLigne1, ANumCol1, ANumLigne2 - ANumLigne1 + 1, ANumCol2 - ANumCol1 + 1);
}

// From row 5 at 100, three rows of 20 lead to 160. With ANumeroSuit the reference is now row 8,
// which stays where it was; without it, row 5 is the one at 160.
void TBlocImpression::AvancerLigneRef(Integer ANbLignes, bool ANumeroSuit) {
    FPosLigneRef += ANbLignes * FHauteurCellule;
    if (ANumeroSuit)
        FNumLigneRef += ANbLignes;
}

void TBlocImpression::AvancerLigneRef(Double ANbLignes) {
    FPosLigneRef += Integer(FHauteurCellule * ANbLignes);
}

void TBlocImpression::AvancerALaReserve() {
    // The reserve isn't cleared, so HauteurLibre is 0 from here on, until the position or the
    // reserve changes.
    FPosLigneRef = FRect.height() - FReserve;
    FNumLigneRef = 0;
    FHauteurCellule = FReserve;
}

void TBlocImpression::EncadrerRect(const QRect& ARect, TypeTraitsCellule ATraits) const {
    if (ATraits == TypeTraitsCellule())
        return;
    if (ARect.x() < FRect.x() || ARect.y() < FRect.y() || ARect.x() + ARect.width() > FRect.x() + FRect.width() ||
        ARect.y() + ARect.height() > FRect.y() + FRect.height())
        throw EExceptionImpressionZoneInsuffisante();
    TDessinImp::EncadrerRect(*FCanvas, ARect, ATraits);
}

void TBlocImpression::PeindreRect(const QRect& ARect, const QColor& ACouleur) const {
    TDessinImp::PeindreRect(*FCanvas, ARect, ACouleur);
}
