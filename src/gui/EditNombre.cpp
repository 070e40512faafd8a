#include "gui/EditNombre.h"

#include <QFocusEvent>

QValidator::State TEditNombre::validate(QString& ATexte, int& APosition) const {
    QValidator::State etat = QSpinBox::validate(ATexte, APosition);
    return etat == QValidator::Invalid && Nombre(ATexte) ? QValidator::Intermediate : etat;
}

void TEditNombre::fixup(QString& ATexte) const {
    if (std::optional<int> nombre = Nombre(ATexte); nombre && FLimiter)
        ATexte = prefix() + textFromValue(std::clamp(*nombre, minimum(), maximum())) + suffix();
}

void TEditNombre::focusInEvent(QFocusEvent* AEvenement) {
    QSpinBox::focusInEvent(AEvenement);
    if (AEvenement->reason() != Qt::MouseFocusReason && AEvenement->reason() != Qt::PopupFocusReason)
        selectAll();
}

std::optional<int> TEditNombre::Nombre(QString ATexte) const {
    bool estNombre;
    int nombre = ATexte.remove(prefix()).remove(suffix()).trimmed().toInt(&estNombre);
    return estNombre && nombre >= 0 && nombre <= 9999 ? std::optional(nombre) : std::nullopt;
}
