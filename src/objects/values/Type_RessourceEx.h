#pragma once
// Extended resources: anybody and any room of the planning, named by a genre and the number of an article in the table
// of that genre. Sets and ranges order them by genre, then by number.
#include "foundation/containers/EnsembleTrie.h"
#include "foundation/containers/Liste.h"

ENUMERATION(TypeGenreRessourceEx, ProfesseurEx, GroupeEx, ClasseEx, PartieEx, SalleEx, EleveEx, ResponsableEx,
            PersonnelEx, InvalideEx)
using TypeGenresRessourcesEx = Ensemble<TypeGenreRessourceEx>;

// "ProfesseurEx, ClasseEx"
Chaine GenresRessourcesExEnChaine(TypeGenresRessourcesEx AGenres);

struct TypeRessourceEx {
    TypeGenreRessourceEx Genre = InvalideEx;
    Cardinal Numero = 0;

    constexpr bool EstInvalide() const { return !Numero || Genre == InvalideEx; }
    constexpr auto operator<=>(const TypeRessourceEx&) const = default;
};
DECRIRE(TypeRessourceEx, Genre, Numero)

using TypeRessourceExDynArray = std::vector<TypeRessourceEx>;
using TypeEnsembleRessourceEx = EnsembleTrie<TypeRessourceEx>;
using TypeListeRessourceEx = Liste<TypeRessourceEx>;

extern template class EnsembleTrie<TypeRessourceEx>;
extern template class Liste<TypeRessourceEx>;
