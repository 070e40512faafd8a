#pragma once
// A user or a group of users, as the addressee of a request or the owner of what is protected. The groups come first.
#include "serialisation/types/TextesEnumeration.h"

ENUMERATION_AVEC_TEXTES(TypeGenreAdministre, Grp, User)
using TypeGenresAdministre = Ensemble<TypeGenreAdministre>;

struct TypeAdministre {
    TypeGenreAdministre Genre = {};
    Cardinal NumeroAdministre = 0;  // in TXiCopieGroupeUtilisateur or TXiCopieUtilisateur

    constexpr auto operator<=>(const TypeAdministre&) const = default;
};
ATTRIBUTS_TYPE(TypeAdministre)
DECRIRE(TypeAdministre, Genre, NumeroAdministre)

using TypeTableauAdministre = std::vector<TypeAdministre>;
