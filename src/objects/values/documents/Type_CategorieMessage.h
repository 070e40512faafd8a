#pragma once
// What a letter or an SMS is about.
#include "objects/values/documents/EnumereEnCardinal.h"
#include "serialisation/types/TextesEnumeration.h"

ENUMERATION_AVEC_TEXTES(TypeCategorieMessage, CM_MotDePasse, CM_Divers, CM_Absence, CM_Stage, CM_Absenteisme)

inline Cardinal CategorieMessageEnCardinal(TypeCategorieMessage ACategorie) {
    return EnumereEnCardinal(*TypeDe<TypeCategorieMessage>(), ACategorie);
}
inline Chaine LibelleCategorieMessage(TypeCategorieMessage ACategorie) {
    return TexteEnumeration(ACategorie);
}
