#pragma once
// A rectangle of the page, which a printable fills. It offers cells in rows and columns: rows are counted from a reference row,
// which moves down as the content grows.
#include "printing/DessinImp.h"

class TColonnesImprimable {
public:
    virtual ~TColonnesImprimable() = default;
    virtual Integer GetNbColonnes() const = 0;
    // The left edge of the column in the block, from 0 to the number of columns.
    virtual Integer GetOffsetColonne(Integer ANum) const = 0;
    Integer GetLargeurColonne(Integer ANum) const { return GetOffsetColonne(ANum + 1) - GetOffsetColonne(ANum); }
    virtual void SetLargeurVisible(Integer ALargeur) { FLargeurVisible = ALargeur; }

protected:
    Integer FLargeurVisible = 0;
};

class TBlocImpression {
public:
    // One row over the whole rectangle, and no columns.
    void Reset(QPainter& ACanvas, const QRect& ARect);
    void InitPositions();

    QPainter& Canvas() const { return *FCanvas; }
    const QRect& Rect() const { return FRect; }

    // -1 is all the height that is left.
    void SetHauteurCellule(Integer AValeur);
    void SetNbLignesLibres(Integer ANombre);
    Integer HauteurCellule() const { return FHauteurCellule; }
    Integer NbLignesLibres() const;
    void SetColonnes(TColonnesImprimable* AColonnes);

    // Nothing is cut: rows may lie outside the block. Columns need a layout.
    QRect GetCellule(Integer ANumLigne, Integer ANumCol) const {
        return GetCellulesParNombre(ANumLigne, ANumCol, 1, 1);
    }
    QRect GetLignes(Integer ANumLigne, Integer ANbLignes) const {
        return GetCellulesParNombre(ANumLigne, 0, ANbLignes, -1);
    }
    // -1 column is all of them to the right.
    QRect GetCellulesParNombre(Integer ANumLigne, Integer ANumCol, Integer ANbLignes, Integer ANbCols) const;
    QRect GetCellulesParRange(Integer ANumLigne1, Integer ANumCol1, Integer ANumLigne2, Integer ANumCol2) const;

    // The rows keep their numbers with ANumeroSuit, else they are counted from the new place.
    void AvancerLigneRef(Integer ANbLignes, bool ANumeroSuit);
    void AvancerLigneRef(Double ANbLignes);
    Integer NumLigneRef() const { return FNumLigneRef; }
    Integer PosLigneRef() const { return FPosLigneRef; }
    Integer PremierPixelYLibre() const { return FRect.y() + FPosLigneRef; }

    // A height kept free at the bottom, until it becomes the current row.
    void SetReserve(Integer AReserve) { FReserve = AReserve; }
    Integer Reserve() const { return FReserve; }
    void AvancerALaReserve();

    // Raises EExceptionImpressionAnnoncee outside the block.
    void EncadrerRect(const QRect& ARect, TypeTraitsCellule ATraits) const;
    void PeindreRect(const QRect& ARect, const QColor& ACouleur) const;

private:
    Integer HauteurLibre() const { return FRect.height() - FReserve - FPosLigneRef; }

    QPainter* FCanvas = nullptr;
    QRect FRect;
    Integer FReserve = 0, FHauteurCellule = 0, FNumLigneRef = 0, FPosLigneRef = 0;
    TColonnesImprimable* FColonnes = nullptr;
};
