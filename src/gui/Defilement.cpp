#include "gui/Defilement.h"

#include <QApplication>

TDefilement::TDefilement(QWidget* AProprietaire) : QScrollArea(AProprietaire) {
    setWidget(new QWidget);
    setWidgetResizable(true);
    setFrameShape(QFrame::NoFrame);
    setFocusPolicy(Qt::NoFocus);  // its controls are what keys lead to
    connect(qApp, &QApplication::focusChanged, this, [this](QWidget*, QWidget* AControle) {
        if (AControle && AControle != this && isAncestorOf(AControle))
            ensureWidgetVisible(AControle);
    });
}
