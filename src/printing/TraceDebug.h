#pragma once
// The zones that the layout of a page computes, drawn onto it for whoever looks for a fault there (TOptionsRapport::DebugTrace).
#include <QPainter>

#include "platform/Types.h"

class TTraceDebug {
public:
    static void TraceTexte(QPainter& ACanvas, const QRect& ARect, VueChaine ATexte, const QColor& ACouleur);
    // A frame, with its name in it if it has one.
    static void TraceZone(QPainter& ACanvas, const QRect& ARect, VueChaine ATexte, const QColor& ACouleur);
    static void TraceTrait(QPainter& ACanvas, const QLine& ATrait, VueChaine ATexte, const QColor& ACouleur,
                           bool ATexteDessous = false);
};
