#pragma once
#include <QAbstractButton>

#include "gui/TexteQt.h"

// A picture of the desktop's icon theme, by its name there, with its meaning as the hint. Where the theme has none the text
// stands in its place.
void MettreImage(QAbstractButton& ABouton, const char* AImage, const Chaine& ATexte);
