/*
 * Draws dash-dotted frames and lines in a given colour, each with an optional name. TraceZone and
 * TraceTrait draw their shape, then leave the name to TraceTexte, which puts the painter's state
 * back when it is done.
 */
#include "printing/TraceDebug.h"

#include "printing/ConvertisseurUnitesImp.h"
#include "printing/DessinImp.h"

namespace {

constexpr TypePica TailleTexte = 60, TailleMinTexte = 5;

// Of width 0, or a preview would lose it.
QPen Crayon(const QColor& ACouleur) {
    return QPen(ACouleur, 0, Qt::DashDotLine);
}

}  // namespace

void TTraceDebug::TraceTexte(QPainter& ACanvas, const QRect& ARect, VueChaine ATexte, const QColor& ACouleur) {
    ACanvas.save();
    ACanvas.setPen(ACouleur);
    TDessinImp::SetHauteurPolice(ACanvas, TConvertisseurUnitesImp::PicasEnPixels(TailleTexte));
    TDessinImp::EcrireTexteAjuste(ACanvas, ARect, ATexte, TailleMinTexte,
                                  {.Horizontale = taCenter, .Verticale = taCenter, .Coupure = u"."});
    ACanvas.restore();
}

void TTraceDebug::TraceZone(QPainter& ACanvas, const QRect& ARect, VueChaine ATexte, const QColor& ACouleur) {
    ACanvas.save();
    ACanvas.setPen(Crayon(ACouleur));
    // Without a brush the frame leaves visible what is drawn under it.
    ACanvas.setBrush(Qt::NoBrush);
    ACanvas.drawRect(ARect);
    ACanvas.restore();
    if (!ATexte.empty())
        TraceTexte(ACanvas, ARect, ATexte, ACouleur);
}

void TTraceDebug::TraceTrait(QPainter& ACanvas, const QLine& ATrait, VueChaine ATexte, const QColor& ACouleur,
                             bool ATexteDessous) {
    TDessinImp::TracerTrait(ACanvas, ATrait, ACouleur, Qt::DashDotLine);
    if (ATexte.empty())
        return;
    // The name gets a band as long as the line and as high as the painter's current font makes it.
    // For a line at 500 and a height of 40 the band starts at 460, or at 500 when the text goes
    // below. The line is expected to run from left to right, or the band has a negative width.
    Integer hauteur = TDessinImp::TailleTexte(ACanvas.font(), ATexte).height();
    TraceTexte(ACanvas,
               QRect(ATrait.x1(), ATrait.y2() - (ATexteDessous ? 0 : hauteur), ATrait.x2() - ATrait.x1(), hauteur),
               ATexte, ACouleur);
}
