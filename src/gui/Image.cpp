#include "gui/Image.h"

void MettreImage(QAbstractButton& ABouton, const char* AImage, const Chaine& ATexte) {
    QIcon image = QIcon::fromTheme(AImage);
    ABouton.setIcon(image);
    ABouton.setText(image.isNull() ? EnQt(ATexte) : QString());
    ABouton.setToolTip(EnQt(ATexte));
    ABouton.setAccessibleName(EnQt(ATexte));
}
