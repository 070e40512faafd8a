#pragma once
// A PDF file in the making. Everybody may read it; what else they may do with it is asked for at its end, and nobody changes
// that without the owner password, which each installation draws for itself.
#include <QBuffer>
#include <QPainter>
#include <QPdfWriter>

#include "platform/Types.h"

struct TypePageApercu;

struct TypeDroitsPDF {
    bool Modifiable = false;  // no protection at all
    bool Imprimable = true;
};

class TPDFOrvane {
public:
    explicit TPDFOrvane(const Chaine& ATitre);

    void DessinerPage(const TypePageApercu& APage);
    // The whole file. There must be a page.
    QByteArray Terminer(const TypeDroitsPDF& ADroits);

private:
    QBuffer FClair;
    QPdfWriter FSortie{&FClair};
    QPainter FPeintre;
};
