#pragma once
// What people have entered goes on leaving after the publication has stopped: this tells how much of it has left, and goes when all
// has.
#include <QProgressBar>

#include "platform/system/Boucle.h"

class TJaugeArret : public QProgressBar {
public:
    TJaugeArret();
    // From the moment at which the publication stops.
    void Suivre();

private:
    void Montrer();

    TMinuterie FMinuterie{TBoucle::Principale(), [this] { Montrer(); }};
};
