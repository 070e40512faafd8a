#include "printing/PageApercu.h"

// A picture grows by the ratio of the device's resolution to its own: that is undone here.
void TypePageApercu::Rejouer(QPainter& APeintre, const QRectF& ACible) const {
    APeintre.save();
    APeintre.translate(ACible.topLeft());
    APeintre.scale(ACible.width() / Taille.width() * Dessin.logicalDpiX() / APeintre.device()->logicalDpiX(),
                   ACible.height() / Taille.height() * Dessin.logicalDpiY() / APeintre.device()->logicalDpiY());
    APeintre.drawPicture(0, 0, Dessin);
    APeintre.restore();
}
