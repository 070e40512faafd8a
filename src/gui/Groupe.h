#pragma once
#include <QGroupBox>

#include "gui/Lignes.h"

// A framed part of a window, with rows of its own.
class TGroupe : public QGroupBox, private TLignes {
public:
    TGroupe() : TLignes(static_cast<QWidget&>(*this)) {}
    using TLignes::Ligne;
};
