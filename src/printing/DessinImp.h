#pragma once
// Lines, hatching, pictures, and texts that are cut, fitted, turned or written over several lines.
//
// Each operation leaves the brush, the pen and the font of the canvas as it found them, unless it says otherwise. The height of a
// font is that of its em, in pixels. Beware of QRect: its right() and bottom() lie inside, so a side is x() + width().
#include <QFont>
#include <QImage>
#include <QPainter>

#include "foundation/values/TypesGraphiques.h"

ENUMERATION(TypeTraitCellule, impTraitHaut, impTraitBas, impTraitGauche, impTraitDroite, impTraitCadre)
using TypeTraitsCellule = Ensemble<TypeTraitCellule>;

// Where a text stands in its rectangle. Down the page, left is the top and right is the bottom.
struct TypeDispositionTexte {
    TAlignment Horizontale = taLeftJustify;
    TAlignment Verticale = taLeftJustify;
    std::optional<VueChaine> Coupure = {};  // stands for the end of a text that is too long; without it nothing is cut
};

class TDessinImp {
public:
    // "Arial" is Liberation Sans, of the same widths: not every machine has it under that name.
    static QFont CreerPolice(VueChaine ANom, Integer AHauteur, TFontStyles AStyle = {});
    static void SetHauteurPolice(QPainter& ACanvas, Integer AHauteur);
    static QSize TailleTexte(const QFont& APolice, VueChaine ATexte);

    static void EcrireTexte(QPainter& ACanvas, const QRect& ARect, VueChaine ATexte,
                            const TypeDispositionTexte& ADisposition = {});
    // In a smaller font where the text needs it, down to ATailleMin.
    static void EcrireTexteAjuste(QPainter& ACanvas, const QRect& ARect, VueChaine ATexte, Integer ATailleMin,
                                  const TypeDispositionTexte& ADisposition = {});
    // From the bottom to the top.
    static void EcrireTexteVertical(QPainter& ACanvas, const QRect& ARect, VueChaine ATexte,
                                    const TypeDispositionTexte& ADisposition = {});
    static void EcrireTexteVerticalAjuste(QPainter& ACanvas, const QRect& ARect, VueChaine ATexte, Integer ATailleMin,
                                          const TypeDispositionTexte& ADisposition = {});
    // On one line, from its two ends. The font stays as small as it had to become.
    static void EcrireTextesDroiteEtGaucheAjustes(QPainter& ACanvas, const QRect& ARect, VueChaine ATexteGauche,
                                                  VueChaine ATexteDroite, Integer ATailleMin,
                                                  TAlignment AAlignVert = taLeftJustify);
    // Angles are in degrees, against the clock. The first is cut at the rectangle.
    static void EcrireTexteIncline(QPainter& ACanvas, const QRect& ARect, VueChaine ATexte, Double AAngle);
    static void EcrireTexteAvecAngle(QPainter& ACanvas, const QRect& ARect, VueChaine ATexte, Double AAngle,
                                     TAlignment AAlignHoriz);
    // As many lines as fit; what is left over ends the last one. A text with a word wider than the rectangle stands on one line,
    // cut, and answers false, as one for which there is no room at all.
    static bool EcrireTexteMultiligne(QPainter& ACanvas, const QRect& ARect, VueChaine ATexte,
                                      const TypeDispositionTexte& ADisposition, Integer AMargeVertical = 0,
                                      VueChaine ASeparateur = u" ");

    // The height that the font must have for the text to fit, at most its own.
    static Integer CalculerTaillePolice(const QPainter& ACanvas, const QRect& ARect, VueChaine ATexte,
                                        bool AEstTexteVertical = false);
    static Integer CalculerTaillePoliceAvecAngle(const QPainter& ACanvas, const QRect& ARect, VueChaine ATexte,
                                                 Double AAngle);
    static Integer CalculerTaillePoliceMultiLigne(const QPainter& ACanvas, Integer ALargeur,
                                                  std::span<const Chaine> ATextes);

    // Adds the lines; false when a word had to be cut. The second one keeps the line ends that the text has.
    static bool DecomposerTexte(const QPainter& ACanvas, VueChaine ATexte, Integer ALargeurMax, VueChaine ASeparateur,
                                TableauChaine& ALignes);
    static bool DecomposerTexteAvecRetourChariot(const QPainter& ACanvas, VueChaine ATexte, Integer ALargeurMax,
                                                 VueChaine ASeparateur, TableauChaine& ALignes);

    static void EncadrerRect(QPainter& ACanvas, const QRect& ARect, TypeTraitsCellule ATraits);
    static void PeindreRect(QPainter& ACanvas, const QRect& ARect, const QColor& ACouleur, Integer AEpaisseurBord = 0);
    static void TracerTrait(QPainter& ACanvas, const QLine& ATrait, const QColor& ACouleur,
                            Qt::PenStyle AStyle = Qt::SolidLine);
    static void DessinerEllipseSurCanvas(QPainter& ACanvas, const QPoint& ACentre, Integer AX, Integer AY,
                                         const QPen& ACrayon, const QBrush& AFond = Qt::NoBrush);
    // Stripes of AEpaisseurPen pixels every AEspacement, which go on in the next rectangle when that one starts where this one's
    // end left them (APosXDepart).
    static void TracerHachureRect(QPainter& ACanvas, const QRect& ARect, Integer AEspacement, const QColor& ACouleur,
                                  Integer AEpaisseurPen = 1, Integer APosXDepart = 0);
    static void EncadrerParallelogramme(QPainter& ACanvas, const QRect& ARect, Double AAngle, Double ACoeffHauteur,
                                        const QColor& ACouleur);

    // What shows through the picture is the canvas's brush, unless a colour is given.
    static void DessinerImageSurCanvas(QPainter& ACanvas, const QRect& ARect, const QImage& AImage,
                                       bool ANiveauDeGris = false, const QColor& AFond = {});
    // The largest one of the picture's proportions.
    static QRect GetRectangleLimiteImage(const QRect& ARect, const QSize& AImage, TAlignment AAlign);

    static QRect ReductionCarre(const QRect& ARect, Double ARapport);
    static QRect ReduireRect(const QRect& ARect, Double ATaux);

    static QColor CouleurTexteSurFond(const QColor& AFond);
    static QColor GetCouleurPalette(Integer AIndice);
};
