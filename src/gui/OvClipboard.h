#pragma once
// Pictures on their way to the user's clipboard and back, and captures of the screen.
#include <QRect>

#include "platform/Types.h"

class QImage;
class QPixmap;
class QWidget;

// A file of that format, larger than it could be, but made while the server waits.
Octets EnPng(const QImage& AImage);

struct TOvClipboard {
    // Null when the clipboard holds no picture.
    static QImage CreateGraphicFromClipboard();
    static bool CopyGraphicToClipboard(const QPixmap& AGraphic);
    // All the screens for an empty rectangle. False where the desktop lets no program look at it.
    static bool CaptureEcran(const QRect& ARect);
    static bool CaptureEcranForm(const QWidget& AForm);
    // From then on "Ctrl+Impr. écran" captures all the screens while that window is in front.
    static void SurImpressionEcran(QWidget& AFenetre);
};
