#include "gui/OvClipboard.h"

#include <QApplication>
#include <QBuffer>
#include <QClipboard>
#include <QPainter>
#include <QPixmap>
#include <QScreen>
#include <QShortcut>
#include <QWidget>

Octets EnPng(const QImage& AImage) {
    constexpr int rapide = 80;
    QByteArray png;
    QBuffer tampon(&png);
    AImage.save(&tampon, "PNG", rapide);
    return Octets(png.begin(), png.end());
}

QImage TOvClipboard::CreateGraphicFromClipboard() {
    return QApplication::clipboard()->image();
}

bool TOvClipboard::CopyGraphicToClipboard(const QPixmap& AGraphic) {
    if (AGraphic.isNull())
        return false;
    QApplication::clipboard()->setPixmap(AGraphic);
    return true;
}

// Each screen gives its own part.
bool TOvClipboard::CaptureEcran(const QRect& ARect) {
    const QRect zone = ARect.isEmpty() ? QApplication::primaryScreen()->virtualGeometry() : ARect;
    QPixmap capture(zone.size());
    capture.fill(Qt::black);
    bool prise = false;
    QPainter peintre(&capture);
    for (QScreen* ecran : QApplication::screens()) {
        const QRect partie = zone & ecran->geometry();
        const QRect locale = partie.translated(-ecran->geometry().topLeft());
        const QPixmap image = partie.isEmpty()
                                  ? QPixmap()
                                  : ecran->grabWindow(0, locale.x(), locale.y(), locale.width(), locale.height());
        if (!image.isNull()) {
            peintre.drawPixmap(partie.translated(-zone.topLeft()), image);
            prise = true;
        }
    }
    peintre.end();
    return prise && CopyGraphicToClipboard(capture);
}

bool TOvClipboard::CaptureEcranForm(const QWidget& AForm) {
    return AForm.isWindow() && AForm.isVisible() && CaptureEcran(AForm.frameGeometry());
}

void TOvClipboard::SurImpressionEcran(QWidget& AFenetre) {
    auto* raccourci = new QShortcut(QKeySequence(Qt::CTRL | Qt::Key_Print), &AFenetre);
    QObject::connect(raccourci, &QShortcut::activated, &AFenetre, [] { CaptureEcran({}); });
}
