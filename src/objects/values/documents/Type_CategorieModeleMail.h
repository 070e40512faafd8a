#pragma once
// What an e-mail template serves.
#include "objects/values/documents/EnumereEnCardinal.h"
#include "serialisation/types/TextesEnumeration.h"

ENUMERATION_AVEC_TEXTES(TypeCategorieModeleMail, CMM_FicheCours, CMM_DemandeResa, CMM_Divers, CMM_Annulation)

inline Cardinal CategorieModeleMailEnCardinal(TypeCategorieModeleMail ACategorie) {
    return EnumereEnCardinal(*TypeDe<TypeCategorieModeleMail>(), ACategorie);
}
inline Chaine LibelleCategorieModeleMail(TypeCategorieModeleMail ACategorie) {
    return TexteEnumeration(ACategorie);
}
