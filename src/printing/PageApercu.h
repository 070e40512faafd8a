#pragma once
// A page drawn once, then replayed at any size: on the screen, at a printer, in a PDF.
#include <QPainter>
#include <QPicture>

#include "foundation/objects/Description.h"

ENUMERATION(TPrinterOrientation, poPortrait, poLandscape)

struct TypePageApercu {
    QPicture Dessin;
    QSize Taille;  // of the whole sheet, in pixels of the page
    TPrinterOrientation Orientation = poPortrait;

    // The whole sheet in that rectangle, whatever the device's resolution.
    void Rejouer(QPainter& APeintre, const QRectF& ACible) const;
};
