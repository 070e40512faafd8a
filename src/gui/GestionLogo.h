#pragma once
// The pictures by which one knows the program: over its window, and where it tells what it is. Programs of another kind than the web
// server's have none here.
#include <QPixmap>

class TGestionLogo {
public:
    static QPixmap GetGraphic();
    static QPixmap GetGraphicAPropos();
};
