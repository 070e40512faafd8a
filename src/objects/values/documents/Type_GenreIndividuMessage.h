#pragma once
// The kinds of persons that a message goes to, or is about.
#include "objects/values/documents/EnumereEnCardinal.h"
#include "serialisation/types/TextesEnumeration.h"

ENUMERATION_AVEC_TEXTES(TypeGenreIndividuMessage, GIM_Enseignant, GIM_Etudiant, GIM_Parent, GIM_Personnel,
                        GIM_ResponsableEntreprise, GIM_MaitreDeStage)

inline Cardinal GenreIndividuMessageEnCardinal(TypeGenreIndividuMessage AGenre) {
    return EnumereEnCardinal(*TypeDe<TypeGenreIndividuMessage>(), AGenre);
}
inline Chaine LibelleGenreIndividuMessage(TypeGenreIndividuMessage AGenre) {
    return TexteEnumeration(AGenre);
}
