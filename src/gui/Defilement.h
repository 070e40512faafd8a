#pragma once
#include <QScrollArea>

// A part of a window that scrolls where it has too little place, also to the control to which a key leads.
class TDefilement : public QScrollArea {
public:
    explicit TDefilement(QWidget* AProprietaire = nullptr);

    QSize sizeHint() const override { return widget()->sizeHint(); }
};
