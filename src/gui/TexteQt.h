#pragma once
// Texts on their way to the toolkit and back.
#include <QString>

#include "platform/text/Format.h"

inline QString EnQt(VueChaine ATexte) {
    return QStringView(ATexte.data(), qsizetype(ATexte.size())).toString();
}
inline QString EnQt(const TexteTraduisible& ATexte) {
    return EnQt(ATexte.Texte());
}
inline Chaine DeQt(const QString& ATexte) {
    return ATexte.toStdU16String();
}
